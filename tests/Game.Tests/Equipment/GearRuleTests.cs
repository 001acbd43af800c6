/*
 * Checks the rules of gear without opening the popup: prices and caps of levels, merging and
 * engraving, the choice of the best item, the badges that suggest a change, and what gear adds to
 * the stats. xUnit builds a new instance for each case, so each has its own TestGame, which
 * Dispose closes. Tests mostly set items up with Own, adjust levels or potential lines, equip
 * through Bows or CastleParts, and read the result from Data, the stat manager or the red dots,
 * which need some frames to follow.
 */
using Engine;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests.Equipment;

public sealed class GearRuleTests : IDisposable
{
    private readonly TestGame game = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static IReadOnlyList<Gear> Short => GearSeries.Bows[0].All;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The level is the one to be reached, so the first step of the first bow costs 12. Stones are
    /// long because later prices go far beyond int, such as 56,067,200,000 for item 23 at level 80.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 12), InlineData(3, 10, 1200), InlineData(5, 20, 36_000), InlineData(10, 30, 1_089_000)]
    [InlineData(12, 1, 430_473), InlineData(15, 40, 35_496_000), InlineData(16, 1, 10_001_300)]
    [InlineData(23, 80, 56_067_200_000), InlineData(24, 30, 360_015_300_000), InlineData(25, 31, 404_009_700_000)]
    [
        InlineData(26, 100, 22_634_520_000_000),
        InlineData(27, 1, 300_000_100_000),
        InlineData(29, 100, 30_000_400_000_000)
    ]
    public void A_level_has_its_price(int number, int level, long stones) =>
        Assert.Equal(stones, GearEnhancement.CalEnhanceCost(Short[number], level));

    /// <summary>
    /// Going from level 9 to 10 costs exactly 300, so 299 buys nothing and stays whole. Level 10 is
    /// the cap of the first bow, where 999 stones are left alone, and an item at -1 is not owned
    /// and cannot rise.
    /// </summary>
    [
        Theory,
        InlineData(9, 300, 10, 0),
        InlineData(9, 299, 9, 299),
        InlineData(10, 999, 10, 999),
        InlineData(-1, 99, -1, 99)
    ]
    public void Enhancing_needs_the_item_the_stones_and_room_below_the_cap(int level, int stones, int after, int left)
    {
        (Short[0].Level.Value, Data.enchantStone.Value) = (level, stones);
        GearEnhancement.Enhance(Short[0]);
        Assert.Equal((after, left), (Short[0].Level.Value, Data.enchantStone.Value));
    }

    /// <summary>
    /// The 27 copies give five of the next bow and leave 2. That bow then has 8, gives one and
    /// leaves 3, and Short[2] goes from -1 to 0, owned without a spare copy. Short[4] keeps its 50
    /// because it is not engraved. With nothing left to merge, the second call returns null.
    /// </summary>
    [Fact]
    public void Merge_all_cascades_through_engraved_items_only()
    {
        Own(Short[0], 27, engraved: true);
        Own(Short[1], 3, engraved: true);
        Own(Short[4], 50);
        var shown = GearMerging.MergeAll(GearSeries.Bows[0]);
        Assert.Equal([2, 3, 0, -1, 50, -1], Short.Take(6).Select(bow => bow.Count.Value));
        Assert.True(Short[2].IsOwned);
        Assert.Equal([new(Short_bow, 3, 1), new(SubArrowCost, 60)], shown);
        Assert.Equal(60, Items.Amount(SubArrowCost));
        Assert.Null(GearMerging.MergeAll(GearSeries.Bows[0]));
    }

    /// <summary>
    /// An item without an engraving keeps at least five copies back. The 5000 engraved copies
    /// become 1000 of item 20, which counts 999 because the first one only makes it owned. Of
    /// those, 990 merge and 9 stay, since five more would leave too few. The next two items go from
    /// 197 and 37 down to 7 each, and item 23 ends at exactly 5, so it gives nothing.
    /// </summary>
    [Fact]
    public void Merging_up_to_a_top_item_leaves_copies_for_engravings_and_stops_before_the_soul_stone_merge()
    {
        var fortresses = GearSeries.Parts[2].All;
        Own(fortresses[19], 5000, engraved: true);
        Own(fortresses[24], 5);
        GearMerging.MergeUpTo(fortresses[26]);
        Assert.Equal([0, 9, 7, 7, 5, 5, -1], fortresses.Skip(19).Take(7).Select(part => part.Count.Value));
        Assert.Equal(1, Data.castleSkinHave[5].Value);
    }

