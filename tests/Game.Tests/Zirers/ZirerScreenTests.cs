/*
 * Plays the companion screens through taps, drags, wheel and keys on a running game, then checks
 * the saved data, the units on the field and the popup on top. The constructor loads a midway
 * player and lets one second pass, and Open brings a test into the collection with a chosen
 * companion. From there TapPlace and Escape work on whatever popup is on top, while FollowGuide
 * and TapWhereGuided tap what the guide points at until a condition holds. Game time moves only
 * when a test lets frames or seconds pass, so the waits between input and check are part of the
 * steps.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests;

public sealed class ZirerScreenTests : IDisposable
{
    private readonly TestGame game = new(options =>
    {
        Players.Midway(options);
        // Added after the midway options are applied and run before the first scene, so the scene
        // already starts with a quest count of zero.
        options.BeforeFirstScene += () => Data.nowQuestCount.Value = 0;
    });

    public ZirerScreenTests() => game.Seconds(1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// Builds a new array on each read, so a test can keep one as a snapshot while the places
    /// change.
    /// </summary>
    private static int[] Party => [.. ZirerParty.Slots.Select(slot => slot.Value)];
    private static SceneObject? Top => PopupManager.Instance.GetCurrentPopup();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_collection_opens_on_the_companion_that_leads_the_party()
    {
        game.Tap("zirer");
        game.Seconds(0.5f);
        Assert.Equal(Party[0], ZirerSelection.SelectNum);
    }

    [Fact]
    public void A_figure_that_is_dressed_anew_takes_the_form_of_the_other_rank()
    {
        // One and the same figure is dressed twice. If parts of the first form stayed on, the two
        // pictures could come out equal.
        var figure = ZirerManager.Instance.Party[0]!.Object.InChildren<Skeleton>()!;
        ZirerImageDataSO.Dress(figure, ZirerDatabase.WithRank(Party[0], ZirerRank.B));
        using var lowest = game.Picture();
        ZirerImageDataSO.Dress(figure, ZirerDatabase.WithRank(Party[0], ZirerRank.SSS));
        using var highest = game.Picture();
        Assert.False(lowest.GetPixelSpan().SequenceEqual(highest.GetPixelSpan()));
    }

    [Fact]
    public void A_click_selects_one_thing()
    {
        Open(5);
        var roster = game.Get<ZirerRoster>();
        var items = new List<ZirerItem>();
        roster.Object.InChildren(items);
        // The list can hold items that are not live, so both the choice here and the check below
        // filter by IsLive.
        var last = items.FindLast(item => item.IsLive)!;
        game.Tap(last);
        game.Frames();
        Assert.Equal([last], items.Where(item => item.IsLive && item.Cell.IsSelected));
        var earth = roster.TabOf(ZirerType.Earth);
        game.Tap(earth);
        Assert.Same(earth, earth.Object.InParents<UITabGroup>()!.Current);
    }

    [Fact]
    public void The_sign_of_an_evolution_does_not_pass_to_the_next_companion()
    {
        // Five copies are what one evolution uses up, so the evolve button can do its work.
        Data.zirerEvolution[5].Value = 5;
        Open(5);
        game.Tap("evolveButton");
        game.Seconds(0.5f);
        var figure = game.Find<ZirerCard>("ZirerPopup/card").Figure;
        // Proves that the effect is still running when the next companion is tapped; otherwise the
        // zero below would show nothing.
        Assert.NotEqual(0, figure.Flash);
        game.Tap(game.Get<ZirerGroupContainer>().GetZirerItemUI(0)!);
        game.Seconds(0.5f);
        Assert.Equal(0, figure.Flash);
        Assert.False(game.Find<Box>("ZirerPopup/outcome/sign").Object.Active);
    }

    [Fact]
    public void The_badges_of_the_selected_companion_go_out_with_the_collection()
    {
        Rewards.Pay(new Reward(MoneyVisualType.Dice, 1000));
        Open(Party[0]);
        var badge = RedDotManager.Instance.GetNode(RedDotKey.ZIRER_SELECT_ZIRER);
        // The badge has to be lit first, or its going out would mean nothing. The first Escape
        // leaves the collection open and the badge on, the second closes the collection.
        Assert.True(badge.IsActive);
        game.TapEach("detailButton");
        Escape();
        Assert.True(badge.IsActive);
        Escape();
        Assert.False(badge.IsActive);
    }

    [Fact]
    public void A_place_swaps_moves_and_removes_and_the_field_follows()
    {
        Open(0, "equipButton");
        TapPlace(1);
        Assert.Equal([2, 0, 81], Party[..3]);
        // Companion 0 moves from place 1 to place 2: it pushes out 81 and leaves -1, an empty
        // place, behind.
        TapPlace(2);
        Assert.Equal([2, -1, 0], Party[..3]);
        Assert.Equal(0, ZirerManager.Instance.Party[2]!.zirerNum);
        TapPlace(3); // the castle has not opened it
        // A tap on the place that already holds the picked companion takes it out again.
        TapPlace(2);
        TapPlace(5); // of the other kind: emptied, and then left empty
        TapPlace(5);
        Assert.Equal([2, -1, -1, -1, -1, -1], Party[..6]);
        Assert.Null(ZirerManager.Instance.Party[5]);
    }

    [Fact]
    public void A_double_click_on_a_place_counts_once()
    {
        // The second click comes 0.15 seconds after the first. If it counted, it would take
        // companion 0 out again and leave -1 in the place.
        Open(0, "equipButton");
        for (var click = 0; click < 2; click++)
        {
            game.Tap("place0");
            game.Seconds(0.15f);
        }
        Assert.Equal(0, Party[0]);
    }

    [Fact]
    public void A_place_of_the_other_kind_stays_dim_under_the_pointer()
    {
        Open(0, "equipButton");
        var place = Top!.Find("place5")!;
        var center = place.Get<Box>()!.ScreenCentre();
        game.Move(center);
        // Leaving matters as much as entering: a hover effect that ends by restoring full opacity
        // would show up here, after the half second in which it could fade.
        game.Move(center - new Vector2(0, 300));
        game.Seconds(0.5f);
        Assert.Equal(0.5f, place.Get<Group>()!.Alpha);
    }

    [Fact]
    public void A_preset_opens_with_the_job_and_keeps_its_party()
    {
        var first = Party;
        // With the lock value of the save this tap changes nothing. After the value is set to 1
        // and the popup is reopened, the same tap switches to preset 1, which has no companions
        // yet.
        Open(0, "presetButton", "presets/preset1");
        Assert.Equal(first, Party);
        Data.zirerPresetLock.Value = 1;
        Escape();
        game.TapEach("presetButton", "presets/preset1");
        Assert.Empty(ZirerManager.Instance.Units);
        game.TapEach("presets/preset2", "presets/preset0");
        // The field is compared, not only the saved places; a missing unit is turned into -1 to
        // match the empty places of the snapshot.
        Assert.Equal(first, ZirerManager.Instance.Party.ToArray().Select(unit => unit?.zirerNum ?? -1));
    }

    [Theory]
    [InlineData(2, true)] // in the party
    [InlineData(4, true)] // not owned
    [InlineData(1, false)]
    public void The_party_opens_for_its_empty_place_unless_somebody_else_was_picked(int number, bool fits)
    {
        ZirerParty.Instance.ChangeUnEquipZirer(ZirerParty.FirstMeleePlace);
        Open(number, "presetButton");
        // Companions 2 and 4 cannot be put into the place, so the selection moves on to one that
        // fits. Companion 1 stays selected although it does not fit.
        Assert.Equal(fits, ZirerParty.Fits(ZirerSelection.SelectNum, ZirerParty.FirstMeleePlace));
    }

    [Fact]
    public void A_full_party_opens_with_its_leader_in_place_of_a_companion_that_is_not_owned()
    {
        Open(4, "presetButton");
        Assert.Equal(Party[0], ZirerSelection.SelectNum);
    }

    [Fact]
    public void An_empty_place_is_offered_to_a_new_companion_before_a_second_form_of_one_in_the_party()
    {
        var held = Party[ZirerParty.FirstMeleePlace];
        // -1 means not owned, while 0 is an owned companion without spare copies. Clearing all of
        // them leaves only the two lower forms given next as candidates.
        Array.ForEach(Data.zirerEvolution, copies => copies.Value = -1);
        Zirers.GiveZirer(ZirerDatabase.WithRank(held, ZirerRank.B), 1);
        Zirers.GiveZirer(ZirerDatabase.WithRank(Party[ZirerParty.FirstMeleePlace + 1], ZirerRank.B), 1);
        // Once the held companion is out, no form of it fights any more, so its B form counts as
        // new. The other B form still has a higher one in the next place and must lose.
        ZirerParty.Instance.ChangeUnEquipZirer(ZirerParty.FirstMeleePlace);
        ZirerSelection.SelectForEmptyPlace();
        Assert.Equal(ZirerDatabase.WithRank(held, ZirerRank.B), ZirerSelection.SelectNum);
    }

    [Theory, InlineData("equipButton"), InlineData("presetButton")]
    public void Changing_the_party_in_a_fight_asks_first(string button)
    {
        var stage = StageManager.Instance;
        stage.ChallengeMode();
        // Cancelling leaves both the fight and the collection as they were. Only the confirmed
        // second attempt ends the fight, opens the party and remembers that the challenge is still
        // to come.
        Open(0, button, "answers/cancel");
        Assert.Equal((Stage_type.Main, "ZirerPopup"), (stage.stageType, Top?.Name));
        game.TapEach(button, "answers/ok");
        game.Seconds(1);
        Assert.Equal((Stage_type.Idle, "ZirerPresetPopup"), (stage.stageType, Top?.Name));
        Assert.True(stage.AwaitsChallenge);
    }

    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(5, 60, 5)]
    [InlineData(11, 30, 1)]
    [InlineData(25, 1, 0)]
    [InlineData(31, 55, 6)]
    [InlineData(39, 31, 1)]
    [InlineData(49, 80, 2)]
    [InlineData(63, 81, 2)]
    public void Following_the_guide_equips_the_companion_of_the_quest(int quest, int number, int place)
    {
        // Empties the place of the quest first, so that the guide really has to fill it.
        ZirerParty.Instance.ChangeUnEquipZirer(place);
        FollowGuide(quest, () => !PopupManager.IsAnyOpen);
        Assert.Equal(number, Party[place]);
        // Quests 2 and 5 are merely reported as complete, whereas from 11 on the quest number has
        // already moved past the finished one.
        Assert.True(quest < 11 ? QuestManager.Instance.GetComplete() : Data.nowQuestNum.Value > quest);
    }

    [Theory]
    [InlineData(25, "rank1")]
    [InlineData(38, "evolveButton")]
    public void From_another_element_the_guide_leads_by_the_tab_which_selects_whom_to_evolve(int quest, string next)
    {
        Data.nowQuestNum.Value = quest;
        Array.ForEach(ZirerParty.Slots, place => place.Value = ZirerParty.Empty);
        Data.zirerEvolution[31].Value = -1;
        // Picks somebody other than the companion of the quest, so the guided tap on the tab has
        // to change the selection too. Open then starts on 95, from another element.
        ZirerSelection.Pick(quest == 25 ? 5 : 35);
        Open(95);
        Assert.IsType<UITab>(game.TapGuidedControl().Object.Get<UITab>());
        game.Seconds(1);
        Assert.Equal(next, Steps.GuidedControl?.Object.Name);
    }

    [Fact]
    public void The_guide_leads_back_to_its_companion_after_any_other_choice()
    {
        ZirerParty.Instance.ChangeUnEquipZirer(2);
        // Stops as soon as the party popup is on top, so that the filter and a wrong place can be
        // tapped before the guide is followed again.
        FollowGuide(49, () => Top?.Get<ZirerPresetPopup>() != null);
        game.Tap(game.Find<Box>("ZirerPresetPopup/meleeFilter"));
        TapPlace(5);
        game.Seconds(1);
        Assert.False(QuestManager.Instance.GetComplete());
        TapWhereGuided(() => !PopupManager.IsAnyOpen);
        // Companion 80 must end in place 2 in spite of the detour, and quest 49 must have given
        // way to 50.
        Assert.Equal((80, 50), (Party[2], Data.nowQuestNum.Value));
    }

    [Theory]
    [InlineData(24, 0, GuideMark.Evolved1)]
    [InlineData(38, 30, GuideMark.Evolved2)]
    [InlineData(62, 80, GuideMark.Evolved3)]
    public void Following_the_guide_evolves_the_companion_of_the_quest(int quest, int number, GuideMark mark)
    {
        (Data.zirerEvolution[number].Value, Data.zirerEvolution[number + 1].Value) = (5, -1);
        Array.ForEach(ZirerParty.Slots, place => place.Value = ZirerParty.Empty); // else higher forms fight already
        FollowGuide(quest, () => Guide.IsMarked(mark));
        // The five copies are spent, and the next form rises from -1 to 0, which makes it owned
        // without spare copies.
        Assert.Equal((0, 0), (Data.GetZirerCount(number), Data.GetZirerCount(number + 1)));

        game.Seconds(3);
        game.Tap(new Vector2(640, 360)); // ends the staged effect, and the next quest goes on in the open popup
        game.Seconds(1);
        game.ReadTalk();
        game.Seconds(1);
        Assert.Equal((quest + 1, number + 1), (Data.nowQuestNum.Value, ZirerSelection.SelectNum));
        Assert.Equal("equipButton", GuidePing.Instance.ShownAt?.Object.Name);
    }

    [Fact]
    public void A_setting_lets_the_guide_equip_without_the_party_screen()
    {
        QVGameSetting.Ins.i_guide_equip_zirer_1 = 1;
        ZirerParty.Instance.ChangeUnEquipZirer(0);
        // Two taps have to be enough, with all popups closed afterwards.
        Assert.Equal(2, FollowGuide(2, () => !PopupManager.IsAnyOpen));
        Assert.Equal(0, Party[0]);
    }

    [
        Theory,
        InlineData(ZirerSelectCloseMode.HideAll, null),
        InlineData(ZirerSelectCloseMode.ReturnToCaller, "InventoryPopup")
    ]
    public void A_choice_cannot_be_escaped_and_pays_one_companion(ZirerSelectCloseMode mode, string? returnsTo)
    {
        int[] Copies() => [.. ZirerChoice.ThreeS.Numbers.Select(Data.GetZirerCount)];
        // Copies is called before anything is offered, so the later comparison shows exactly what
        // was paid.
        var (before, calls) = (Copies(), 0);
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.InventoryPopup);
        ZirerChoice.ThreeS.Offer(() => calls++, mode);
        game.Seconds(1);
        game.TapEach("zirer7");
        // Two presses, so that one is left for the choice itself after a detail window has taken
        // the other. The choice must survive, since zirer52 is tapped next.
        Escape();
        Escape();
        game.TapEach("zirer52");
        var receive = game.Get<ZirerDetailInfoPopup>();
        game.Tap("receiveButton");
        // Asks for the payment a second time, right after the button did. Companion 52 may still
        // gain only one copy and the callback may run only once.
        receive.Receive();
        game.Seconds(1);
        Assert.Equal([before[0], before[1] + 1, before[2]], Copies());
        Assert.Equal((1, returnsTo), (calls, Top?.Name));
    }

    [Fact]
    public void Holding_buys_affinity_until_the_stones_run_out_and_a_lower_rank_has_no_such_page()
    {
        GControl.TimeScale_Set(0); // monsters drop stones
        Zirers.GiveZirer(4, 2);
        // The first three steps cost 31, 63 and 94. The 5 left over do not pay for a fourth, so
        // holding stops at affinity 3 with 5 stones.
        Data.spiritStone.Value = 31 + 63 + 94 + 5;
        Open(4, "detailButton", "awakenButton", "affinityTab");
        game.Press(game.Get<Box>("raiseButton").ScreenCentre());
        game.Seconds(2);
        game.Lift(Vector2.Zero);
        Assert.Equal((1, 3, 5), (Data.GetZirerAwakeLv(4), Data.GetZirerAffinityLv(4), Data.spiritStone.Value));
        // Goes on to a companion of a lower rank while the affinity page is open. The level page
        // has to take its place, as the tab is hidden.
        game.TapEach("nextButton");
        Assert.True(game.Get<ZirerLevelPage>().Object.Active);
        Assert.False(game.Get<UITab>("affinityTab").Object.Active);
    }

    [Fact]
    public void A_weapon_is_replaced_only_after_a_confirmation()
    {
        QVGameSetting.Ins.i_zirer_weapon_open = 1;
        Zirers.GiveZirer(4, 1);
        (Data.zirerAwakeLv[0].Value, Data.spiritCore.Value) = (4, 100);
        Open(4, "detailButton", "weaponTab", "summonButton");
        Assert.NotNull(ZirerWeapons.HeldBy(4));
        // The first summon was equipped at once and cost 15 of the 100 cores. This one finds a
        // weapon in place and only asks, so the count stays at 85.
        game.TapEach("summonButton");
        Assert.Equal(85, Data.spiritCore.Value);
        // Confirming pays the second 15. With the weapon locked, the last tap neither costs
        // anything nor opens the window again.
        game.TapEach("confirmSummon", "lockButton", "summonButton");
        Assert.Equal((70, 2), (Data.spiritCore.Value, Data.GetZirerWeaponSummonCount(4)));
        Assert.False(game.Get<ModalPanel>("changeWindow").Object.Active);
    }

    [Fact]
    public void The_zoomed_picture_stays_within_its_limits_and_its_pixels_go_with_the_popup()
    {
        Open(175);
        var cell = game.Get<ZirerGroupContainer>().GetZirerItemUI(176)!;
        game.Tap(cell);
        // The second tap on the selected cell opens its details, where the zoom button is found.
        game.Tap(cell);
        game.Seconds(0.5f);
        game.TapEach("zoomButton");
        var picture = game.Get<Box>("fullPicture");
        game.Wheel(new Vector2(640, 360), 40);
        game.Drag(new Vector2(300, 360), new Vector2(600, 360));
        game.Seconds(2);
        // Scale stops at 3 however far the wheel turns. The picture is then 3 * 720 = 2160 wide on
        // a screen of 1280, so it can move (2160 - 1280) / 2 = 440 to either side before an edge
        // would show.
        Assert.Equal((3, (3 * 720 - 1280) / 2), (picture.Object.LocalScale.X, picture.Place.X));

        // Draws a frame, so that the page of the picture is in use before the popups are closed
        // and it has to be released.
        game.Picture().Dispose();
        var page = ZirerImageDataSO.GetFullSprite(176)!.Page;
        Assert.True(page.IsReady);
        PopupManager.Instance.RequestHidePopupAll();
        Assert.False(page.IsReady);
    }

    [Fact]
    public void Two_fingers_zoom_the_picture_and_the_one_that_stays_drags_it_on()
    {
        Open(175, "detailButton", "zoomButton");
        var picture = game.Get<Box>("fullPicture");
        game.Press(new Vector2(560, 360), id: 0);
        game.Move(new Vector2(600, 360), id: 0); // it drags already when the second one comes
        // The fingers are now 80 apart. The moves to 760 and 840 make it 160 and then 240, three
        // times the start, hence the scale of 3.
        game.Press(new Vector2(680, 360), id: 1);
        game.Frames();
        game.Move(new Vector2(760, 360), id: 1);
        game.Frames();
        game.Move(new Vector2(840, 360), id: 1);
        game.Frames();
        game.Lift(new Vector2(840, 360), id: 1);
        game.Frames();
        // Read after the second finger has left. The first one then goes from 600 to 640, so the
        // picture must follow by 40 without a jump.
        var place = picture.Place.X;
        game.Move(new Vector2(640, 360), id: 0);
        game.Frames();
        Assert.Equal(3, picture.Object.LocalScale.X);
        Assert.Equal(place + 40, picture.Place.X, 0.01f);
    }

    /// <summary>Starts on a companion of another element; returns the number of taps that it took.</summary>
    private int FollowGuide(int quest, Func<bool> isDone)
    {
        Data.nowQuestNum.Value = quest;
        Open(quest == 2 ? 5 : 95);
        return TapWhereGuided(isDone);
    }

    /// <summary>
    /// Waits, taps the guided control and waits again until isDone holds, and returns the number of
    /// taps. A condition that already holds costs none.
    /// </summary>
    private int TapWhereGuided(Func<bool> isDone)
    {
        var taps = 0;
        for (; !isDone(); taps++)
        {
            // Lets at most six taps through, so a guide that leads in circles fails the test
            // instead of running forever.
            Assert.InRange(taps, 0, 5); // the last two close the windows
            game.Seconds(0.6f);
            game.Tap(Steps.GuidedControl!);
            game.Seconds(0.4f);
        }
        return taps;
    }

    private void Open(int number, params string[] taps)
    {
        // Set before the collection is opened, because the collection starts from this selection.
        // The further taps follow in the given order.
        ZirerSelection.SelectNum = number;
        game.Tap("zirer");
        game.Seconds(0.5f);
        game.TapEach(taps);
    }

    /// <summary>
    /// Looks the place up in the top popup, so the party popup has to be open and uncovered.
    /// </summary>
    private void TapPlace(int place) => game.Tap(Top!.Find($"place{place}")!.Get<Box>()!);

    private void Escape()
    {
        game.Key(Key.Escape);
        game.Seconds(0.5f);
    }
}
