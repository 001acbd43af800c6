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
        game.Save("advertisement" + fails);
        if (closesEarly)
            game.Tap("closeAd");
        game.Seconds(6);
        Assert.Equal((expected, 1), (outcome, Time.Scale));
    }
}