    /// <summary>
    /// Plays 400 random steps on one series and compares its total worth after each. The fixed
    /// seeds make a failure repeatable and also choose between a bow series and a castle part
    /// series.
    /// </summary>
    [Theory, InlineData(0), InlineData(3)]
    public void Any_sequence_of_merges_and_engravings_conserves_copies(int seed)
    {
        var series = seed == 0 ? GearSeries.Bows[1] : GearSeries.Parts[1];
        var random = new Random(seed);
        foreach (var gear in series.All.Take(20))
            Own(gear, gear.Number == 0 ? 1_000_000 : random.Next(40));
        // Worth folds from the top item down, multiplying by five at each step, so the first item
        // weighs 1, the next 5, then 25. The 1 added to the count makes an item at -1, which is
        // not owned, worth nothing. Int128 has room for weights such as 5 to the power of 28,
        // which long has not.
        var before = Worth();

        for (var step = 0; step < 400; step++)
        {
            var gear = series.All[random.Next(series.All.Count)];
            // One step in eight merges all, one merges up to the item, three merge one item and
            // three engrave. The cast to object gives the arms a common type.
            _ = random.Next(8) switch
            {
                0 => GearMerging.MergeAll(series),
                1 => GearMerging.MergeUpTo(gear),
                < 5 => GearMerging.MergeOne(gear),
                _ => (object)GearMerging.Engrave(gear),
            };
            Assert.Equal(before, Worth());
            Assert.All(series.All, each => Assert.Equal(each.IsOwned, each.Count.Value >= 0));
        }
        // Shows that the steps did real work: the first million copies were merged away and
        // something was engraved, so the worth did not stay equal merely because nothing happened.
        Assert.True(series.All[0].SpareCopies < 5 && series.All.Any(gear => gear.IsEngraved));

        // In copies of the first item: each item is worth five of the one before, and an engraving five of its own.
        Int128 Worth() =>
            series
                .All.Reverse()
                .Aggregate(Int128.Zero, (sum, each) => sum * 5 + each.Count.Value + 1 + 5 * each.Carving.Value);
    }

    /// <summary>
    /// Either both prices are there and both are used up, or nothing is taken. A merge makes
    /// exactly one of items 24 to 26 owned, and the test leaves open which.
    /// </summary>
    [Theory, InlineData(4, 10, false), InlineData(5, 9, false), InlineData(5, 10, true)]
    public void The_top_merge_takes_five_copies_and_ten_soul_stones(int copies, int stones, bool merges)
    {
        Own(Short[23], copies);
        Data.soulStone[0].Value = stones;
        Assert.Equal(merges, GearMerging.MergeToTop(GearSeries.Bows[0]) != null);
        Assert.Equal(merges ? (0, 0) : (copies, stones), (Short[23].Count.Value, Data.soulStone[0].Value));
        Assert.Equal(merges ? 1 : 0, Short.Skip(24).Take(3).Count(bow => bow.IsOwned));
    }

    /// <summary>
    /// The found bow is a long bow at level 0, the worn one a short bow at the given level: a short
    /// bow 20 at level 80 still beats a long bow 21. The badge must be lit exactly when the worn
    /// bow is not the best, and it is read before AutoEquip changes that.
    /// </summary>
    [
        Theory,
        InlineData(0, 11, 0, 16, Weapon_type.Long_bow),
        InlineData(0, 7, 20, 10, Weapon_type.Long_bow), // 68 % against 65 %, but 70 attack less
        InlineData(5000, 11, 30, 12, Weapon_type.Short_bow), // 166 % against 148 %
        InlineData(5000, 20, 80, 21, Weapon_type.Short_bow),
        InlineData(5000, 20, 0, 20, Weapon_type.Short_bow) // an equal one changes nothing
    ]
    public void The_best_bow_is_the_one_that_gives_the_most_attack_now(
        int training,
        int worn,
        int level,
        int found,
        Weapon_type best
    )
    {
        Data.goldAtk.Value = training;
        Own(Short[worn], 0);
        Own(GearSeries.Bows[1].All[found], 0);
        (Short[worn].Level.Value, Data.enchantStone.Value) = (level, 50_100);
        Bows.WeaponEquip((WeaponItemData)Short[worn]);
        game.Frames(2);
        Assert.Equal(
            best != Weapon_type.Short_bow,
            RedDotManager.Instance.GetNode(RedDotKey.EQUIP_WEAPON_BETTER).IsActive
        );
        Bows.AutoEquip();
        Assert.Equal(best, Data.GetWeaponType());
    }

    [
        Theory,
        InlineData(0, 8, 1, 11, 11), // 211 % against 193 %, but 1500 durability less
        InlineData(0, 11, 5, 8, 11),
        InlineData(50_000, 15, 40, 16, 15)
    ]
    public void The_best_core_is_the_one_that_gives_the_most_durability_now(
        int training,
        int worn,
        int level,
        int found,
        int best
    )
    {
        // Quest number 27 opens the cores; below it AutoEquip would leave them out.
        var cores = GearSeries.Parts[0];
        (Data.goldHp.Value, Data.nowQuestNum.Value) = (training, 27);
        Own(cores.All[worn], 0);
        Own(cores.All[found], 0);
        cores.All[worn].Level.Value = level;
        CastleParts.CoreEquip((PartsData)cores.All[worn]);
        CastleParts.AutoEquip();
        Assert.Equal(best, Data.core.Value);
    }

