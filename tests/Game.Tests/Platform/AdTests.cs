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
        var outcome = "";
        QVAds.Ins.ShowRewardedAd(1016, () => outcome += "reward", () => outcome += "cancel");
        game.Seconds(3);
        Assert.Equal(fails, Time.Scale);
        Assert.Null(GuideAnchor.Find(GuideTarget.CloseButton)); // it would lose the reward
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
        var rewarded = "";
        QVAds.Ins.ShowRewardedAd(710, () => rewarded += "first");
        QVAds.Ins.ShowRewardedAd(711, () => rewarded += "second");
        game.Seconds(7);
        Assert.Equal((expected, views), (rewarded, data.adViewAcc.Value));
    }

    [Fact]
    public void Failed_loads_are_retried_ever_later_but_at_least_once_a_minute()
    {
        using var game = new TestGame();
        var service = new BrokenService(loads: false);
        QVAds.Ins.Init(service);
        game.Seconds(190);
        var waits = service.LoadTimes.Zip(service.LoadTimes.Skip(1), (last, next) => (int)Math.Round(next - last));
        Assert.Equal([1, 2, 4, 8, 16, 32, 60, 60], waits);
    }

    [Fact]
    public void An_ad_that_fails_while_showing_cancels_and_frees_the_game()
    {
        using var game = new TestGame();
        QVAds.Ins.Init(new BrokenService(loads: true));
        var outcome = "";
        QVAds.Ins.ShowRewardedAd(1016, () => outcome += "reward", () => outcome += "cancel");
        game.Seconds(3);
        Assert.Equal(("cancel", 1, false), (outcome, Time.Scale, QVAds.IsAdPlaying));
    }

    [Fact]
    public void A_forced_logout_during_an_ad_still_stops_the_game_after_it()
    {
        using var game = new TestGame(GameStart.Prepare);
        QVAds.Ins.ShowRewardedAd(1016, () => { });
        game.Seconds(3);
        Assert.True(QVAds.IsAdPlaying);
        QVServerAction.Ins.ForceLogoutByServerPush("gm_kick");
        game.Seconds(8);
        Assert.False(QVAds.IsAdPlaying);
        Assert.InRange(Time.Scale, 0, 0.001f);
    }

    [Fact]
    public void Keys_do_not_reach_the_popup_beneath_the_poster()
    {
        using var game = new TestGame(Players.Midway);
        game.Seconds(1);
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.InventoryPopup);
        QVAds.Ins.ShowRewardedAd(1016, () => { });
        game.Seconds(2);
        game.Key(Key.Escape);
        game.Seconds(1);
        Assert.True(PopupManager.IsAnyOpen);
    }

    private sealed class BrokenService(bool loads) : IRewardedAdService
    {
        public List<double> LoadTimes { get; } = [];

        public Task<bool> Load(CancellationToken ct)
        {
            LoadTimes.Add(Time.RealNow);
            return Task.FromResult(loads);
        }

        public Task<bool> Show(CancellationToken ct) => throw new IOException("The video broke off.");
    }
}
