/*
 * Drives the equipment popup by tapping named controls in a running TestGame, then reads the
 * outcome from the game's data and from what the screen shows. The tests start from the Midway or
 * Veteran player, set the few values they depend on and call Open, which shows the popup and makes
 * the first taps. Data, the gear series and the quest and guide singletons are used only once the
 * TestGame exists, and frames or seconds must pass before the screen and the guide follow a
 * change.
 */
using Engine;
using Xunit;

namespace Game.Tests.Equipment;

public class EquipPopupTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Fact]
    public void Holding_enhance_pays_each_level_of_the_selected_bow_until_the_stones_run_out()
    {
        using var game = new TestGame(Players.Midway);
        var bow = ArrowData.Bow(Weapon_type.Long_bow, 0)!;
        bow.Level.Value = 0;
        Open(game, "kindTab1", "item0", "equipButton", "manageButton");
        Assert.Equal(2000, Data.weapon.Value);
        GControl.TimeScale_Set(0); // monsters drop stones
        // The first three levels cost 12, 28 and 48, which is 88 of the 93 stones. The 5 left over
        // cannot pay a fourth level, so the hold must stop at level 3 and keep them.
        Data.enchantStone.Value = 12 + 28 + 48 + 5;
        game.Frames();

        var button = game.Get<Box>("enhanceButton");
        game.Press(button.ScreenCentre());
        game.Seconds(3);
        Assert.Equal((3, 5), (bow.Level.Value, Data.enchantStone.Value));
        Assert.True(game.Get<PushButton>("enhanceButton").IsOff);

        // Lifting the finger after the stones ran out must not count as a refused tap, so no toast
        // may be up yet. The new tap on the switched-off button brings one.
        game.Lift(button.ScreenCentre());
        game.Frames(2);
        Assert.Empty(Steps.Toasts());
        game.Tap("enhanceButton");
        game.Frames(2);
        Assert.NotEmpty(Steps.Toasts());
    }

    [Fact]
    public void A_bow_that_nobody_can_get_yet_says_so_in_its_cell_and_when_it_is_asked_for()
    {
        using var game = new TestGame(Players.Midway);
        Open(game, "item28");
        var comingSoon = game.Find<Label>("item28/comingSoon").Text;
        Assert.Equal(Texts.Get("Developing"), comingSoon);
        Assert.Equal(comingSoon, game.Get<Refusal>("equipButton").Reason);
    }

    [Fact]
    public void A_good_line_is_rolled_away_only_after_a_yes()
    {
        using var game = new TestGame(Players.Veteran);
        var line = Bows.InHand.PotentialLines[1];
        Open(game, "manageButton", "potentialButton");
        // Counts the draws taken from this ability seed and so shows whether a reroll happened: 0
        // after the cancel, 9 after the yes.
        var rolls = Data.ssShortBowAbilitySeed.Count;
        game.TapEach("rerollButton", "answers/cancel");
        Assert.Equal((0, 51.27f), (rolls.Value, line.Value.Value));
        game.TapEach("rerollButton", "answers/ok");
        Assert.Equal(9, rolls.Value); // three free lines, three draws each
    }

    [Theory]
    [InlineData("rerollButton")]
    [InlineData("targetsButton")]
    [InlineData("line0/lockButton")] // opens the lock of a good line
    [InlineData("potential/window/Dialog/closeButton")]
    public void The_automatic_reroll_spends_nothing_after_it_is_interrupted(string control)
    {
        using var game = new TestGame(Players.Veteran);
        Data.abilityAlarm.Value = 2;
        Open(game, "manageButton", "potentialButton", "targetsButton", "entries/MaxHp", "targetsDone");
        var rolls = Data.ssShortBowAbilitySeed.Count;
        game.Tap("rerollButton");
        game.Seconds(0.4f);
        game.TapEach(control);
        var drawn = rolls.Value;
        // A reroll draws nine times, so 18 to 36 draws mean two to four rerolls. The lower bound
        // also proves that the run had started, without which the next check would pass for
        // nothing.
        Assert.InRange(drawn, 2 * 9, 4 * 9);
        game.Seconds(1);
        Assert.Equal(drawn, rolls.Value);
    }

    [Fact]
    public void The_automatic_reroll_asks_before_good_lines_are_lost_and_when_it_has_found_a_wanted_stat()
    {
        using var game = new TestGame(Players.Veteran);
        var rolls = Data.ssShortBowAbilitySeed.Count;
        Open(game, "manageButton", "potentialButton", "targetsButton");
        game.TapEach("entries/MaxHp", "entries/Defense", "entries/CriticalP", "entries/CriticalD", "targetsDone");
        game.TapEach("rerollButton"); // there is an S line, although not of a wanted stat: the fourth was refused
        Assert.Equal(0, rolls.Value);
        game.TapEach("answers/ok");
        AbilityType[] wanted = [AbilityType.MaxHp, AbilityType.Defense, AbilityType.CriticalP];
        game.Until(
            () =>
                Bows.InHand.PotentialLines.Any(line =>
                    line.Grade.Value >= (int)Rank.S && wanted.Contains((AbilityType)line.Type.Value)
                ),
            60
        );
        var drawn = rolls.Value;
        game.Seconds(1);
        Assert.Equal(drawn, rolls.Value);
        Assert.Contains("Reroll all the same?", game.Get<Label>("message").Text);
        game.TapEach("answers/ok"); // gives up what was found for one reroll, not for another run
        game.Seconds(1);
        Assert.Equal(drawn + 9, rolls.Value);
    }

    [Theory]
    [InlineData(35, "autoEquipButton", "closeButton")]
    [InlineData(42, "manageButton", "enhanceButton")]
    [InlineData(66, "partsTab", "autoEquipButton")]
    [InlineData(72, "manageButton", "engraveButton")]
    [InlineData(74, "partsTab", "manageButton", "engraveButton")]
    public void Pressing_what_the_guide_points_at_finishes_the_quest(int quest, params string[] controls)
    {
        using var game = new TestGame(Players.Midway);
        // Level 0, five copies and no engraving leave the first bow and the first core ready for
        // what the quest asks; with core at -1 none is worn.
        foreach (var first in (Gear[])[GearSeries.Bows[0].All[0], GearSeries.Parts[0].All[0]])
            (first.Level.Value, first.Count.Value, first.Carving.Value) = (0, 5, 0);
        (Data.nowQuestCount.Value, Data.core.Value) = (0, -1);
        game.Frames();
        game.StartQuest(quest);
        Assert.False(QuestManager.Instance.GetComplete());
        Open(game);
        foreach (var control in controls)
        {
            game.Seconds(0.6f);
            Assert.Equal(control, game.TapGuidedControl().Object.Name);
        }
        game.Frames(3);
        // The finished quest may already have given way to the next one, so a higher quest number
        // counts as completion too.
        Assert.True(QuestManager.Instance.GetComplete() || Data.nowQuestNum.Value > quest);
    }

    [Fact]
    public void The_arrow_leads_to_the_bow_that_a_quest_means_and_not_to_the_one_looked_at()
    {
        using var game = new TestGame(Players.Midway);
        (GearSeries.Bows[0].All[0].Carving.Value, Data.nowQuestCount.Value) = (0, 0);
        game.Frames();
        game.StartQuest(72);
        Open(game, "item1", "manageButton");
        game.Seconds(1);
        // The quest means item0 while item1 is open, so nothing is pointed at until prevArrow
        // brings item0 up.
        Assert.Null(GuidePing.Instance.ShownAt);
        game.TapEach("prevArrow");
        game.Seconds(1);
        Assert.Same(GuideAnchor.Find(GuideTarget.Engrave), GuidePing.Instance.ShownAt);
        game.TapEach("nextArrow");
        // Looks at each of 60 frames, since a ping that shows up briefly would slip past a single
        // check at the end.
        for (var frame = 0; frame < 60; frame++)
        {
            game.Frames();
            Assert.Null(GuidePing.Instance.ShownAt);
        }
        game.Key(Key.Escape);
        game.Seconds(1);
        Assert.Equal("item0", GuidePing.Instance.ShownAt?.Object.Name);
        foreach (var otherTab in (string[])["armorTab", "subArrowTab", "partsTab"])
        {
            game.TapEach(otherTab);
            game.Seconds(1);
            Assert.Equal("bowsTab", GuidePing.Instance.ShownAt?.Object.Name);
        }
    }

    [Fact]
    public void Copies_that_a_quest_needs_for_an_engraving_cannot_be_merged()
    {
        using var game = new TestGame(Players.Midway);
        var bow = GearSeries.Bows[0].All[0];
        (bow.Count.Value, bow.Carving.Value, Data.nowQuestCount.Value) = (5, 0, 0);
        game.Frames();
        game.StartQuest(72);
        // An engraving takes five copies, exactly what this bow holds, so merging up to item9 must
        // pass it by while other bows of the series still merge.
        Open(game, "mergeButton", "item9", "mergeUpToButton");
        Assert.Equal(5, bow.Count.Value);
        Assert.True(GearSeries.Bows[0].All[2].SpareCopies < 5); // the others were merged
    }

    /// <summary>
    /// Shows the popup after two frames of the scene, then taps the named controls in order.
    /// Without names it only opens the popup.
    /// </summary>
    private static void Open(TestGame game, params string[] taps)
    {
        game.Frames(2);
        game.Open(GameScenePopupIndex.EquipPopup);
        game.TapEach(taps);
    }
}