    [Fact]
    public void A_bow_of_a_higher_grade_calls_for_levels_in_place_of_the_worn_one_until_it_is_the_best()
    {
        Data.goldAtk.Value = 50_000;
        Own(Short[12], 0);
        Own(Short[16], 0);
        (Short[12].Level.Value, Data.enchantStone.Value) = (38, 1e9m);
        Bows.WeaponEquip((WeaponItemData)Short[12]);
        Assert.Equal((Short[12], false), (Bows.Best, GearBadges.SuggestsEnhance(Short[12])));
        // Stones are plentiful, so the loop ends when the badge sees no more reason to show, and
        // by then the bow must be the best.
        while (GearBadges.SuggestsEnhance(Short[16]))
            GearEnhancement.Enhance(Short[16]);
        Assert.Equal(Short[16], Bows.Best);
    }

    [Fact]
    public void A_castle_part_that_only_lacks_potentials_stops_calling_for_levels()
    {
        var cores = GearSeries.Parts[0];
        Data.goldAtk.Value = 50_000;
        Own(cores.All[16], 0);
        Own(cores.All[20], 0);
        (cores.All[16].Level.Value, Data.enchantStone.Value) = (60, 1e15m);
        var line = cores.All[16].PotentialLines[0];
        (line.Type.Value, line.Value.Value) = ((int)AbilityType.CriticalD, 50);
        CastleParts.CoreEquip((PartsData)cores.All[16]);
        // After the loop core 20 could still rise, yet the worn core stays the best. So the badge
        // went out because levels alone do not make up for the potential line, and not because
        // levelling had become impossible.
        while (GearBadges.SuggestsEnhance(cores.All[20]))
            GearEnhancement.Enhance(cores.All[20]);
        Assert.Equal((cores.All[16], true), (cores.Best, GearEnhancement.CanRise(cores.All[20])));
    }

    [Fact]
    public void What_helps_most_against_bosses_stays_on_until_the_next_makes_up_for_it()
    {
        var cores = GearSeries.Parts[0];
        Data.goldAtk.Value = Data.goldHp.Value = Data.goldDef.Value = 1_000_000;
        Own(Short[20], 0);
        Own(Short[24], 0);
        Own(cores.All[20], 0);
        Own(cores.All[24], 0);
        (Short[20].Level.Value, cores.All[20].Level.Value, Data.enchantStone.Value) = (70, 60, 1e15m);
        foreach (var line in Short[20].PotentialLines.Concat(cores.All[20].PotentialLines))
            (line.Type.Value, line.Value.Value) = ((int)AbilityType.BossMonsterD, 50);
        Bows.WeaponEquip((WeaponItemData)Short[20]);
        CastleParts.CoreEquip((PartsData)cores.All[20]);
        Assert.Equal((Short[20], cores.All[20]), (Bows.Best, cores.Best));
        Assert.Equal((true, false), (GearBadges.SuggestsEnhance(Short[24]), GearBadges.SuggestsEnhance(cores.All[24])));
    }

    /// <summary>
    /// Wears random owned gear in 300 random states and lets AutoEquip choose. That no gear
    /// suggests itself afterwards stands for the second press: nothing better is left to put on.
    /// Stones grow by a million each round, so different amounts in hand are tried too.
    /// </summary>
    [Fact]
    public void Equipping_the_best_never_lowers_battle_power_and_a_second_press_changes_nothing()
    {
        var random = new Random(1);
        (Data.nowQuestNum.Value, Data.castleLevel.Value) = (27, 8);
        for (var state = 0; state < 300; state++)
        {
            Data.goldAtk.Value = Data.goldHp.Value = random.Next(20_000);
            foreach (var gear in ArrowData.AllGear)
                Randomize(gear);
            Bows.WeaponEquip((WeaponItemData)random.GetItems(Owned(GearSeries.Bows[random.Next(3)]), 1)[0]);
            foreach (var series in GearSeries.Parts)
                CastleParts.CoreEquip((PartsData)random.GetItems(Owned(series), 1)[0]);

            var before = StatManager.Instance.CalPowerPoint();
            Data.enchantStone.Value += 1_000_000;
            Bows.AutoEquip();
            Assert.DoesNotContain(GearSeries.Bows.SelectMany(series => series.All), GearBadges.SuggestsEquip);
            CastleParts.AutoEquip();
            Assert.DoesNotContain(GearSeries.Parts.SelectMany(series => series.All), GearBadges.SuggestsEquip);
            Assert.InRange(StatManager.Instance.CalPowerPoint(), before, double.MaxValue);
        }

        // Item 0 is owned in each state, so Owned never hands GetItems an empty list; the others
        // are owned one time in three. The first factor makes the level 0 half of the time, and
        // the + 1 lets it reach the cap, because random.Next leaves out its upper bound.
        void Randomize(Gear gear)
        {
            var isOwned = gear.Number == 0 || random.Next(3) == 0;
            var level = random.Next(2) * random.Next(GearEnhancement.MaxLevel(gear) + 1);
            (gear.Count.Value, gear.Level.Value) = isOwned ? (0, level) : (-1, -1);
            foreach (var line in gear.PotentialLines)
                (line.Type.Value, line.Value.Value) = (random.Next(-1, (int)AbilityType.Null), random.Next(50));
        }

        static Gear[] Owned(GearSeries series) => [.. series.All.Where(gear => gear.IsOwned)];
    }

