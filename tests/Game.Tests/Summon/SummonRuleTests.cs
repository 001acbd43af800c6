/*
 * Checks the rules of summoning without its screens: chances, payment, levels and their rewards,
 * pickups, guarantees and free summons. Most tests set the player's data, call Roll and compare
 * the returned prizes with what DB_PlayerGameData holds afterwards. The constructor gives each
 * case the same start, with a full purse, the level that opens featured banners and a species for
 * the first pickup and the first reissue. Spent is measured against Purse, so it has no meaning in
 * a test that sets another amount of diamonds.
 */
using Engine;
using Xunit;
using static Game.Define.Mini_Summon_type;

namespace Game.Tests;

public sealed class SummonRuleTests : IDisposable
{
    /// <summary>
    /// Covers the largest sample here, 60,000 pickup draws at 150 diamonds or 9 million in all, and
    /// fits the int that Spent works with.
    /// </summary>
    private const int Purse = 100_000_000;
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;
    private static int Spent => Purse - (int)Items.Amount(MoneyVisualType.Diamond);

    public SummonRuleTests()
    {
        game.Seconds(1);
        Data.diamond.Value = Purse;
        Data.zirerSummonLevel.Value = FeaturedBanner.OpeningLevel;
        Settings.s_zirer_pickup_number[0] = Settings.s_zirer_reissue_number[0] = "7";
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_row_gives_each_rank_exactly_its_share_of_the_rolls()
    {
        // Banners may share a table, so each table is checked once.
        foreach (var table in SummonBanners.All.Select(banner => banner.Chances).Distinct())
        {
            for (var level = 0; level <= KindLevel.Top; level++)
            {
                // Walks through the whole range of rolls instead of sampling it. One roll is 0.01
                // percent, so the shares can be compared exactly.
                var rolls = Enumerable.Range(1, 10_000).ToLookup(roll => table.RankOf(level, roll));
                Assert.All(table.Ranks, rank => Assert.Equal(table.Percent(level, rank), rolls[rank].Count() / 100.0));
                // Catches a roll whose rank is missing from Ranks, which the comparison above
                // would not notice.
                Assert.Equal(10_000, table.Ranks.Sum(rank => rolls[rank].Count()));
            }
        }
    }

    [Fact]
    public void Every_banner_stands_at_its_id_and_has_a_sequence_of_its_own()
    {
        // The last enum value is left out; the banners must stand in the order of the others.
        Assert.Equal(Enum.GetValues<Mini_Summon_type>()[..^1], SummonBanners.All.Select(banner => banner.Id));
        Assert.Distinct(SummonBanners.All.Select(banner => banner.Seed));
    }

    /// <summary>
    /// At 300 draws tickets go first and diamonds pay the rest: Fortress with 120 tickets pays 180
    /// x 100 = 18,000. Below that, 29 tickets for 30 skills stay untouched and diamonds pay the
    /// full 3000. Companions cost 150 a draw instead of 100.
    /// </summary>
    [Theory]
    [InlineData(Weapon, 10, 10, 0, 0)]
    [InlineData(Core, 10, 4, 4, 1000)] // below 300 a summon is paid one way
    [InlineData(Mini_Summon_type.Barrier, 30, 31, 1, 0)]
    [InlineData(Fortress, 300, 120, 0, 18_000)]
    [InlineData(Normal_zirer, 300, 100, 0, 30_000)]
    [InlineData(Pick1_zirer, 300, 400, 100, 0)]
    [InlineData(Reissue_zirer1, 10, 0, 0, 1500)]
    [InlineData(Total_skill, 30, 29, 29, 3000)]
    [InlineData(T7_skill, 10, 10, 0, 0)]
    public void A_summon_takes_tickets_diamonds_or_both(Mini_Summon_type id, int times, int held, int left, int price)
    {
        var banner = SummonBanners.Of(id);
        GameManager.GrantItemByType(banner.Ticket!.Value, held, MoneyApplyMode.Add);
        Assert.Equal(times, Roll(id, times).Sum(prize => prize.Count));
        Assert.Equal((left, price), ((int)Items.Amount(banner.Ticket.Value), Spent));
        // held - left is the number of tickets used, and draws are counted by how they were paid:
        // 120 tickets in a summon of 300 leave 180 diamond draws.
        Assert.Equal(times - (held - left), banner.DiamondDraws.Value);
        Assert.All(banner.TicketDraws, total => Assert.Equal(held - left, total.Value));
    }

    [Fact]
    public void Five_tickets_of_a_job_that_pay_for_no_summon_become_ten()
    {
        (Data.skillJob1Ticket.Value, Data.skillJob2Ticket.Value, Data.skillJob6Ticket.Value) = (10, 5, 25);
        Summons.FillUpJobTickets();
        // The second call must change nothing: 5 has become 10 and 25 has become 30, and neither
        // may grow again.
        Summons.FillUpJobTickets();
        Assert.Equal(
            (10, 10, 30),
            (Data.skillJob1Ticket.Value, Data.skillJob2Ticket.Value, Data.skillJob6Ticket.Value)
        );
    }

    [Fact]
    public void A_summon_that_is_one_diamond_short_changes_nothing()
    {
        (Data.diamond.Value, Data.zirerNormalTicket.Value) = (29_999, 100);
        // 100 tickets leave 200 draws at 150 diamonds, which is 30,000. With one less, Roll
        // returns an empty list and must not touch tickets, experience or the sequence of numbers.
        Assert.Empty(Roll(Normal_zirer, 300));
        Assert.Equal(
            (100, 0, 0),
            (Data.zirerNormalTicket.Value, Data.zirerSummonExp.Value, Data.zirerSummonSeed.Count.Value)
        );
    }

    [Fact]
    public void The_cards_are_what_was_given_merged_and_best_first()
    {
        var cards = Roll(Normal_zirer, 300);
        // The stored number counts copies beyond the first, so a companion drawn three times
        // stands at 2.
        Assert.All(cards, card => Assert.Equal(card.Count - 1, Data.zirerEvolution[card.Index].Value));
        Assert.Equal(cards.OrderByDescending(card => card.Rank).ThenBy(card => card.Index), cards);
        Assert.All(Roll(Core, 300), card => Assert.Equal(card.Count - 1, Data.coreCount[card.Index].Value));

        // A skill that turns into pieces gives 10 x (rank number + 1) for each copy, so rank
        // number 2 gives 30.
        var pieces = Roll(Total_skill, 300)
            .Where(card => card.IsPieces)
            .Sum(card => card.Count * 10 * ((int)card.Rank + 1));
        // Without at least one such card the next check would only compare 0 with 0.
        Assert.InRange(pieces, 1, int.MaxValue);
        Assert.Equal(pieces, Data.skillPiece.Value);
        Assert.Equal(300, Missions.Repeat.Count((int)RepeatQuest.SummonSkill));
    }

    [Fact]
    public void A_level_gained_on_the_way_counts_from_the_next_summon_and_the_top_one_only_counts_on()
    {
        Data.weaponSummonExp.Value = 99;
        // The first draw already fills the 100 points of the level, yet all 300 are drawn with the
        // old chances, which end at rank C. What remains is 99 + 300 - 100 = 299.
        Assert.All(Roll(Weapon, 300), card => Assert.True(card.Rank <= Rank.C));
        Assert.Equal((1, 299), (Data.weaponSummonLevel.Value, Data.weaponSummonExp.Value));

        (Data.weaponSummonLevel.Value, Data.weaponSummonExp.Value) = (9, 6995);
        // No further level can be bought at the top, so the experience just adds up: 6995 + 10 =
        // 7005.
        Roll(Weapon, 10);
        Assert.Equal((9, 7005), (Data.weaponSummonLevel.Value, Data.weaponSummonExp.Value));
    }

    [Fact]
    public void Skill_banners_draw_the_skills_of_their_jobs()
    {
        Data.jobTier.Value = 2;
        // Skills 0 to 14 are in both banners, 15 to 19 belong to the first job and 20 to 24 to the
        // second. The banner of the second job therefore lacks 15 to 19.
        Assert.Equal(Enumerable.Range(0, 25), Drawn(Total_skill));
        Assert.Equal([.. Enumerable.Range(0, 15), 20, 21, 22, 23, 24], Drawn(T2_skill));

        static int[] Drawn(Mini_Summon_type id) => [.. Roll(id, 900).Select(card => card.Index).Distinct().Order()];
    }

    [Fact]
    public void The_guarantee_gives_the_missing_skill_and_its_banner_then_closes()
    {
        Data.jobTier.Value = 2;
        // Leaves 17 as the one skill of the first job that is not yet at SSS, so the guarantee has
        // a single choice.
        foreach (var skill in new[] { 15, 16, 18, 19 })
            Data.skillGrade[skill].Value = (int)Rank.SSS;
        Data.skillSummonSpecialCount[0].Value = 3;
        // The counter of 3 reaches zero at the third draw, which is index 2. It starts again at
        // 500, and the remaining seven draws bring it to 493.
        Assert.Equal(new Prize(MoneyVisualType.SkillSSS, 17), Roll(T1S_skill, 10)[2]);
        Assert.Equal(493, Data.skillSummonSpecialCount[0].Value);
        // With all five skills at SSS the banner has closed, so the same summon is refused.
        Assert.Empty(Roll(T1S_skill, 10));
        Assert.Equal(
            [Total_skill, T1_skill, T2_skill, T2S_skill],
            SummonBanners.Offered(SummonBlock.Skills).Select(b => b.Id)
        );

        Data.skillSummonSpecialCount[1].Value = 1; // the sixth guarantee finds nothing missing
        // The guarantee falls on draws 1, 501, 1001, 1501, 2001 and 2501, which is six times for
        // five skills. The last one must still give a prize, or the sum would fall short of 2600.
        Assert.Equal(2600, Roll(T2S_skill, 2600).Sum(card => card.Count));
    }

    [Fact]
    public void About_half_of_the_top_results_of_a_pickup_are_its_species()
    {
        Data.zirerSummonLevel.Value = KindLevel.Top;
        var top = Roll(Pick1_zirer, 60_000).Where(card => card.Rank == Rank.SSS).ToList();
        // Index 39 is the top companion of species 7. Top results are few even in 60,000 draws, so
        // the range around one half is wide.
        Assert.InRange(top.Single(card => card.Index == 39).Count / (double)top.Sum(card => card.Count), 0.36, 0.67);
        Assert.Equal(60_000, Data.zirerPickupCount[0].Value);
    }

    /// <summary>
    /// The last three cases each break one condition: an end in the past, level 4 instead of 5, and
    /// a text without a usable species.
    /// </summary>
    [Theory]
    [InlineData("7", "2999-01-01 00:00:00", 5, true)]
    [InlineData("7", "", 5, true)]
    [InlineData("7", "2020-01-01 00:00:00", 5, false)]
    [InlineData("7", "2999-01-01 00:00:00", 4, false)]
    [InlineData("x, 99", "2999-01-01 00:00:00", 5, false)]
    public void A_pickup_needs_a_species_time_and_the_level(string species, string end, int level, bool isOpen)
    {
        (Settings.s_zirer_pickup_number[0], Settings.s_zirer_pickup_time[0]) = (species, end);
        Data.zirerSummonLevel.Value = level;
        Assert.Equal(isOpen ? 10 : 0, Roll(Pick1_zirer, 10).Count);
        Assert.Equal(isOpen ? 1500 : 0, Spent);
    }

    [Fact]
    public void The_badge_of_a_withdrawn_pickup_goes_out()
    {
        // So many counted draws leave a reward to claim, which lights the badge.
        Data.zirerPickupCount[0].Value = 100_000;
        Settings.InitGameSettingForVisible();
        var badge = RedDotManager.Instance.GetNode(((FeaturedBanner)SummonBanners.Of(Pick1_zirer)).BadgeKey);
        Assert.True(badge.IsActive);
        Settings.s_zirer_pickup_number[0] = "";
        // Changed settings reach the badge through this call, so it has to follow the change
        // above.
        Settings.InitGameSettingForVisible();
        Assert.False(badge.IsActive);
    }

    [Fact]
    public void A_free_summon_waits_five_minutes_and_without_advertisements_takes_the_rest_of_the_day()
    {
        Data.nowQuestNum.Value = 70;
        var badge = RedDotManager.Instance.GetNode(RedDotKey.SUMMON_ZIRER_ADS);
        Assert.Equal(10, Roll(Normal_zirer, 10, isAd: true).Count);
        Assert.Equal(Time.Wall.ToUnixTimeSeconds() + 300, Data.C_adsZirerCool.Value);
        // Frames of one second each: 298 of them leave the wait of 300 running, and the three
        // further down take it past its end.
        game.Frames(298, step: 1);
        Assert.Empty(Roll(Normal_zirer, 10, isAd: true));
        Assert.False(badge.IsActive);
        game.Frames(3, step: 1);
        Assert.Equal((0, true), (Data.C_adsZirerCool.Value, badge.IsActive));

        Data.adFree.Value = 1;
        // Asks for ten but gets 20: together with the ten from before, that is the day's 30. No
        // wait is set and no diamonds are spent.
        Assert.Equal(20, Roll(Normal_zirer, 10, isAd: true).Sum(card => card.Count));
        Assert.Empty(Roll(Normal_zirer, 10, isAd: true));
        Assert.Equal((30, 0, 0), (Data.adsZirerTotalCount.Value, Data.C_adsZirerCool.Value, Spent));
    }

    [Fact]
    public void A_free_summon_does_not_wait_for_a_clock_that_was_ahead()
    {
        // A whole day ahead, far more than the five minutes that a wait can last, so it must be
        // dropped and not waited out.
        Data.C_adsZirerCool.Value = Time.Wall.ToUnixTimeSeconds() + 86_400;
        game.Seconds(2);
        Assert.Equal(10, Roll(Normal_zirer, 10, isAd: true).Count);
    }

    [Fact]
    public void The_end_of_a_hatching_is_told_once()
    {
        var told = 0;
        GlobalEventModule.AddEvent(EventProgress.Changed, () => told++, null);
        Data.eventHatchTime.Value = Time.Wall.ToUnixTimeSeconds() + 5;
        game.Seconds(3);
        Assert.Equal(0, told);
        // Goes about four seconds past the end, so that an event sent more than once would show in
        // the count.
        game.Seconds(6);
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_level_pays_the_first_star_of_the_best_rank_that_it_can_draw()
    {
        foreach (var banner in new[] { Weapon, Core, Mini_Summon_type.Barrier, Fortress }.Select(SummonBanners.Of))
        {
            foreach (var row in banner.Levels!.Rows.Where(row => !row.IsCount))
            {
                // The ranks run from worst to best, so the last one with a chance above zero is
                // the best that this level can draw.
                var best = banner.Chances.Ranks.Last(rank => banner.Chances.Percent(row.Goal, rank) > 0);
                // Gear has four indexes to a rank, so rank number 3 starts at 12 with its first
                // star.
                Assert.Equal(4 * (int)best, RandomRewards.Draw(row.Type)!.Value.Index);
            }
        }
    }

    [Fact]
    public void Rewards_are_paid_in_order_and_once_but_the_last_row_repeats()
    {
        var levels = SummonBanners.Of(Weapon).Levels!;
        Data.weaponSummonLevel.Value = 2;
        // Row 1 pays nothing before row 0, row 0 pays once, then row 1 pays, and row 2 is out of
        // reach at level 2.
        Assert.Equal([0, 1, 0, 1, 0], new[] { 1, 0, 0, 1, 2 }.Select(row => levels.Claim(row).Count));

        (Data.weaponSummonLevel.Value, Data.weaponSummonExp.Value) = (9, 15_000);
        Assert.All(Enumerable.Range(2, 7), row => Assert.Single(levels.Claim(row)));
        // Each claim of the last row uses up 7000 experience: 15,000 pays twice and leaves 1000,
        // too little for a third.
        Assert.Equal([1, 1, 0], new[] { 9, 9, 9 }.Select(row => levels.Claim(row).Count));
        Assert.Equal(1000, Data.weaponSummonExp.Value);
    }

    /// <summary>
    /// Progress is shown against the next goal: 1999 draws stand at 1999 of 2000, and one more
    /// raises the level and the goal to 3000. Past the last goal it stays at 20,000 of 20,000,
    /// however many draws there are.
    /// </summary>
    [Theory]
    [InlineData(1999, 1, 1999, 2000, false)]
    [InlineData(2000, 2, 2000, 3000, true)]
    [InlineData(25_000, 8, 20_000, 20_000, true)]
    public void A_pickup_has_a_level_of_its_own_that_pays_its_species(
        int draws,
        int level,
        long have,
        int need,
        bool pays
    )
    {
        Data.zirerPickupCount[0].Value = draws;
        var own = ((FeaturedBanner)SummonBanners.Of(Pick1_zirer)).OwnLevel;
        Assert.Equal((level, (have, need)), (own.ShownLevel, own.Progress));
        // Row 0 asks for 2000 draws and pays companion 39; with 1999 the claim gives nothing.
        own.Claim(0);
        Assert.Equal(pays, Data.IsHaveZirer(39));
    }

    /// <summary>
    /// Calls Summons directly, without a popup or a question. An empty list means that the summon
    /// was refused.
    /// </summary>
    private static List<Prize> Roll(Mini_Summon_type id, int times, bool isAd = false) =>
        Summons.Instance.Roll(new(SummonBanners.Of(id), times, isAd));
}
