/*
 * Follows relics from the deal of three cards to the one that is kept, through the Relics methods
 * as well as through taps in a running game. Deal takes a charge from relicCost and fills
 * relicSave, and Keep takes one card and ends the offer, so the two alternate and repeating either
 * changes nothing. Draws come from a saved seed whose position is relicSeed.Count. Later tests
 * cover the automatic cube and the lab, which gives relics as well.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.Equipment;

public class RelicTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// Copies the cards into a new array, so an offer held in a variable stays as it was when a
    /// later deal changes relicSave.
    /// </summary>
    private static int[] Offer => [.. Data.relicSave.Select(card => card.Value)];
    private static int Copies => Data.relicCount.Sum(count => count.Value);

    [Fact]
    public void The_first_offer_is_fixed_and_its_gift_changes_the_stats()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        var speed = StatManager.Instance.Stats.GetStat(StatString.AttackSpeed);
        var before = speed.Modifier;
        Assert.False(Relics.Deal());
        Data.relicCost.Value = 1;
        Assert.True(Relics.Deal());
        // This fixed offer takes no draw from the seed, whose count is still 0 at the end, and
        // card 1 is refused while card 0 can be kept. The second Keep(0) fails because the offer
        // is gone by then.
        Assert.Equal([22, 3, 4], Offer);
        Assert.False(Relics.Keep(1));
        Assert.True(Relics.Keep(0));
        Assert.False(Relics.Keep(0));
        Assert.Equal((1, 0, 1), (Copies, Data.relicSeed.Count.Value, Data.relicPoint.Value));
        Assert.Equal(before + 1.6, speed.Modifier, 0.0001);
    }

    [Fact]
    public void An_offer_is_paid_once_and_follows_from_the_saved_seed()
    {
        using var game = new TestGame(Players.Midway);
        Relics.Deal();
        var first = Offer;
        Relics.Deal();
        Assert.Equal(first, Offer);
        // Two calls used one charge of six and six draws, as the second Deal found an offer
        // waiting. Once that offer is kept and the count is set back to 0, the next deal repeats
        // it.
        Assert.Equal((5, 6), (Data.relicCost.Value, Data.relicSeed.Count.Value));

        Relics.Keep(0);
        Data.relicSeed.Count.Value = 0;
        Relics.Deal();
        Assert.Equal(first, Offer);
    }

    [Fact]
    public void An_offer_left_in_the_saved_state_is_shown_at_the_start_and_costs_nothing()
    {
        using var game = new TestGame(options =>
        {
            Players.Midway(options);
            options.BeforeFirstScene += () => Array.ForEach(Data.relicSave, card => card.Value = 34);
        });
        game.Seconds(0.5f);
        game.TapEach("card2");
        Assert.Equal((1, 6), (Relics.Owned(34), Data.relicCost.Value));
    }

    /// <summary>
    /// With relic 30 full, relic 12 on card 2 wins over relic 3. With all three full the highest is
    /// chosen after all, and keeping it leaves its count at 999 and pays 3000 diamonds.
    /// </summary>
    [Theory, InlineData(new[] { 30 }, 2, 0), InlineData(new[] { 3, 30, 12 }, 1, 3000)]
    public void The_best_card_is_the_highest_that_is_not_full(int[] full, int card, int diamonds)
    {
        using var game = new TestGame(Players.Midway);
        (Data.relicSave[0].Value, Data.relicSave[1].Value, Data.relicSave[2].Value) = (3, 30, 12);
        foreach (var relic in full)
            Data.relicCount[relic].Value = 999;
        var before = Data.diamond.Value;
        Assert.Equal(card, Relics.BestCard);
        Relics.Keep(card);
        Assert.Equal((999, diamonds), (Relics.Owned(30), Data.diamond.Value - before));
    }

    [Fact]
    public void The_best_card_is_none_of_a_stat_that_has_reached_its_limit()
    {
        using var game = new TestGame(Players.Midway);
        game.Frames(2);
        (Data.relicSave[0].Value, Data.relicSave[1].Value, Data.relicSave[2].Value) = (11, 10, 12);
        Assert.Equal(2, Relics.BestCard);
        StatManager.Instance.Stats.GetStat(StatString.AttackSpeed).Value = 1000;
        // With attack speed pushed to 1000, card 2 drops out although its relic has the highest
        // number of the three.
        Assert.Equal(0, Relics.BestCard);
    }

    /// <summary>
    /// The level follows the count after the keep: the ninth leaves the cube at 0, the tenth raises
    /// it to 1 and the 890th to 9. At 5001 it is still 9.
    /// </summary>
    [Theory, InlineData(8, 0, 0), InlineData(9, 0, 1), InlineData(889, 8, 9), InlineData(5000, 9, 9)]
    public void Keeps_raise_the_cube(int keeps, int level, int after)
    {
        using var game = new TestGame(Players.Midway);
        (Data.relicSummonAllCount.Value, Data.relicSummonLevel.Value) = (keeps, level);
        Relics.Deal();
        Relics.Keep(2);
        Assert.Equal(after, Data.relicSummonLevel.Value);
    }

    [Fact]
    public void Every_level_of_the_cube_can_roll_from_the_lowest_rarity_to_the_highest()
    {
        using var game = new TestGame(Players.Fresh);
        foreach (var (level, odds) in Assets.Table<RelicSummonInfo>().Index())
        {
            Assert.Equal(100, odds.summonPer.Sum(), 0.001);
            Assert.Equal(Rank.D, Relics.RarityOf(1, level));
            Assert.Equal(Rank.SSS, Relics.RarityOf(99_999, level));
        }
    }

    [Fact]
    public void The_cube_gives_one_relic_for_each_charge_by_hand_and_by_itself()
    {
        using var game = new TestGame(Players.Midway);
        game.Frames(2);
        var copies = Copies;
        BaseSimpleToastManager.Instance.SetToast("You received 50", time: 9, localize: false);
        game.TapEach("relicCube", "relicCube");
        game.Seconds(0.5f);
        var (toast, card) = (game.Get<BaseSimpleToast>().Object.Get<Box>()!, game.Get<Box>("card1"));
        Assert.True(toast.In(card).Min.Y > card.Rect.Max.Y); // it has made way
        game.TapEach("card1");
        Assert.Equal((copies + 1, 5), (Copies, Data.relicCost.Value));

        game.TapEach("relicAuto", "relicCube");
        game.Seconds(6);
        game.TapEach("relicCube");
        // The six charges give six relics, one by hand and five by the automatic cube within six
        // seconds. With none left, the check mark of the automatic mode must be off again.
        Assert.Equal((copies + 6, 0, false), (Copies, Data.relicCost.Value, Relics.HasOffer));
        Assert.False(game.Get<Box>("relicAuto").Object.Find("autoCheck")!.ActiveSelf);
    }

    [Fact]
    public void The_automatic_cube_runs_in_a_dungeon_and_pauses_in_a_raid()
    {
        using var game = new TestGame(Players.Midway);
        game.Frames(2);
        // Thirty charges outlast the test's waits, so a count that stands still in the raid means
        // a pause and not an empty cube.
        Data.relicCost.Value = 30;
        StageManager.Instance.Enter(new TrialBattle());
        game.Seconds(2);
        game.TapEach("relicAuto", "relicCube");
        StageManager.Instance.Enter(new RaidBattle(new RaidRun(RaidMode.World, Boss: 0, Season: 0)));
        game.Seconds(2);
        var charges = Data.relicCost.Value;
        game.Seconds(2);
        Assert.Equal(charges, Data.relicCost.Value);
        StageManager.Instance.GiveUp();
        // No tap follows the raid, so the charges must start to fall again by themselves.
        game.Until(() => Data.relicCost.Value < charges, 30);
    }

    [Fact]
    public void The_cube_leads_to_the_relics_in_the_lab()
    {
        using var game = new TestGame(Players.Veteran);
        game.Frames(2);
        game.TapEach("relicCube");
        game.Seconds(1);
        game.TapEach("labButton");
        Assert.True(game.Get<Box>("relicBook").Object.Active);
    }

    [Fact]
    public void A_relic_from_the_lab_counts_on_the_cards_that_wait_to_be_chosen()
    {
        using var game = new TestGame(Players.Veteran);
        Array.ForEach(Data.relicSave, card => card.Value = 3);
        Data.relicPoint.Value = 1000;
        game.Seconds(1);
        game.TapEach("labButton");
        var before = Relics.Owned(3);
        // Buy takes a rank and not a relic, so it is repeated until relic 3 turns up.
        while (Relics.Owned(3) == before)
            Lab.Buy(Rank.D);
        Assert.Equal(
            $"({before + 1} / 999)",
            game.Get<BaseRelicInfo>("card0").Object.Find("owned")?.Get<Label>()?.Text
        );
    }
}