    /// <summary>
    /// Quest 27 opens the core, and castle level 8 opens the rampart on top of that. At quest 26
    /// both stay at -1 in spite of the higher castle.
    /// </summary>
    [Theory, InlineData(26, 8, -1, -1), InlineData(27, 7, 6, -1), InlineData(27, 8, 6, 6)]
    public void Auto_equip_leaves_out_parts_that_are_not_open(int quest, int castleLevel, int core, int rampart)
    {
        (Data.nowQuestNum.Value, Data.castleLevel.Value) = (quest, castleLevel);
        Own(GearSeries.Parts[0].All[6], 0);
        Own(GearSeries.Parts[1].All[6], 0);
        CastleParts.AutoEquip();
        Assert.Equal((core, rampart, -1), (Data.core.Value, Data.rampart.Value, Data.fortress.Value));
    }

    [Fact]
    public void Gear_and_engravings_reach_the_stats_and_weak_gear_has_no_potential()
    {
        var core = ArrowData.CastlePart(Parts_type.Core, 4)!;
        Own(Short[0], 0, engraved: true); // attack +3 %
        Own(Short[4], 0);
        Own(Short[16], 0);
        Own(core, 0);
        Short[4].Level.Value = core.Level.Value = 10;
        // The line is on Short[16], which is owned but not yet worn. Its 7 is missing from the
        // first attack speed, 20, and appears in the second, 37, once that bow is equipped.
        var line = Short[16].PotentialLines[0];
        (line.Type.Value, line.Value.Value) = ((int)AbilityType.AttackSpeed, 7);

        Bows.WeaponEquip((WeaponItemData)Short[4]);
        CastleParts.CoreEquip(core);
        var stats = StatManager.Instance.Stats;
        var attack = stats.GetStat<MainStat>(StatString.AttackPower);
        var health = stats.GetStat<MainStat>(StatString.MaxHp);
        Assert.Equal(
            [20, 0.32, 0.39, 400, 1.36], // 3 % engraved, 5 % from the first gloves, 24 % for owning the three bows
            new[] { attack.Modifier, attack.MultModifier, attack.GearMult, health.Modifier, health.GearMult }.Select(
                value => Math.Round(value, 4)
            )
        );
        Assert.Equal(10 + 10, stats.GetStat(StatString.AttackSpeed).Modifier); // and the first boots 10

        Bows.WeaponEquip((WeaponItemData)Short[16]);
        Assert.Equal(20 + 7 + 10, stats.GetStat(StatString.AttackSpeed).Modifier);
    }

    /// <summary>
    /// Rank does not simply follow the number: a bow 26 does not outrank a worn 25, while 27 does.
    /// The magic bow badge must agree with the general one.
    /// </summary>
    [Theory, InlineData(10, 11, true), InlineData(25, 26, false), InlineData(25, 27, true)]
    public void A_given_bow_lights_the_badge_only_if_it_outranks_the_equipped_one(int equipped, int given, bool isLit)
    {
        Own(Short[equipped], 0);
        Bows.WeaponEquip((WeaponItemData)Short[equipped]);
        game.Frames(2);
        Gives.GiveWeapon(Weapon_type.Magic_bow, given, 1);
        game.Frames(2);
        Assert.Equal(isLit, RedDotManager.Instance.GetNode(RedDotKey.EQUIP_WEAPON_BETTER).IsActive);
        Assert.Equal(isLit, RedDotManager.Instance.GetNode(RedDotKey.EQUIP_WEAPON_MAGIC).IsActive);
    }

    /// <summary>
    /// Puts an item into a known state. A count of 0 means owned without spare copies. The level
    /// goes back to 0, so a test that needs another level sets it after this call.
    /// </summary>
    private static void Own(Gear gear, int copies, bool engraved = false) =>
        (gear.Count.Value, gear.Level.Value, gear.Carving.Value) = (copies, 0, engraved ? 1 : 0);
}
