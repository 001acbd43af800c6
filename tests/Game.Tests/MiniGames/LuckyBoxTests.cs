/*
 * Plays the lucky box from the popup down to the saved account, against a test server that can be
 * closed, reopened or left by a crash. The constructor logs in, stops the battle and sets 150
 * chips and no risk, so a box explodes only where a test raises the risk. Most tests go through
 * Open, OpenRules or Start, each of which builds on the one before, and then compare Held, the
 * amounts in memory, with Saved, those on the server.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Game.Tests.Server;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class LuckyBoxTests : IDisposable
{
    private readonly TestServer testServer = new();
    /// <summary>
    /// Not readonly: the test of a killed game puts a second game here, which Dispose then cleans
    /// up.
    /// </summary>
    private TestGame game;
    private readonly QVServerAction client;

    public LuckyBoxTests()
    {
        game = testServer.Play(scene: "Battle");
        Data.firstCastle.Value = 1;
        Data.nowQuestNum.Value = 266;
        ShopShare.EndOffers(Data);
        client = TestServer.LogIn(game);
        // The box opens only some time after the log-in, so the amounts below are set once it is
        // there.
        game.Until(() => LuckyBox.IsOpen);
        game.Seconds(2);
        Time.Scale = 0; // the battle's kills would count for the quests
        Data.luckyBoxCoin.Value = 150;
        Array.Fill(Risks, 0);
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static float[] Risks => QVGameSetting.Ins.f_mg_01_explosion_per;
    private static (int Chips, int Coins) Held => (Data.luckyBoxCoin.Value, Data.luckyBoxChangeCoin.Value);
    private LuckyBoxPopup Popup => game.Get<LuckyBoxPopup>();

    /// <summary>
    /// Reading this counts as opening the account on another device, which shuts out the running
    /// game. Read it last in a test, unless that is what the test is about.
    /// </summary>
    private (int Chips, int Coins) Saved =>
        testServer.Saved(client.UID_GS, "device", data => (data.luckyBoxCoin.Value, data.luckyBoxChangeCoin.Value));

    /// <summary>
    /// The game goes first, while the server it talks to still exists.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        testServer.Dispose();
    }

    /// <summary>
    /// No box opened pays nothing, one turns 100 into 120, and all ten turn it into 7500 and end
    /// the run by themselves. The stake of 7 shows that coins come out whole.
    /// </summary>
    [Theory, InlineData(100, 0, 0), InlineData(100, 1, 120), InlineData(7, 2, 11), InlineData(100, 10, 7500)]
    public void A_run_pays_the_last_survived_multiplier_once(int stake, int openings, int coins)
    {
        var run = new LuckyBoxRun(stake, new Random(1));
        for (var i = 0; i < openings; i++)
            run.Open();
        Assert.Equal(openings == 10, run.IsOver);
        run.CashOut();
        // A second call must add nothing, also when the tenth box has already ended the run.
        run.CashOut();
        Assert.Equal(coins, Held.Coins);
    }

    [Fact]
    public void The_stake_is_saved_before_the_run()
    {
        Start();
        // The default stake of 100 is gone from the 150 chips on the server although no box has
        // been opened.
        Assert.Equal((50, 0), Saved);
    }

    [Fact]
    public void The_payout_is_saved_before_the_result()
    {
        Start();
        game.Tap("upgradeButton");
        Popup.Upgrade(); // too soon after the first
        // The wait lets the next tap count. The early call above must be ignored, so two boxes are
        // opened, which pay 150 for a stake of 100.
        game.Seconds(0.4f);
        game.Tap("upgradeButton");
        // Escape must not end or close a running game; the cash-out button still has to be there
        // for the next tap.
        game.Key(Key.Escape);
        game.Tap("cashOutButton");
        AwaitResult();
        game.Tap("okButton");
        game.Tap(Input.Position); // the second click of a double click, where the stake's slider is now

        // Only 50 chips are left, so the stake falls from 100 to 50. The stray click must not move
        // it.
        Assert.Equal(50, game.Get<LuckyBoxBet>().Stake);
        Assert.Equal((50, 150), Saved);
    }

    [Fact]
    public void A_double_click_on_the_first_box_does_not_cash_out()
    {
        Start();
        game.Tap("upgradeButton");
        game.Tap(Input.Position); // the button that cashes out is there now
        // Stage is the box to be opened next and begins at 1, so 2 means that exactly one box was
        // opened.
        Assert.Equal((2, false), (Popup.Current!.Stage, Popup.Current.IsOver));
    }

    /// <summary>
    /// With no risk the first box pays 120 when the clock cashes out; with a risk of 100 it
    /// explodes for certain and pays nothing. The stake is gone either way.
    /// </summary>
    [Theory, InlineData(0, 120), InlineData(100, 0)]
    public void The_clock_opens_the_first_box_and_then_cashes_out_also_under_another_popup(float risk, int coins)
    {
        Risks[0] = risk;
        Start();
        var run = Popup.Current!;
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.DungeonPopup);
        game.Frames(1, step: 3600); // the computer's sleep doesn't count
        // Start has already used half a second, so the run is looked at after 19.5 seconds, with
        // no box opened yet, and again after 41.5, when the clock must have done both steps.
        game.Seconds(19);
        Assert.Equal((1, false), (run.Stage, run.IsOver));
        game.Seconds(22);
        Assert.True(run.IsOver);
        Assert.Equal((50, coins), Held);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_start_that_fails_or_is_hidden_gives_the_stake_back(bool isHidden)
    {
        OpenRules();
        var popup = Popup;
        testServer.Close();
        popup.StartGame();
        // The second call must not take another stake: 150 - 100 leaves 50, not less.
        popup.StartGame();
        Assert.Equal((50, 0), Held);

        if (isHidden)
            popup.HidePopup();
        // Hiding the popup gives the stake back at once. Left open, it first goes on trying to
        // reach the server, which takes much longer.
        game.Until(() => Held.Chips > 50, limit: isHidden ? 1 : 60);
        game.Until(() => !client.isCloudSavingNow, limit: 60);
        // Time for a late answer to show itself, such as a second refund or a run that starts
        // after all.
        game.Seconds(1);

        Assert.Equal((150, 0), Held);
        Assert.Null(popup.Current);
    }

    /// <summary>
    /// The run's beginning is the border. Before it the stake of 100 comes back and makes 150
    /// again; after it the chips stay at 50, so killing the game can't undo a run.
    /// </summary>
    [Theory, InlineData(false, 150), InlineData(true, 50)]
    public void A_killed_game_returns_the_stake_unless_the_run_has_begun(bool hasBegun, int chips)
    {
        OpenRules();
        Popup.StartGame();
        if (hasBegun)
            game.Until(() => Popup.Current != null);
        testServer.Crash(game);

        game = testServer.Play(scene: "Battle");
        TestServer.LogIn(game);
        game.Until(() => LuckyBox.IsOpen);
        game.Seconds(2);
        Open();
        Assert.Equal(chips, Held.Chips);
    }

    [Fact]
    public void A_payout_whose_save_fails_is_granted_once_and_shown_after_the_retry()
    {
        Start();
        game.Tap("upgradeButton");
        // Closed only now, so that the stake has been saved and the payout is the first save to
        // fail.
        testServer.Close();
        game.Tap("cashOutButton");
        game.Until(() => Steps.Messages().Any(text => text.Contains("server instability")), limit: 60);
        game.Seconds(2);
        // The result must stay hidden as long as the payout isn't saved.
        Assert.False(game.Get<LuckyBoxResult>().Object.Active);

        testServer.Open();
        // Enter answers the message and starts the retry.
        game.Key(Key.Enter);
        AwaitResult();

        // One box pays 120. A payout granted again by the retry would show as 240.
        Assert.Equal((50, 120), Held);
        Assert.Equal((50, 120), Saved);
    }

    /// <summary>
    /// Each moment reaches the server in its own way: by paying the stake, by a check in mid run or
    /// by saving the payout.
    /// </summary>
    [Theory, InlineData("stake"), InlineData("first box"), InlineData("payout")]
    public void That_the_account_is_opened_elsewhere_is_all_that_is_told(string moment)
    {
        if (moment == "stake")
            OpenRules();
        else
            Start();
        if (moment == "payout")
            game.Tap("upgradeButton");
        _ = Saved; // read on another device
        _ = game.App;

        if (moment == "stake")
            Popup.StartGame();
        else if (moment == "payout")
            game.Tap("cashOutButton");
        else
            client.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);

        // Looking once a second catches a toast that comes and goes; a look at the end would miss
        // it.
        for (var second = 0; second < 25; second++)
        {
            game.Seconds(1);
            Assert.False(BaseSimpleToastManager.Instance.IsShowing);
        }
        // The list must hold this single message, so a second one about the failed save would
        // break the test too.
        Assert.Equal([Texts.Get("CLOSE_MULTIPLE_LOG_INS")], Steps.Messages());
    }

    [Fact]
    public void Deeds_of_the_whole_game_finish_quests_which_pay_once()
    {
        Open();
        Missions.Report(Deed.KillMonster, 1200);
        Missions.Report(Deed.ClearDungeon, 2);
        Missions.Report(Deed.MergeCore, 4);
        // A cell counts up to its quest's goal and stops there: 1200 kills fill three cells with
        // 100, 500 and 1000.
        Assert.Equal([0, 0, 1, 2, 100, 500, 1000, 0, 0, 1], Data.mg01Q.Select(cell => cell.Value));
        Assert.True(game.Get<PushButton>("questsButton").HasBadge);

        game.TapEach("questsButton", "claimAll");
        Missions.Report(Deed.KillMonster, 1200);

        Assert.Empty(LuckyBoxQuests.Claim(3, 4));
        Assert.False(game.Get<PushButton>("questsButton").HasBadge);
        // -1 marks a claimed quest, and further kills leave it alone. The cell with 2 isn't
        // finished, so claiming everything passes over it.
        Assert.Equal([0, 0, -1, 2, -1, -1, -1, 0, 0, -1], Data.mg01Q.Select(cell => cell.Value));
        // The claimed quests add 500 to the 150 chips from the constructor.
        Assert.Equal(650, Held.Chips);
    }

    [Fact]
    public void The_shop_sells_at_the_servers_price_and_nothing_with_a_limit_of_zero()
    {
        QVGameSetting.Ins.i_mg_01_shop_max[0] = 0;
        QVGameSetting.Ins.i_mg_01_shop_cost[1] = 700;
        Data.luckyBoxChangeCoin.Value = 1600;
        var tickets = Items.Amount(MoneyVisualType.WeaponSummonTicket);
        Open();

        // "most" picks as many as the coins allow: 1600 buys two at 700 and leaves 200. Each
        // brings 10 tickets.
        game.TapEach("shopButton", "card1/card/buyButton", "most", "confirmButton");

        Assert.True(game.Get<OfferCard>("card0/card").IsSoldOut);
        Assert.Equal((200, 2), (Held.Coins, Data.mg01S[1].Value));
        Assert.Equal(tickets + 20, Items.Amount(MoneyVisualType.WeaponSummonTicket));
    }

    /// <summary>
    /// Stage 49 is the first that opens it, and only together with a setting of 1; a setting of 2
    /// keeps it shut.
    /// </summary>
    [Theory, InlineData(1, 48, false), InlineData(1, 49, true), InlineData(2, 49, false)]
    public void It_needs_the_servers_switch_and_the_stage(int setting, int cleared, bool isOpen)
    {
        QVGameSetting.Ins.i_mg_01_open = setting;
        Data.clearStage.Value = cleared;
        // Opened after both values are set, so that the menu is built from them.
        MainMenu.Instance.Open();
        Assert.Equal(isOpen, MainMenu.Instance.IsShown(GameScenePopupIndex.LuckyBoxPopup));
    }

    [Fact]
    public void Its_booth_opens_it_and_without_chips_nothing_starts()
    {
        Data.clearStage.Value = 49;
        Data.luckyBoxCoin.Value = 0;

        game.TapEach("expandMenuButton", "games", "booths/LuckyBoxBooth", "mainStartButton");

        Assert.Equal(Texts.Get("LuckyBoxGaugeBarInfo_2"), game.Get<Label>("advice").Text);
        // The stake follows the chips while the popup is open: it becomes 100 without reopening.
        Data.luckyBoxCoin.Value = 300;
        Assert.Equal(100, game.Get<LuckyBoxBet>().Stake);
    }

    [Fact]
    public void Rules_that_outlast_the_chips_make_room_for_the_reason()
    {
        OpenRules();
        // The chips run out after the rules were opened, so the check at the main start button has
        // already been passed and the rules' own button has to check again.
        Data.luckyBoxCoin.Value = 0;

        game.TapEach("gameStartButton");

        Assert.Equal(Texts.Get("LuckyBoxGaugeBarInfo_2"), game.Get<Label>("advice").Text);
        Assert.False(game.Get<LuckyBoxRules>().Object.Active);
    }

    [Fact]
    public void The_battle_is_neither_heard_nor_drawn_until_it_closes_also_after_power_saving()
    {
        var camera = Battlefield.Instance.Object.Get<World>()!.Camera;
        Open();
        Assert.False(camera.Enabled);
        // Power saving hides the battle as well. Its end must not bring the battle back while the
        // popup still covers it.
        EnergySaveController.Instance.StartEnergySaving();
        game.Seconds(1);
        EnergySaveController.Instance.StopEnergySaving();
        game.Seconds(1);
        Assert.Equal((false, true), (camera.Enabled, Options.Ins.Effects.IsSilenced));
        // Only the battle's effects are silenced; the music plays on.
        Assert.False(Options.Ins.Music.IsSilenced);

        game.TapEach("leaveButton");
        Assert.Equal((true, false), (camera.Enabled, Options.Ins.Effects.IsSilenced));
    }

    [Fact]
    public void The_box_stands_still_once_the_popup_is_closed()
    {
        Open();
        var foot = game.Get<LuckyBoxFigure>().Object.Find("foot")!;
        game.TapEach("leaveButton");
        // Read after closing: the foot may stop at any size, but from here on it must keep it.
        var scale = foot.LocalScale;
        game.Seconds(0.3f);
        Assert.Equal(scale, foot.LocalScale);
    }

    [Fact]
    public void A_frame_takes_under_two_milliseconds_from_the_first_box_to_the_last_with_the_battle_beneath()
    {
        // Undoes the constructor's pause, since the battle has to run beneath for the measurement
        // to mean anything.
        Time.Scale = 1;
        Start();

        FrameBudget.AssertKept(
            game,
            () =>
            {
                game.TapEach([.. Enumerable.Repeat("upgradeButton", LuckyBox.StageCount)]);
                AwaitResult();
            }
        );

        // Proves that all ten boxes were really opened during the measurement and no tap was lost.
        Assert.Equal(7500, Held.Coins);
    }

    private void Open() => game.Open(GameScenePopupIndex.LuckyBoxPopup);

    private void OpenRules()
    {
        Open();
        game.TapEach("mainStartButton");
    }

    /// <summary>
    /// The run exists only once the stake is saved, hence the wait for Current. The half second
    /// after it lets the buttons take the next tap.
    /// </summary>
    private void Start()
    {
        OpenRules();
        game.Tap("gameStartButton");
        game.Until(() => Popup.Current != null);
        game.Seconds(0.5f);
    }

    private void AwaitResult()
    {
        game.Until(() => game.Get<LuckyBoxResult>().Object.Active, limit: 60);
        game.Seconds(0.5f);
    }
}
