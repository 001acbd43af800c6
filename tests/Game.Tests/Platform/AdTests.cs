using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.Platform;

public class AdTests
{
    [Theory, InlineData(0, false, "reward"), InlineData(0, true, "cancel"), InlineData(1, false, "cancel")]
    public void An_ad_ends_in_one_outcome_and_the_game_goes_on(int fails, bool closesEarly, string expected)
    {
        using var game = new TestGame(GameStart.Prepare);
        QVGameSetting.Ins.i_ad_poster_fails = fails;
        QVAds.Ins.Init(new Screens.PosterAds());
        string outcome = "";
        QVAds.Ins.ShowRewardedAd(1016, () => outcome += "reward", () => outcome += "cancel");
        game.Seconds(3);
        Assert.Equal(fails, Time.Scale);
        if (closesEarly)
            game.Tap("closeAd");
        game.Seconds(6);
        Assert.Equal((expected, 1), (outcome, Time.Scale));
    }

    [Theory, InlineData(0, "second", 1), InlineData(1, "firstsecond", 0)]
    public void A_request_replaces_an_open_one_and_ad_free_players_get_each_at_once(
        int adFree,
        string expected,
        int views
    )
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var data = DB_PlayerGameData.Ins;
        data.adFree.Value = adFree;
        string rewarded = "";
        QVAds.Ins.ShowRewardedAd(710, () => rewarded += "first");
        QVAds.Ins.ShowRewardedAd(711, () => rewarded += "second");
        game.Seconds(7);
        Assert.Equal((expected, views), (rewarded, data.adViewAcc.Value));
    }
}
