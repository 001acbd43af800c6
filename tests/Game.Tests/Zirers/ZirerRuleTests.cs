/*
 * Checks the number and equip rules of companions by writing saved values straight into the game
 * data and then asking the rule classes for the result. The constructor starts a fresh game and
 * runs two frames before each test body, and Dispose ends it. Data, Stats and Party read global
 * singletons, so a test has to write its levels and equip its companion before it asks. Expected
 * powers are built from the game's own base values where these exist, so that only the rule under
 * test is spelled out in numbers.
 */
using System.Globalization;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests;

public sealed class ZirerRuleTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    public ZirerRuleTests() => game.Frames(2);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static ZirerParty Party => ZirerParty.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(4, 0, 0, 1)]
    [InlineData(4, 1, 20, 1.32)]
    [InlineData(4, 2, 21, 2.414)]
    [InlineData(4, 7, 0, 3.7)]
    [InlineData(4, 10, 100, 30)]
    [InlineData(3, 10, 100, 1)]
    public void Awakening_and_affinity_multiply_the_top_rank_before_the_damage_stat_is_added(
        int number,
        int awakening,
        int affinity,
        double factor
    )
    {
        // Cell 0 serves the whole family of companion 4. The row for number 3 fills it with 10 and
        // 100 as well and still expects a factor of 1, since only the top rank profits.
        Data.zirerAwakeLv[0].Value = awakening;
        Data.zirerAffinity[0].Value = affinity;
        Stats.GetStat(StatString.EDamage).Value = 0.5;
        // The stat comes last and is not multiplied: awakening 1 with affinity 20 gives 1.32 times
        // the base plus 0.5, not 1.32 times their sum.
        var power = factor * ZirerPowers.GetZirerNormalAtkPowerUI(number) + 0.5;
        Assert.Equal(power, ZirerPowers.GetZirerNormalAtkPower(number), 1e-4);
    }

    [Theory]
    [InlineData("0 30 - - -", 1, 0)] // in place of its lower form, and not in the empty one
    [InlineData("4 30 - - -", 31, 1)]
    [InlineData("82 2 - - -", 31, 2)]
    [InlineData("82 0 94 93 92", 31, 1)]
    [InlineData("82 1 94 93 92", 31, 1)] // one is as good
    [InlineData("82 2 94 93 92", 31, null)]
    [InlineData("4 30 - - -", 1, null)] // its higher form fights already
    public void A_companion_is_asked_to_where_it_does_not_weaken_the_party(string party, int number, int? place)
    {
        Data.castleLevel.Value = 8;
        // Token position is the place and "-" leaves it empty. For "82 2 - - -" companion 31 gets
        // place 2, the first empty one; with all five filled it may only replace a weaker one.
        foreach (var (at, held) in party.Split(' ').Index())
            ZirerParty.Slots[at].Value = held == "-" ? ZirerParty.Empty : int.Parse(held, CultureInfo.InvariantCulture);
        Assert.Equal(place, ZirerParty.PlaceFor(number));
    }

    [Fact]
    public void Spirit_fighting_strengthens_attacks_and_the_two_skills_that_enhance_them()
    {
        // With this at 1 the attack and the skill of 149 are multiplied by ApplyDamage, while the
        // skill of 144 keeps its plain 1.
        Data.onFighting.Value = 1;
        var power = Fighting.ApplyDamage * ZirerPowers.GetZirerNormalAtkPowerUI(2);
        Assert.Equal(power, ZirerPowers.GetZirerNormalAtkPower(2), 1e-4);
        Assert.Equal(Fighting.ApplyDamage, ZirerPowers.GetZirerActiveSkillPower(149, 1), 1e-4);
        Assert.Equal(1, ZirerPowers.GetZirerActiveSkillPower(144, 1), 1e-4);
    }

    [Theory]
    [InlineData(0, 1, 0.05, 1.2)]
    [InlineData(3, 1.3, 0.15, 1.2)]
    [InlineData(9, 1.5, 0.35, 1.6)]
    public void An_awakened_companion_is_faster_and_raises_the_criticals_of_all(
        int level,
        double speed,
        double rate,
        double damage
    )
    {
        Data.zirerAwakeLv[0].Value = level;
        Party.ChangeEquipZirer(4, 0);
        // The interval is the inverse of the speed: 1.3 at level 3 means about 0.77. The criticals
        // below are read from the shared stats, not from the unit, because they count for all.
        Assert.Equal(1 / speed, ZirerManager.Instance.Party[0]!.AttackInterval, 1e-4);
        Assert.Equal(rate, Stats.Final(StatString.ECriticalP), 1e-4);
        Assert.Equal(damage, Stats.Final(StatString.ECriticalD), 1e-4);
    }

    [Theory]
    [InlineData(7, 4, true)]
    [InlineData(1004, 4, true)]
    [InlineData(1004, 9, false)]
    [InlineData(7, 3, false)]
    [InlineData(7, 184, false)]
    [InlineData(20, 4, false)]
    public void A_weapon_goes_only_to_a_companion_that_can_hold_it(int weapon, int number, bool fits)
    {
        Assert.Equal(fits, Party.EquipZirerWeapon(weapon, number));
        // The answer and the saved cells must agree, so a refused weapon may not be left in any
        // cell. 1004 is the signature weapon of 4, which is why 9 is turned down.
        Assert.Equal(fits, Data.zirerWeaponEquip.Any(cell => cell.Value == weapon));
    }

    [Fact]
    public void A_weapon_raises_its_holder_and_the_player_until_it_is_taken_off()
    {
        var rank = Assets.Get<ZirerAttackDataSO>().PowerByRank[(int)ZirerRank.SSS];
        Party.ChangeEquipZirer(4, 0);
        Data.zirerWeaponSlotLv[0].Value = 5;
        Party.EquipZirerWeapon(5, 4);
        // At slot level 5 this weapon adds 0.2 to its holder's attack and, in the next line, 0.05
        // to the player's damage against bosses.
        Assert.Equal(rank + 0.2, ZirerPowers.GetZirerNormalAtkPower(4), 1e-4);
        Assert.Equal(0.05, Stats.Final(StatString.BossMonsterD), 1e-4);

        // The second weapon is given without taking off the first, so the zero at the end also
        // shows that the bonus of weapon 5 did not stay behind.
        Party.EquipZirerWeapon(1004, 4);
        Assert.Equal($"Fires 4 shots for {60 * rank + 40:0}% damage each.", Zirers.GetNormalAtkDescription(4));
        Assert.True(Party.UnEquipZirerWeapon(4));
        Assert.Equal($"Hits one enemy for {100 * rank:0}% damage.", Zirers.GetNormalAtkDescription(4));
        Assert.Equal(0, Stats.Final(StatString.BossMonsterD));
    }

    [Theory]
    [InlineData(4, "3 times", "4%")]
    [InlineData(5, "4 times", "7%")]
    public void A_signature_weapon_replaces_a_skill_or_a_passive_from_its_level_on(
        int level,
        string skill,
        string passive
    )
    {
        // A cell serves five numbers: 4 / 5 gives cell 0 and 149 / 5 gives cell 29.
        Data.zirerWeaponSlotLv[0].Value = Data.zirerWeaponSlotLv[29].Value = level;
        Party.ChangeEquipZirer(4, 0);
        Party.EquipZirerWeapon(1004, 4);
        Party.EquipZirerWeapon(1149, 149);
        Assert.Contains(skill, ZirerSkillTexts.ActiveDescription(4));
        Assert.Contains(passive, ZirerSkillTexts.PassiveDescription(149));
        Assert.Same(ZirerActiveSkillDB.Of(4), ZirerManager.Instance.Party[0]!.ActiveSkill);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(10, 10)]
    [InlineData(11, 3)]
    [InlineData(90, 50)]
    [InlineData(100, 50)]
    public void Every_tenth_summon_favours_the_signature_weapon(int summons, float percent)
    {
        Data.zirerWeaponSummonCount[0].Value = summons;
        Assert.Equal(percent, ZirerWeapons.GetZirerSignatureWeaponSummonPercent(4));
        // The rest is shared evenly by 20 common weapons: at 3 percent each of them gets 97 / 20 =
        // 4.85.
        Assert.Equal((100 - percent) / 20, ZirerWeapons.GetZirerCommonWeaponSummonPercent(4));
    }

    /// <summary>
    /// Offers exist for levels 1 to 10 here; 0 and 11 lie outside and answer with zeros instead of
    /// failing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 90, 25, 2)]
    [InlineData(10, 1, 250, 16)]
    [InlineData(11, 0, 0, 0)]
    public void Enchanting_a_slot_gets_dearer_and_less_likely(int level, float percent, int souls, int cores) =>
        Assert.Equal((percent, souls, cores), ZirerWeapons.EnchantOffer(level));

    [Fact]
    public void The_collection_text_marks_the_owned_ranks()
    {
        // 36 is the second of the family 35 to 39, so the second percentage turns green although
        // the text is asked for through 39.
        Zirers.GiveZirer(36, 1);
        Assert.Contains(
            "(<color=#FFFFFF>0.1%</color> / <color=#00FF00>0.2%</color> / <color=#FFFFFF>0.3%</color>",
            ZirerCollection.GetCollectionText(39)
        );
    }
}
