/*
 * Tests the growth of companions: evolution, awakening, affinity, potential, badges and weapons.
 * xUnit creates the class anew for each case, so each starts with a fresh save. Copies are stored
 * per companion, while awakening, affinity and weapon slot are stored per group; index 0 there
 * belongs to companions 0 to 4.
 */
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class ZirerGrowthTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Here -1 is not owned and 0 is owned without spare copies; five spares make one of the next
    /// rank. In the second row 30 make 6: one unlocks companion 1, the other 5 make companion 2, 7
    /// evolutions in all. Only copies that were not used up on the way are returned, highest rank
    /// first.
    /// </summary>
    [Theory]
    [InlineData(new[] { 4, -1, -1, -1, 9 }, new[] { 4, -1, -1, -1, 9 }, 0, new int[0])]
    [InlineData(new[] { 30, -1, -1, -1, -1 }, new[] { 0, 0, 0, -1, -1 }, 7, new[] { 2, 1 })]
    [InlineData(new[] { 7, 4, 4, 4, 5 }, new[] { 2, 0, 0, 0, 6 }, 4, new[] { 4 })]
    public void Evolving_all_carries_new_copies_up_the_ranks(int[] before, int[] after, int evolutions, int[] gained)
    {
        foreach (var (number, copies) in before.Index())
            Data.zirerEvolution[number].Value = copies;
        var reported = 0;
        Missions.Reported.Add(report => reported += report.Deed == Deed.EvolveZirer ? report.Count : 0);
        Assert.Equal(
            gained.Select(number => new Reward(MoneyVisualType.Zirer, 1, number)),
            ZirerEvolution.AllEvolutionZirer()
        );
        Assert.Equal(after, ZirerDatabase.RanksOf(0).Select(Data.GetZirerCount));
        Assert.Equal(evolutions, reported);
    }

    [Theory, InlineData(0, 0, 0), InlineData(10, 3, 4), InlineData(89, 9, 19), InlineData(120, 10, 30)]
    public void Awakening_spends_ninety_copies_in_all(int copies, int level, int left)
    {
        Data.zirerEvolution[4].Value = copies;
        Data.zirerEvolution[3].Value = 50;
        // Companion 3 is refused despite its 50 copies, and the loop then raises companion 4 until
        // it is refused as well. From 120 copies 30 are left, so level 10 is the top.
        Assert.False(ZirerAwakeningData.Awaken(3));
        while (ZirerAwakeningData.Awaken(4)) { }
        Assert.Equal((level, left), (Data.GetZirerAwakeLv(4), Data.GetZirerCount(4)));
    }

    /// <summary>
    /// The stones are exactly the price where a level is expected, so success leaves 0. One stone
    /// short, or already at level 100, nothing may be spent.
    /// </summary>
    [Theory]
    [InlineData(0, 31, 1)]
    [InlineData(0, 30, 0)]
    [InlineData(50, 25_000_000, 51)]
    [InlineData(99, 9_307_872_000_000, 100)]
    [InlineData(100, 9_307_872_000_000, 100)]
    public void A_level_of_affinity_costs_its_stones(int level, long stones, int reached)
    {
        Zirers.GiveZirer(4, 1);
        (Data.zirerAffinity[0].Value, Data.spiritStone.Value) = (level, stones);
        ZirerAffinity.LevelUp(4);
        Assert.Equal((reached, reached > level ? 0 : stones), (Data.GetZirerAffinityLv(4), Data.spiritStone.Value));
    }

    /// <summary>
    /// Nothing is recalculated by hand after the level, so LevelUp itself has to refresh the stored
    /// battle power.
    /// </summary>
    [Fact]
    public void Affinity_of_a_party_member_raises_the_battle_power_at_once()
    {
        Zirers.GiveZirer(4, 1);
        ZirerParty.Slots[0].Value = 4;
        Data.spiritStone.Value = ZirerAffinity.CostOf(4).Amount;
        var before = StatManager.Instance.CalPowerPoint();
        Assert.True(ZirerAffinity.LevelUp(4));
        Assert.True(Data.powerPoint.Value > before);
    }

    [Fact]
    public void Codex_and_affinity_rewards_are_paid_once_and_only_when_due()
    {
        Zirers.GiveZirer(2, 1);
        Zirers.GiveZirer(4, 1);
        Data.zirerAffinity[0].Value = 39;
        var before = Items.Amount(MoneyVisualType.Diamond);
        // The second pass claims the same rewards again and must add nothing to the total.
        for (var i = 0; i < 2; i++)
        {
            ZirerCollection.ClaimCodexRewards(0);
            ZirerAffinity.Claim(4, 0);
            ZirerAffinity.Claim(4, 1);
        }
        Assert.Equal(500 + 1500 + 1000, Items.Amount(MoneyVisualType.Diamond) - before);
    }

    [Theory]
    [InlineData(new[] { 0, 1 }, 0, 0)]
    [InlineData(new[] { 2, 4 }, 1, 3)]
    [InlineData(new[] { 4 }, 4, 4)]
    [InlineData(new[] { 2, 3, 4 }, 2, 5)]
    public void Ranks_and_awakening_open_lines_of_potential(int[] owned, int awakening, int lines)
    {
        Array.ForEach(owned, number => Zirers.GiveZirer(number, 1));
        Data.zirerAwakeLv[0].Value = awakening;
        Assert.Equal(lines, ZirerPotential.UnlockedLines(0));
    }

    [Fact]
    public void Badges_follow_grants_claims_the_party_and_the_stones()
    {
        // Lists the companions of the first group whose badge is lit, in order of rank.
        static int[] Lit() =>
            [.. ZirerDatabase.RanksOf(0).Where(n => RedDotManager.Instance.GetNode(ZirerBadges.SlotKey(n)).IsActive)];

        game.Frames();
        Zirers.GiveZirer(2, 1);
        Assert.Equal([2], Lit());
        Assert.True(RedDotManager.Instance.GetNode(RedDotKey.ZIRER_FIRE).IsActive);
        Zirers.GiveZirer(4, 1);
        // One claim clears the badges of both companions, although only number 2 is passed.
        ZirerCollection.ClaimCodexRewards(2);
        Assert.Empty(Lit());

        ZirerParty.Instance.EquipZirer(2, 0);
        Assert.Empty(Lit());
        Rewards.Pay(new Reward(MoneyVisualType.Dice, 10)); // enough to fill its empty potential, which shows on the highest rank
        Assert.Equal([4], Lit());
        ZirerParty.Instance.ChangeUnEquipZirer(0);
        // One stone decides: 187 leave the badge dark and 188 light it. The stones are written
        // directly, so the check is called by hand.
        foreach (var (stones, isLit) in new[] { (31 + 63 + 93, false), (31 + 63 + 94, true) })
        {
            Data.spiritStone.Value = stones;
            ZirerBadges.CheckZirerAll();
            Assert.Equal(isLit, Lit() is [4]);
        }
    }

    /// <summary>
    /// A signature weapon blocks the next summon until the lock is lifted. The currency pays for
    /// exactly 4000 draws and must end at 0, so each draw costs 15 and the refused ones nothing.
    /// </summary>
    [Fact]
    public void Weapon_summons_follow_their_chances_and_a_signature_weapon_locks_them()
    {
        OpenWeapons();
        const int Draws = 4000;
        Data.spiritCore.Value = 15 * Draws;
        List<(bool IsPity, ZirerWeapon Weapon)> drawn = [];
        for (var i = 0; i < Draws; i++)
        {
            // Every tenth draw, starting with the first, has the higher chance. These 400 are
            // counted apart from the other 3600.
            drawn.Add((i % 10 == 0, ZirerWeaponUpgrades.Summon(4)!));
            Assert.Same(drawn[i].Weapon, ZirerWeapons.HeldBy(4));
            if (drawn[i].Weapon.IsSignature)
                Assert.Null(ZirerWeaponUpgrades.Summon(4));
            // Lifts the lock after every draw, or the first signature weapon would end the series.
            Data.SetZirerWeaponSummonLock(4, false);
        }
        Assert.Equal(0, Data.spiritCore.Value);
        Assert.InRange(drawn.Count(draw => draw.IsPity && draw.Weapon.IsSignature), 165, 230); // half of 400
        Assert.InRange(drawn.Count(draw => !draw.IsPity && draw.Weapon.IsSignature), 75, 140); // 3 % of 3600
        Assert.Equal(21, drawn.DistinctBy(draw => draw.Weapon).Count());
    }

    /// <summary>
    /// First a refusal for lack of currency must leave the balance alone. Then tries are made until
    /// the slot rises from 10 to 11, where the next one is refused although currency remains.
    /// </summary>
    [Fact]
    public void Every_enchantment_is_paid_and_a_refused_one_is_not()
    {
        OpenWeapons();
        (Data.spiritSoul.Value, Data.spiritCore.Value) = (25, 1);
        Assert.Null(ZirerWeaponUpgrades.Enchant(4));
        Assert.Equal(25, Data.spiritSoul.Value);

        Data.zirerWeaponSlotLv[0].Value = 10;
        (Data.spiritSoul.Value, Data.spiritCore.Value) = (250 * 5000, 16 * 5000);
        var left = 5000;
        while (ZirerWeaponUpgrades.Enchant(4) != null)
            left--;
        // Allows between 2 and 1000 tries. What is left of both currencies must match the tries
        // not made, so unsuccessful ones are paid too.
        Assert.InRange(left, 4000, 4998);
        Assert.Equal(
            (11, 250 * left, 16 * left),
            (ZirerWeapons.SlotLevel(4), Data.spiritSoul.Value, Data.spiritCore.Value)
        );
        // Enchanting must not advance the counter that belongs to summons.
        Assert.Equal(0, Data.zirerSummonWeaponSeed.Count.Value);
    }

    [Fact]
    public void Every_companion_and_weapon_has_its_own_pictures()
    {
        var numbers = Enumerable.Range(0, ZirerDatabase.ZirerTotalCount).ToList();
        // OfType drops missing pictures and Distinct merges shared ones, so either lowers the
        // count. Two pictures for each of 180 companions and 22 weapon images are expected; Union
        // counts a weapon offered to both companions once.
        var pictures = numbers
            .SelectMany(number =>
                new[] { ZirerImageDataSO.GetGachaSprite(number), ZirerImageDataSO.GetFullSprite(number) }
            )
            .Concat(ZirerWeapons.OfferedTo(4).Union(ZirerWeapons.OfferedTo(149)).Select(weapon => weapon.WeaponImage));
        Assert.Equal(2 * 180 + 22, pictures.OfType<Sprite>().Distinct().Count());
    }

    /// <summary>
    /// Common start of the weapon tests: the feature is switched on, companion 4 is owned and its
    /// group is awakened to level 4.
    /// </summary>
    private static void OpenWeapons()
    {
        QVGameSetting.Ins.i_zirer_weapon_open = 1;
        Zirers.GiveZirer(4, 1);
        Data.zirerAwakeLv[0].Value = 4;
    }
}
