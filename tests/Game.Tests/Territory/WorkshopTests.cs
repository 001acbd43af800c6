/*
 * Checks the buildings that turn materials into something else: refinery, lab, skill exchange and
 * blacksmith. Each test starts from a fresh player and writes the ranks and materials it needs
 * into DB_PlayerGameData.Ins. It then buys through the popups, where Open taps its way to the
 * button, or calls the building's class directly. Values written straight into armour cells reach
 * the stats only after OnStatChanged is emitted, so some tests do that by hand.
 */
using Engine;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests.Territory;

public sealed class WorkshopTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    public WorkshopTests() => game.Frames(2);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The draws sit on the edges between prizes: 799 is the last for the first ticket and 800 the
    /// first for the next, 9992 ends the crack stones, and 9993 to 9999 all give diamonds.
    /// </summary>
    [Theory]
    [InlineData(799, WeaponSummonTicket, 1), InlineData(800, CoreSummonTicket, 1), InlineData(7088, EnchantStone, 820)]
    [InlineData(9992, CrackStone, 1), InlineData(9993, Diamond, 15_000), InlineData(9999, Diamond, 15_000)]
    public void The_refinery_draws_by_weight(int draw, MoneyVisualType item, int amount) =>
        Assert.Equal(new Reward(item, amount), Refinery.PrizeAt(Refinery.Prizes(), draw));

    /// <summary>
    /// A roll costs 10. With 25 stones two are sold and 5 stones stay; 10,000 would pay for a
    /// thousand, but one purchase stops at 300 and leaves 7,000.
    /// </summary>
    [Theory, InlineData(5, 0), InlineData(25, 2), InlineData(10_000, 300)]
    public void The_refinery_sells_as_many_rolls_as_can_be_paid(int roughDiamonds, int rolls)
    {
        (Data.refineryRank.Value, Data.unlightDia.Value) = (1, roughDiamonds);
        Open(GameScenePopupIndex.TerritoryRefineryPopup, "refineTab", "most", "refineButton");
        Assert.Equal(
            (roughDiamonds - 10 * rolls, rolls),
            ((int)Items.Amount(UnlightDiamond), Data.refinerySeed.Count.Value)
        );
    }

    [Fact]
    public void The_lab_sells_a_relic_that_counts_at_once_and_pays_diamonds_for_a_full_one()
    {
        (Data.labRank.Value, Data.relicPoint.Value) = (1, 1100);
        var recalculations = 0;
        // Counts the announcements that stats have changed, since a relic in the cells has no
        // effect until they are worked out again.
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, () => recalculations++, null);
        Open(GameScenePopupIndex.TerritoryLabPopup, "shopTab", "offer4/buyButton", "ok");
        // The end of the range is exclusive, so one of the relics 20 to 24 has been gained.
        Assert.Equal(1, Data.relicCount[20..25].Sum(count => count.Value));
        Assert.NotEqual(0, recalculations);

        // Fills every relic, so whichever one is drawn next is full and must be paid in diamonds.
        foreach (var (count, relic) in Data.relicCount.Zip(Relics.Table))
            count.Value = relic.maxCount;
        var diamonds = Data.diamond.Value;
        Assert.Equal(1000, Lab.Buy(Rank.S)?.Diamonds);
        Assert.Null(Lab.Buy(Rank.S));
        // The 1,100 points pay for two purchases and leave 100, which is why the third returned
        // null and took nothing.
        Assert.Equal((100m, diamonds + 1000), (Items.Amount(CubeEnergy), Data.diamond.Value));
    }

    /// <summary>
    /// A copy costs 400 pieces at grade C and 100 at D. At level 3 a seventh copy is still sold but
    /// an eighth is not, and at level 35 none is, even with no copies held; a refusal costs
    /// nothing.
    /// </summary>
    [
        Theory,
        InlineData(Rank.C, -1, -1, SkillC, 5600),
        InlineData(Rank.D, 3, 6, SkillD, 5900),
        InlineData(Rank.D, 3, 7, null, 6000),
        InlineData(Rank.SSS, 35, 0, null, 6000)
    ]
    public void A_skill_copy_is_sold_while_any_skill_can_use_it(
        Rank grade,
        int level,
        int copies,
        MoneyVisualType? received,
        int piecesLeft
    )
    {
        Data.skillPiece.Value = 6000;
        // All skills of the grade get the same state, because a single one that could use the copy
        // would allow the sale.
        foreach (var (levelCell, copiesCell) in Data.skillLevel.Zip(Data.SkillCount((int)grade)!))
            (levelCell.Value, copiesCell.Value) = (level, copies);
        Assert.Equal((received, (decimal)piecesLeft), (SkillExchange.Buy(grade)?.Type, Items.Amount(ManaStone)));
    }

    [Fact]
    public void Holding_enhances_up_to_the_cap_and_advancing_keeps_the_level()
    {
        var glove = ArmorPiece.All[2];
        (Data.blacksmithRank.Value, Data.armorEquipLevel[2].Value, Data.materialGlove.Value) = (1, 17, 1_000_000);
        // Brings the stats in line with the cells written above, so that the attack read next is a
        // fair start for the comparison.
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        var attack = StatManager.Instance.Stats.AttackPower;
        Open(GameScenePopupIndex.TerritoryBlacksmithPopup, "armorTab");
        var at = game.Get<Box>("piece2/enhanceButton").ScreenCentre();
        game.Press(at);
        game.Seconds(1);
        game.Lift(at);
        // Levels 18, 19 and 20 cost 98,060 together. The million would pay for more, so it is the
        // cap that stops the held button.
        Assert.Equal((20, 1_000_000 - 27_550 - 32_500 - 38_010), (glove.Level, Data.materialGlove.Value));
        Assert.True(StatManager.Instance.Stats.AttackPower > attack);

        Assert.False(Blacksmith.TryAdvance(glove));
        // Pays exactly the price of the step, so the balance of zero below shows that it was taken
        // once.
        Rewards.Pay(new Reward(BeyondStone, glove.Step.AdvanceCost.Amount));
        game.Tap("piece2/advanceButton");
        Assert.Equal((1, 20, 40, 0m), (glove.Step.Tier, glove.Level, glove.Step.MaxLevel, Items.Amount(BeyondStone)));
    }

    /// <summary>
    /// The cape is at tier 3. With the other pieces there too the set waits for it; with the others
    /// at tier 2 it is ahead, and its badge stays off.
    /// </summary>
    [Theory, InlineData(3, true), InlineData(2, false)]
    public void A_cape_beyond_the_critical_rate_that_counts_is_advised_only_while_the_set_waits_for_it(
        int tierOfOthers,
        bool isAdvised
    )
    {
        (Data.tPlayDay.Value, Data.nowQuestNum.Value, Data.blacksmithRank.Value) = (1, 90, 1);
        foreach (var tier in Data.armorEquipTier)
            tier.Value = tierOfOthers;
        (Data.armorEquipTier[3].Value, Data.materialCape.Value) = (3, 1_000_000);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArmorChange);
        Assert.Equal(isAdvised, RedDotManager.Instance.GetNode(WorkshopBadges.KeyOf(ArmorPiece.All[3])).IsActive);
    }

    /// <summary>
    /// Only the third row announces: day 1 is the second day, quest 90 is far enough, and quest 20
    /// or any other day is not.
    /// </summary>
    [Theory, InlineData(0, 90, false), InlineData(1, 20, false), InlineData(1, 90, true), InlineData(2, 90, false)]
    public void The_second_day_announces_the_blacksmith_in_an_open_territory(int day, int quest, bool announces)
    {
        (Data.tPlayDay.Value, Data.nowQuestNum.Value, Data.blacksmithRank.Value) = (day, quest, 0);
        GlobalEventModule.EmitEvent(Every.Day);
        game.Seconds(1);
        Assert.Equal(announces, PopupManager.IsAnyOpen);
        if (!announces)
            return;
        game.Tap("shortcutButton");
        game.Seconds(1);
        Assert.Equal("TerritoryBlacksmithPopup", PopupManager.Instance.GetCurrentPopup()?.Name);
        Assert.Equal("2/2", game.Get<Label>("gauge/text").Text);
    }

    private void Open(GameScenePopupIndex popup, params string[] taps)
    {
        game.Open(popup);
        game.TapEach(taps);
    }
}
