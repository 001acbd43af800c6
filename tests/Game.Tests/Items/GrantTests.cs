/*
 * Checks the bookkeeping of items: balances, running totals, index checks, boxes, purchases and
 * step claims. xUnit builds a new GrantTests for each test case, so the constructor starts a
 * TestGame of its own and Dispose ends it. Most tests act through GameManager, Rewards or Purchase
 * and then read the cells of data directly, which shows a wrong total even where the balance looks
 * right. Tests that need a starting state write it into the same cells first.
 */
using Engine;
using Xunit;
using static Game.Define.MoneyVisualType;
using static Game.MoneyApplyMode;

namespace Game.Tests;

public sealed class GrantTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly DB_PlayerGameData data;

    public GrantTests()
    {
        // App is read only for its effect and must come before Ins, since the tests read and write
        // the cells of the instance taken here.
        _ = game.App;
        data = DB_PlayerGameData.Ins;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Amounts are double because an attribute can't hold a decimal. Diamond stops at int.MaxValue,
    /// so 3e9 is refused, while HeroStone goes on to 2147483648 and refuses 1e19, which is beyond a
    /// long. StatPoint holds whole numbers: 7 plus 2.5 ends at 10. Adding -5 to it reports success
    /// yet leaves 7, and GoldenJewel likewise accepts 5 and stays at 0, so true does not prove that
    /// the balance moved.
    /// </summary>
    [Theory]
    [InlineData(Gold, 7, Subtract, 10, false, 7)]
    [InlineData(Gold, 7, Subtract, 7, true, 0)]
    [InlineData(Gold, 7, Add, 2.5, true, 9.5)]
    [InlineData(StatPoint, 7, Add, 2.5, true, 10)]
    [InlineData(StatPoint, 7, Add, -5, true, 7)]
    [InlineData(Diamond, int.MaxValue, Add, 1, false, int.MaxValue)]
    [InlineData(Diamond, 7, Set, 3e9, false, 7)]
    [InlineData(HeroStone, int.MaxValue, Add, 1, true, 2147483648)]
    [InlineData(HeroStone, 7, Add, 1e19, false, 7)]
    [InlineData(GoldenJewel, 0, Add, 5, true, 0)]
    public void A_grant_is_carried_out_whole_or_not_at_all(
        MoneyVisualType type,
        double held,
        MoneyApplyMode mode,
        double amount,
        bool isDone,
        double after
    )
    {
        GameManager.GrantItemByType(type, (decimal)held, Set);
        Assert.Equal(isDone, GameManager.GrantItemByType(type, (decimal)amount, mode));
        Assert.Equal((decimal)after, Items.Amount(type));
    }

    [Fact]
    public void No_two_items_share_a_cell_except_graded_stones()
    {
        // The pattern also drops types for which Items.Of gives null. The two D stones have a
        // worth of 1 as well, so they have to be taken out by name.
        var plain = Enum.GetValues<MoneyVisualType>()
            .Where(type => Items.Of(type) is { Worth: 1 })
            .Except([AlchemyStoneGray_D, BreakthroughStoneGray_D])
            .ToArray();
        // All cells are written before any is read: if two types shared one, the later write would
        // replace the earlier number and the check below would fail. The + 1 keeps the enum value
        // 0 from matching an untouched cell.
        foreach (var type in plain)
            Items.Of(type)!.TryApply((int)type + 1, Set);
        Assert.All(plain, type => Assert.Equal((int)type + 1, Items.Amount(type)));
    }

    /// <summary>
    /// Grades of a stone share one cell, counted in D stones: D is 1, C 5, B 25, A 125, up to SSS
    /// at 5^6 = 15,625. Three B stones make 75, too few to take away one A.
    /// </summary>
    [Fact]
    public void Graded_stones_count_in_powers_of_five()
    {
        GameManager.GrantItemByType(AlchemyStoneBlue_B, 3, Add);
        GameManager.GrantItemByType(BreakthroughStoneRed_SSS, 1, Add);
        Assert.False(GameManager.GrantItemByType(AlchemyStonePurple_A, 1, Subtract));
        Assert.Equal((75, 15_625), (data.castleStone.Value, data.beyondStone.Value));
    }

    /// <summary>
    /// Balance and total treat a fraction differently: 2.5 weapon tickets put 3 in the balance but
    /// 2 in the total. Spending 2 skill tickets raises the spend count and leaves the 5 gained
    /// alone. Mileage of 2950 plus 100 stops at 3000, while vipPntAcc takes the full 100.
    /// </summary>
    [Fact]
    public void Tickets_and_mileage_keep_their_totals()
    {
        GameManager.GrantItemByType(WeaponSummonTicket, 2.5m, Add);
        GameManager.GrantItemByType(SkillSummonTicket3_Sniper, 5, Add);
        GameManager.GrantItemByType(SkillSummonTicket3_Sniper, 2, Subtract);
        data.cumulativePayMileageCount.Value = 2950;
        GameManager.GrantItemByType(Mileage, 100, Add);

        Assert.Equal((3, 2L), (data.weaponTicket.Value, data.weaponTicketAccCount.Value));
        Assert.Equal((5L, 2L), (data.skillTicketAccCount[2].Value, data.skillTicketSpendCount[2].Value));
        Assert.Equal((100, 3000), (data.vipPntAcc.Value, data.cumulativePayMileageCount.Value));
    }

    /// <summary>
    /// A fixed seed repeats the same sequence, so a failure can be replayed. Adding or reordering a
    /// draw changes the steps that follow it.
    /// </summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Ledgers_add_up_after_any_sequence(int seed)
    {
        var random = new Random(seed);
        // Diamond stands twice to be drawn in a third of the steps, as it is the item with totals
        // for each source.
        MoneyVisualType[] types = [Diamond, Diamond, Gold, MinePass, MoneyVisualType.Dice, Mileage];
        for (var step = 0; step < 2000; step++)
        {
            var type = random.GetItems(types, 1)[0];
            // One draw in twenty is so large that two of them added would overflow a decimal. The
            // others run from -10 to 199.5 in halves, so negative and fractional amounts occur
            // too.
            var amount = random.Next(20) == 0 ? 5e28m : random.Next(-20, 400) / 2m;
            if (type == Gold)
                amount = Math.Min(amount, 1e12m);
            // The cast accepts any number, so the bounds 10 here and 21 below have to be kept in
            // step with the two enums.
            var cost = new Cost(type, amount, (DiaSpendSource)random.Next(10));
            // The result is dropped because a refused step counts as well: the ledger has to
            // balance whether or not the step was carried out.
            _ = random.Next(5) switch
            {
                0 => Rewards.Pay(new Reward(type, amount), (DiaGainSource)random.Next(21)).Count > 0,
                1 => GameManager.GrantItemByType(type, amount, Add),
                2 => cost.Pay(),
                3 => cost.Refund(),
                _ => GameManager.ForceDeductByMail(type, amount),
            };
            var item = Items.Of(type)!;
            Assert.Equal(item.Amount, item.Gained!.Value - item.Spent!.Value);
        }
        // The source totals are compared once at the end. They add up only if each diamond gained
        // or spent was booked under exactly one source.
        Assert.Equal(data.allDiamond.Value, Enum.GetValues<DiaGainSource>().Sum(s => Ledgers.Ins.GainedFrom(s).Value));
        Assert.Equal(data.diaDec.Value, Enum.GetValues<DiaSpendSource>().Sum(s => Ledgers.Ins.SpentOn(s).Value));
    }

    /// <summary>
    /// Gacha took only 100, so a refund of 300 clears that sink, lowers diaDec from 1000 to 900 and
    /// books the other 200 under diaAccEtc. The balance still equals gains less spending: 1200 -
    /// 900 = 300.
    /// </summary>
    [Fact]
    public void A_refund_takes_back_its_sink_and_books_the_rest_as_a_gain()
    {
        GameManager.GrantDiamond(1000, DiaGainSource.Mail);
        GameManager.SpendDiamond(100, DiaSpendSource.Gacha);
        GameManager.SpendDiamond(900, DiaSpendSource.Shop);
        GameManager.RefundDiamondSpend(300, DiaSpendSource.Gacha);
        Assert.Equal((300, 900L, 0), (data.diamond.Value, data.diaDec.Value, data.diaDecGacha.Value));
        Assert.Equal((1200L, 1000, 200), (data.allDiamond.Value, data.diaAccMail.Value, data.diaAccEtc.Value));
    }

    /// <summary>
    /// The balance goes 25, 20, -30. The deduction by mail is booked in diaDecEtc, but the
    /// DiamondsSpent handler hears only of the 5 paid in the shop.
    /// </summary>
    [Fact]
    public void Only_mail_leaves_a_negative_balance_and_only_spending_counts_for_missions()
    {
        var reported = 0;
        Ledgers.Ins.DiamondsSpent.Add(count => reported += count);
        GameManager.GrantDiamond(25, DiaGainSource.Stage);
        Assert.True(GameManager.SpendDiamond(5, DiaSpendSource.Shop));
        Assert.True(GameManager.ForceDeductByMail(Diamond, 50));
        Assert.False(GameManager.SpendDiamond(1, DiaSpendSource.Shop));
        Assert.Equal((-30, 50, 5), (data.diamond.Value, data.diaDecEtc.Value, reported));
    }

    /// <summary>
    /// Missing parts are worked out from what the save does hold: 10,000 diamonds less 9000 from
    /// mail leaves 1000 for diaAccEtc, 5 mine entries plus the new pass make 6 gained, and 10 front
    /// keys less 2 entries leave 8. No front key is granted here, so the repair reaches further
    /// than the items being changed.
    /// </summary>
    [Fact]
    public void Totals_of_an_older_save_are_repaired_at_the_first_change()
    {
        data.allDiamond.Value = 10_000;
        data.diaAccMail.Value = 9000;
        data.mineEnter.Value = 5;
        data.frontEnter.Value = 2;
        data.keyFrontAcc.Value = 10;
        GameManager.GrantDiamond(1, DiaGainSource.Ads);
        GameManager.GrantItemByType(MinePass, 1, Add);
        Assert.Equal((1000, 6, 8), (data.diaAccEtc.Value, data.keyMineAcc.Value, data.keyFrontDec.Value));
    }

    /// <summary>
    /// A copy beyond what the remaining levels need turns into pieces, 10 for a D and 30 for a B.
    /// At level 10 a B skill keeps 12 copies, so of 10 + 5 three are turned into 90 pieces. Level
    /// and count of -1 mean not owned: the first copy brings both to 0 and yields no pieces.
    /// </summary>
    [Theory]
    [InlineData(SkillD, 5, 0, 3, 0, 30)]
    [InlineData(SkillB, 10, 10, 5, 12, 90)]
    [InlineData(SkillB, 13, 9, 2, 9, 60)]
    [InlineData(SkillSSS, -1, -1, 1, 0, 0)]
    public void Skill_copies_that_cannot_be_used_become_pieces(
        MoneyVisualType type,
        int level,
        int held,
        int given,
        int heldAfter,
        long pieces
    )
    {
        var copies = data.SkillCount(type - SkillD)![7];
        data.skillLevel[7].Value = level;
        copies.Value = held;
        Assert.True(GameManager.GrantItemByType(type, given, 7));
        Assert.Equal((heldAfter, pieces), (copies.Value, data.skillPiece.Value));
        Assert.Equal(Math.Max(level, 0), data.skillLevel[7].Value);
    }

    [Fact]
    public void The_first_bow_gets_a_level_and_the_first_fortress_its_skin()
    {
        // Bows of all kinds share weaponCount, 30 cells to a kind, so Long_bow 4 lies at 34. The
        // first copy unlocks the bow and leaves its count at 0, whereas both fortresses are
        // counted.
        Rewards.Pay([new(Long_bow, 1, 4), new(Fortress, 2, 26)]);
        Assert.Equal((0, 0), (data.weaponCount[34].Value, data.weaponLong_level[4].Value));
        Assert.Equal((2, 1), (data.fortressCount[26].Value, data.castleSkinHave[8].Value));
    }

    /// <summary>
    /// Pay has to answer a bad index with an empty list and not throw. ProfileFrame refuses even 0.
    /// </summary>
    [Theory]
    [InlineData(Short_bow, 30), InlineData(Core, -1), InlineData(SkillA, 50), InlineData(Zirer, 180)]
    [InlineData(CastleSkin, 12), InlineData(PlayerCostume, 15), InlineData(ProfileFrame, 0)]
    public void An_index_outside_its_table_is_refused(MoneyVisualType type, int index)
    {
        game.Expect("There is no");
        Assert.Empty(Rewards.Pay(new Reward(type, 1, index)));
    }

    /// <summary>
    /// With 200 draws both ends of a range are very likely to turn up. The smallest and largest
    /// kind are found by enum order, so moving the bow types in the enum would upset these rows.
    /// </summary>
    [Theory]
    [InlineData(C_RandomWeapon, Short_bow, Short_bow, 4, 4)]
    [InlineData(A_Star4RandomWeapon, Short_bow, Magic_bow, 15, 15)]
    [InlineData(SS_RandomFortress, Fortress, Fortress, 20, 20)]
    [InlineData(SS_RandomWeapon_Mile, Short_bow, Magic_bow, 20, 23)]
    [InlineData(SS_RandomCore_Mile, Core, Core, 20, 23)]
    [InlineData(SS_RandomSkill_Mile, SkillSS, SkillSS, 0, 14)]
    public void Boxes_hold_their_whole_range_and_no_more(
        MoneyVisualType box,
        MoneyVisualType firstKind,
        MoneyVisualType lastKind,
        int first,
        int last
    )
    {
        var given = Rewards.Pay(new Reward(box, 200));
        Assert.Equal(200, given.Count);
        Assert.Equal((firstKind, lastKind), (given.Min(item => item.Type), given.Max(item => item.Type)));
        Assert.Equal((first, last), (given.Min(item => item.Index), given.Max(item => item.Index)));
    }

    [Fact]
    public void A_companion_box_gives_a_companion_of_its_rank()
    {
        var given = Assert.Single(Rewards.Pay(new Reward(SS_RandomZirer, 1)));
        Assert.Equal(ZirerRank.SS, ZirerDatabase.GetZirerRank(given.Index));
        Assert.True(data.IsHaveZirer(given.Index));
    }

    /// <summary>
    /// The amounts 5 and 1 are not multiplied in: two grants give 55 full days plus the 600 seconds
    /// left of today.
    /// </summary>
    [Fact]
    public void A_subscription_is_extended_once_for_each_grant()
    {
        const int day = 86_400;
        QVTime.Ins.restDay_ServerSec = 600;
        GameManager.GrantItemByType(MonthDia, 5, Add);
        GameManager.GrantItemByType(MonthDia, 1, Add);
        Assert.Equal(
            600 + 55 * day,
            QVTime.Ins.GetRestOfTimeSec_ToEnd(data.diamondMonthlySubscriptionExpireTime.Value)
        );
    }

    /// <summary>
    /// With 250 held, a price of 100 and a limit of 3, two cost 200 and leave 50. Four are both too
    /// many and too dear, and SoldOut shows that the limit is checked first. GoldenJewel can be put
    /// in its cell by TryApply, but even 250 of it do not pay a price.
    /// </summary>
    [Theory]
    [InlineData(Diamond, Gold, 2, PurchaseOutcome.Bought, 50, 2)]
    [InlineData(Diamond, Gold, 3, PurchaseOutcome.TooPoor, 250, 0)]
    [InlineData(Diamond, Gold, 4, PurchaseOutcome.SoldOut, 250, 0)]
    [InlineData(Diamond, Gold, -1, PurchaseOutcome.Refused, 250, 0)]
    [InlineData(Diamond, Null, 1, PurchaseOutcome.Refused, 250, 0)]
    [InlineData(GoldenJewel, Gold, 1, PurchaseOutcome.TooPoor, 250, 0)]
    public void A_purchase_changes_price_goods_and_count_together(
        MoneyVisualType currency,
        MoneyVisualType item,
        int count,
        PurchaseOutcome outcome,
        int left,
        int bought
    )
    {
        Items.Of(currency)!.TryApply(250, Add);
        var counter = new DB_PrefInt("bought");
        var goods = new Goods(new Cost(currency, 100), new Reward(item, 7), counter, Limit: 3);
        Assert.Equal(outcome, Purchase.Buy(goods, count).Outcome);
        Assert.Equal((left, bought * 7m, bought), ((int)Items.Amount(currency), data.gold.Value, counter.Value));
    }

    /// <summary>
    /// Steps 1 and 2 pay 10 + 20. Going back to 1 pays nothing, and going on to 3 adds only 30,
    /// which makes 60.
    /// </summary>
    [Fact]
    public void Each_step_is_paid_once()
    {
        var claims = new StepClaims(new DB_PrefInt("claimed"), step => [new(Diamond, step * 10)], DiaGainSource.Pass);
        claims.ClaimUpTo(2);
        Assert.Empty(claims.ClaimUpTo(1));
        claims.ClaimUpTo(3);
        Assert.Equal((60, true, false), (data.diaAccPass.Value, claims.IsClaimed(3), claims.IsClaimed(4)));
    }

    /// <summary>
    /// Entries that are no number are skipped and blanks are trimmed, so 12 comes first. A featured
    /// value of -1 is only the default given to FirstOrDefault, whereas GetPickUpTimes itself
    /// returns -1 for an end it can't read.
    /// </summary>
    [Theory]
    [InlineData("x, 12 ,7", "2026-01-05 13:00:00", 12, 3600)]
    [InlineData("", "soon", -1, -1)]
    public void Pickup_banners_are_read_from_the_settings(string numbers, string end, int featured, double seconds)
    {
        QVGameSetting.Ins.s_zirer_pickup_number[9] = numbers;
        QVGameSetting.Ins.s_zirer_pickup_time[9] = end;
        Assert.Equal(featured, PickupBanners.GetPickUpInts(0, 9).FirstOrDefault(-1));
        Assert.Equal(seconds, PickupBanners.GetPickUpTimes(9), tolerance: 1);
    }
}
