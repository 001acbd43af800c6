/*
 * Plays event pages through button presses against a test server and checks what client and server
 * hold afterwards. OnlineEventTests uses the game, client and server of its shop fixture; answers
 * that take time are awaited with Game.Until before they are asserted. EventClockTests owns its
 * server instead and sets that server's clock before starting a game, so the login sees the
 * intended date.
 */
using Engine;
using Game.Tests.Server;
using Game.Tests.Shop;
using Xunit;

namespace Game.Tests;

public sealed class OnlineEventTests : ShopTestBase
{
    [Fact]
    public void The_premium_track_is_bought_from_the_server_and_opens_on_the_page()
    {
        var pass = PassService.Get(PassType.StartBoostPass);
        // One jewel short of the price, so the buy button must lead to GoldenJewelPopup and leave
        // the pass without premium.
        SetJewels(pass.Product.Price - 1);
        Game.Open(GameScenePopupIndex.PassPopup);
        Press("PassPopup/purchaseButton");
        Press("purchasePanel/buyButton");
        Assert.Equal((GameScenePopupIndex.GoldenJewelPopup, false), (TopPopup, pass.IsPremium));

        Press("GoldenJewelPopup/closeButton");
        // Five above the price, so exactly 5 must remain, both on the server and in the client's
        // data.
        SetJewels(pass.Product.Price + 5);
        Press("purchasePanel/buyButton");
        Game.Until(() => pass.IsPremium);
        Assert.Equal((5, 5), (ServerJewels, Data.goldenJewel.Value));
        Dismiss();
        Press("step0/premium0");
        Assert.Equal(1, pass.PremiumClaimed);
    }

    [Fact]
    public void The_servers_new_day_opens_a_day_of_the_book_on_the_page()
    {
        Game.Open(GameScenePopupIndex.Attendance28DPopup);
        var mark = Game.Get<Box>("day1").Object.Find("openMark")!;
        Assert.False(mark.Active);

        // Three days pass at once, yet Opened ends at 2 below: days are not opened one for each
        // date that went by.
        Server.Clock.Now += TimeSpan.FromDays(3);
        Client.game_main_check_all_doing(QVGameSetting.GMCK_MAIL_RECOVERY);
        Game.Until(() => mark.ActiveSelf);

        Assert.Equal(2, AttendanceBook.Of(AttendanceKind.Monthly).Opened);
    }

    [Fact]
    public void Linking_an_account_on_its_page_earns_the_gift()
    {
        Game.Open(new EventPopupArgs(EventTabType.AccountLinkingTab));
        Press("AccountLinkingPage/linkButton");
        Game.Get<Field>("accountName").Text = "anna";
        Game.Get<Field>("password").Text = Game.Get<Field>("passwordAgain").Text = "correct horse";
        Game.Key(Key.Enter);
        Game.Until(() => Client.HasLinkedAccount);
        Dismiss();
        Press("AccountLinkingPage/claimButton");
        Assert.False(EventTabs.IsOffered(EventTabType.AccountLinkingTab));
    }
}

public sealed class EventClockTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    public void The_server_opens_the_festival_from_October_to_the_end_of_the_year(int month, int open)
    {
        // Day 30 exists in both months under test; a February row would throw here.
        server.Clock.Now = new(2026, month, 30, 14, 0, 0, TimeSpan.Zero);
        using var game = server.Play();
        TestServer.LogIn(game);
        var settings = QVGameSetting.Ins;
        Assert.All(
            [settings.i_pass_chuseok_open, settings.i_exchange_chuseok_open, settings.i_attendance_chuseok_open],
            flag => Assert.Equal(open, flag)
        );
        Assert.Equal(open == 1, settings.f_event_item_drop_per_2 > 0);
        Assert.Equal("2027-01-01 00:00:00", settings.s_exchange_chuseok_end_time);
    }

    [Fact]
    public void Time_attack_counts_time_played_and_time_away_once_each()
    {
        using (var game = server.Play())
        {
            TestServer.LogIn(game);
            _ = TimeAttackTimerService.Instance;
            DB_PlayerGameData.Ins.clearStage.Value = 29;
            game.Seconds(20);
            Assert.InRange(TimeAttackTimerService.SecondsLeft, 7179, 7182);
        }
        server.Clock.Now += TimeSpan.FromSeconds(120);
        using var next = server.Play();
        TestServer.LogIn(next);
        _ = TimeAttackTimerService.Instance;
        // The server clock moved 120 seconds, which already covers the 20 played: 7200 - 120 =
        // 7080. Taking both off would give 7060, outside the range.
        Assert.InRange(TimeAttackTimerService.SecondsLeft, 7076, 7084);
    }
}
