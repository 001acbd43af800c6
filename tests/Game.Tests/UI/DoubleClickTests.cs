/*
 * Drives a running game with taps and keys and checks that the second of two quick clicks does no
 * harm: it neither undoes what the first one did nor presses what has just appeared under the
 * pointer. xUnit makes a new instance, and so a new TestGame, for each test case; the constructor
 * lets it run for a second and Dispose ends it. Many tests go through DoubleClick, which taps a
 * control and lets ClickAgain tap the same screen position 0.25 s later. The others tap or queue
 * input themselves, to choose the interval, the order or the time stamps.
 */
using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.UI;

/// <summary>Many players click twice on whatever they want to open or do.</summary>
public sealed class DoubleClickTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public DoubleClickTests() => game.Seconds(1);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(GameScenePopupIndex.ConquestPopup, "node14/button", "nodeInfo")]
    [InlineData(GameScenePopupIndex.RankingPopup, "rewardButton", "rewardWindow")]
    [InlineData(GameScenePopupIndex.RaidShopPopup, "card0/card/buyButton", "buyDialog")]
    public void What_it_opens_stays_open(GameScenePopupIndex popup, string button, string window)
    {
        game.Open(popup);
        // The second click falls on the same spot, where the window may by now have put a backdrop
        // or a close button; had it counted there, the window would be gone.
        DoubleClick(game.Get<Box>(button));
        Assert.True(game.Get<Box>(window).IsLive);
    }

    [Theory]
    [InlineData("contests", GameScenePopupIndex.CompetitionPopup)] // its close button appears there
    [InlineData("games", GameScenePopupIndex.MiniGamePopup)] // one of the games does
    public void It_presses_nothing_in_the_popup_that_it_opens(string button, GameScenePopupIndex popup)
    {
        DB_PlayerGameData.Ins.jobTier.Value = 2;
        MainMenu.Instance.Open();
        game.Seconds(0.5f);
        DoubleClick(game.Get<Box>(button));
        // Were the second click to press something in the new popup, the top would be another
        // popup or none.
        Assert.Equal(popup, PopupManager.Instance.Top);
    }

    [Fact]
    public void On_a_close_button_it_presses_nothing_in_the_battle()
    {
        game.Open(GameScenePopupIndex.MiniGamePopup);
        DoubleClick(game.Get<Box>("MiniGamePopup/closeButton")); // in the corner, where the menu's own button is
        // Both must be false: an open popup means that the first click did not close it, an
        // expanded menu that the second click went through to the button beneath.
        Assert.False(PopupManager.IsAnyOpen || MainMenu.Instance.IsExpand);
    }

    [Theory]
    [InlineData(GameScenePopupIndex.ConquestPopup, "node14/button", "closeInfo")] // it covers the map's own
    [InlineData(GameScenePopupIndex.RaidPopup, "rewardsButton", "backButton")] // the rankings' appears in its place
    public void On_the_way_back_within_a_popup_it_does_not_leave_it(
        GameScenePopupIndex popup,
        string button,
        string wayBack
    )
    {
        game.Open(popup);
        // Goes one level into the popup first, so that there is an inner way back to double-click.
        game.TapEach(button);
        DoubleClick(game.Get<Box>(wayBack));
        Assert.Equal(popup, PopupManager.Instance.Top);
    }

    [Fact]
    public void On_another_node_it_opens_that_one_and_on_the_open_one_it_closes_it()
    {
        game.Open(GameScenePopupIndex.ConquestPopup);
        game.TapEach("node14/button");
        // The first round starts with node 14 open and must end with a panel showing; the second
        // starts with that panel open and must end without one. If the second clicks counted as
        // well, both results would be reversed.
        foreach (var isOpen in new[] { true, false })
        {
            // Taps a position instead of the control, since the open panel's backdrop lies over
            // the node.
            game.Tap(game.Get<Box>("node15/button").ScreenCentre()); // through the open one's backdrop
            ClickAgain();
            Assert.Equal(isOpen, game.Get<ConquestNodePanel>().IsLive);
        }
    }

    [Fact]
    public void It_picks_a_wanted_stat_and_starts_and_stops_the_rolls_for_it()
    {
        DB_PlayerGameData.Ins.abilityAlarm.Value = 2; // SSS, which takes a while
        game.Open(new CharacterPopupArgs(CharacterTab.Abilities));
        // Opens the choice, picks one stat and confirms it. Each step is a double click, so a pick
        // that the second click took back would leave nothing to roll for.
        foreach (var button in new[] { "targetsButton", "entries/MaxHp", "targetsDone" })
            DoubleClick(game.Get<Box>(button));
        // The same button starts and stops, and its words tell the state: after the first double
        // click it offers to stop, after the second to start again. Two counted clicks would
        // cancel each other and leave the words as they were.
        foreach (var next in new[] { "PotentialStop", "PotentialAuto" })
        {
            DoubleClick(game.Get<Box>("rerollButton"));
            Assert.Equal(Texts.Get(next), game.Get<PushButton>("rerollButton").Words.Text);
        }
    }

    [Fact]
    public void A_quick_click_elsewhere_presses_what_comes_back_when_a_window_closes()
    {
        game.Open(GameScenePopupIndex.TerritoryPopup);
        // The position has to be read now, before the second popup covers the button, because the
        // queue below takes bare positions.
        var archives = game.Get<Box>("archives/Box/openButton").ScreenCentre();
        game.Open(GameScenePopupIndex.TerritoryMinePopup);
        var input = game.App.Shared<InputQueue>(); // all in one frame, as on a slow computer
        // The order matters: Escape has to close the upper popup before the press is handled, or
        // the press would land in that popup. No frame runs between these three entries.
        input.Press(Key.Escape);
        input.Press(archives);
        input.Lift(archives);
        game.Seconds(0.5f);
        Assert.Equal(GameScenePopupIndex.TerritoryArchivesPopup, PopupManager.Instance.Top);
    }

    [Fact]
    public void A_quick_click_elsewhere_presses_what_lay_beneath_a_dialog()
    {
        game.Open(GameScenePopupIndex.ShopPopup);
        game.TapEach("normalTab");
        game.Tap(game.Find<Box>("normalShelf/card3/buyButton"));
        game.Seconds(0.5f);
        // Closes the dialog, and the next tap follows without any waiting. It is quick but in
        // another place, so it is no double click and must open the dialog for the other card.
        game.Key(Key.Escape);
        game.Tap(game.Find<Box>("normalShelf/card2/buyButton"));
        game.Seconds(0.5f);
        Assert.True(game.Get<ModalPanel>("dialog").Object.Active);
    }

    /// <summary>
    /// The intervals run from a fast double click to slow, steady clicking; five clicks take
    /// between 1.25 and 4.5 s. None of these rhythms may count as a confirmation.
    /// </summary>
    [Theory, InlineData(0.25f), InlineData(0.4f), InlineData(0.9f)]
    public void It_buys_nothing_before_the_player_has_confirmed_nor_does_a_series_of_clicks(float interval)
    {
        // Keeps the observable itself and not its number, so that the check at the end reads the
        // current balance.
        var diamonds = DB_PlayerGameData.Ins.diamond;
        diamonds.Value = 100_000;
        game.Open(GameScenePopupIndex.ShopPopup);
        game.Tap("normalTab");
        game.Seconds(0.5f);
        game.Tap(game.Find<Box>("normalShelf/card3/buyButton")); // where the button that confirms appears
        for (var i = 0; i < 5; i++)
        {
            game.Seconds(interval);
            game.Tap(Input.Position);
        }
        // The dialog is still open and the balance untouched: the clicks neither confirmed nor
        // dismissed it.
        Assert.Equal((true, 100_000), (game.Get<ModalPanel>("dialog").Object.Active, diamonds.Value));
        // Exactly one hint for the whole series, however many of the five clicks were turned away.
        Assert.Equal([Texts.Get("ConfirmAfterPause")], Steps.Toasts());
    }

    [Fact]
    public void It_opens_the_fighting_spirit_and_pays_for_no_level()
    {
        var data = DB_PlayerGameData.Ins;
        (data.clearChapterBoss.Value, data.fightingCost.Value) = (100, 1000);
        game.Open(GameScenePopupIndex.GrowthSelectPopup);
        DoubleClick(game.Get<Box>("trainButton"));
        // The second click lands in the window that the first one opened; had it bought a level
        // there, less than 1000 would be left.
        Assert.Equal(1000, data.fightingCost.Value);
    }

    [Fact]
    public void It_blocks_a_player_and_unblocks_only_one()
    {
        // With somebody blocked beforehand the list has two rows later on, so a second click on
        // "unblock" could hit the row that moves up.
        BlockList.Ins.AddBlockUser(76, "Odo");
        game.Open(new ProfilePopupArgs(Profiles.Own with { UserNum = 77 }));
        DoubleClick(game.Get<Box>("blockButton"));
        // Blocked, and not released again by the second click.
        Assert.True(BlockList.Ins.IsBlockedUser(77));

        game.Open(GameScenePopupIndex.ChatPopup);
        game.TapEach("blacklistButton");
        DoubleClick(game.Get<BlacklistPanel>().Object.Find("unblock")!.Get<Box>()!);
        // Only 76 has gone. Two counted clicks would have emptied the list, and Single would fail.
        Assert.Equal(77, Assert.Single(BlockList.Ins.BlockedUsers).UserNum);
    }

    [Fact]
    public void It_puts_a_frame_on_and_does_not_take_it_off()
    {
        DB_PlayerGameData.Ins.SetProfileFrameOwned(2);
        game.Open(GameScenePopupIndex.ChangeProfileCharPopup);
        game.TapEach("frameTab", "ProfileFrame2/slot");
        // The second round presses the button afresh, with the frame already on, and this must not
        // take it off either.
        for (var i = 0; i < 2; i++)
            DoubleClick(game.Get<Box>("equipButton"));
        Assert.Equal(2, DB_PlayerGameData.Ins.equippedProfileFrameKey.Value);
    }

    [Fact]
    public void It_equips_a_skill_and_does_not_take_it_out()
    {
        var slots = SkillSlots.Current;
        var first = slots[0].Value;
        game.Open(GameScenePopupIndex.SkillPopup);
        // The names of the skill cells count from zero and the keys from one: key 3 is found in
        // "skill2".
        game.TapEach($"skill{first - 1}", "equipButton");
        DoubleClick(game.Find<Box>("slotChoice/preset0/slot1"));
        // Equipping a skill that is already in use moves it: slot 0 is left with 0, which means
        // empty, and slot 1 has the skill. A second counted click on slot 1 would have emptied
        // that too.
        Assert.Equal((0, first), (slots[0].Value, slots[1].Value));
    }

    /// <summary>
    /// The number is how many messages are expected. A locked slot refuses the first click, which
    /// is told once; in the other rows the first click succeeds and the second must stay silent,
    /// even if nothing is left for it to use.
    /// </summary>
    [Theory]
    [InlineData(GameScenePopupIndex.SkillPopup, 1, "currentPreset/slot4")] // locked
    [InlineData(GameScenePopupIndex.SkillPopup, 0, "levelAllButton")] // is not told that no copies are left
    [InlineData(GameScenePopupIndex.EquipPopup, 0, "item0", "equipButton")]
    [InlineData(GameScenePopupIndex.EquipPopup, 0, "item0", "manageButton", "engraveButton")]
    public void It_is_refused_once_and_only_if_its_first_click_is(
        GameScenePopupIndex popup,
        int messages,
        params string[] clicks
    )
    {
        // Gives the bow the copies of one step and no carving, so that the first click on it can
        // succeed while a second would find too little.
        var bow = GearSeries.Bows[0].All[0];
        (bow.Count.Value, bow.Carving.Value) = (GearMerging.CopiesPerStep, 0);
        game.Open(popup);
        // Only the last name is double-clicked; the ones before it just lead there. With a single
        // name this slice is empty and nothing is tapped beforehand.
        game.TapEach(clicks[..^1]);
        DoubleClick(game.Get<Box>(clicks[^1]));
        Assert.Equal(messages, Steps.Toasts().Length);
    }

    [Theory]
    [InlineData(0)] // a slow computer handles the second click late
    [InlineData(1000)] // the clock of the window is ahead of the game's
    public void Only_its_own_refusal_goes_untold_whatever_the_windows_clock_says(double start)
    {
        game.Open(GameScenePopupIndex.SkillPopup);
        var input = game.App.Shared<InputQueue>();
        input.HappenedAt = start;
        game.Tap("currentPreset/slot4"); // locked
        game.Seconds(0.5f);
        // By the game's clock half a second has passed, but the input says 0.15 s. The time stamps
        // decide: this is still a double click, so its refusal goes untold. Only their difference
        // counts, which is why a start of 1000 gives the same result.
        input.HappenedAt = start + 0.15;
        game.Tap(Input.Position);
        Assert.Single(Steps.Toasts());

        game.Seconds(0.5f);
        // A refusal that no click caused must be shown, although a silenced one came shortly
        // before it.
        Refusal.Show("An answer that came late");
        Assert.Equal(2, Steps.Toasts().Length);
    }

    [Fact]
    public void It_puts_a_costume_on_and_does_not_take_it_off()
    {
        game.Open(new CharacterPopupArgs(CharacterTab.Costumes));
        game.TapEach("cell1");
        DoubleClick(game.Get<Box>("wearButton"));
        Assert.True(Costumes.IsWorn(1));
    }

    [Fact]
    public void It_flips_a_switch_once()
    {
        game.Open(GameScenePopupIndex.OptionPopup);
        var nightNotices = game.Get<Toggle>("nightNotices");
        // Compares with the state found and not with a fixed one, because two flips would end
        // where they began.
        var wasOn = nightNotices.IsOn;
        DoubleClick(nightNotices.Object.Get<Box>()!);
        Assert.NotEqual(wasOn, nightNotices.IsOn);
    }

    [Fact]
    public void It_opens_the_menu()
    {
        DoubleClick(game.Get<Box>("expandMenuButton"));
        Assert.True(MainMenu.Instance.IsExpand);
    }

    [Fact]
    public void It_opens_a_web_page_once()
    {
        WebPages.SetAddress("urlCommuENG", "https://forum.example");
        game.Open(GameScenePopupIndex.ChatPopup);
        DoubleClick(game.Get<Box>("communityButton"));
        Assert.Single(game.Device.Asked);
    }

    /// <summary>
    /// Taps the control, then the same place again. The control is looked up by the caller before
    /// the first tap, so the second is not aimed at it but at whatever lies there by then.
    /// </summary>
    private void DoubleClick(Box control)
    {
        game.Tap(control);
        ClickAgain();
    }

    /// <summary>
    /// Repeats the last tap at the pointer's position. The 0.25 s before it give a window time to
    /// appear beneath the pointer while the pair is still a double click; the 0.5 s after it let
    /// the effects show before the caller checks them.
    /// </summary>
    private void ClickAgain()
    {
        game.Seconds(0.25f);
        game.Tap(Input.Position);
        game.Seconds(0.5f);
    }
}
