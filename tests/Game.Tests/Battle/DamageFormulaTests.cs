/*
 * Pins the battle arithmetic with tables of hand-computed results: arrows, skills, ticks,
 * companion hits and the monsters' hits on the castle. The tests write plain numbers into an
 * archer's and a monster's stats through Set, then call the calculators directly, so no fight has
 * to be played. Most results build on an attack power of 1000, which makes 1500 read as a factor
 * of 1.5. Perks, skill levels and grades come from the shared player data instead, which the tests
 * reach through Data.
 */
using Engine;
using Game.Battle;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests.Battle;

public sealed class DamageFormulaTests : IDisposable
{
    /// <summary>
    /// Field initialisers run in textual order, so the game exists before the stats do. xUnit
    /// builds a new instance for every row, so the stats set for one row don't reach the next.
    /// </summary>
    private readonly TestGame game = new(Players.Fresh);
    private readonly PlayerStats archer = new();
    private readonly MonsterStats monster = new() { Rank = Monster_rank.Normal, Type = Monster_type.Normal };

    /// <summary>
    /// Three different critical factors show which one a hit uses: 1.5 for arrows, 2 for skills and
    /// 3 for companions.
    /// </summary>
    public DamageFormulaTests() => Set(archer, (AttackPower, 1000), (CriticalD, 1.5), (SCriticalD, 2), (ECriticalD, 3));

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The first critical phase multiplies by the critical factor and each further one by 1.2:
    /// phase 3 of a normal arrow is 1000 x 1.5 x 1.2 x 1.2 = 2160. A skill in phase 2 gives 4500 x
    /// 2 x 1.2 = 10800.
    /// </summary>
    [Theory]
    [InlineData(AttackType.Normal, 0, 1000)]
    [InlineData(AttackType.Normal, 1, 1500)]
    [InlineData(AttackType.Normal, 3, 2160)]
    [InlineData(AttackType.Normal, 4, 2592)]
    [InlineData(AttackType.Skill, 0, 4500)] // 300 % x 1.5
    [InlineData(AttackType.Skill, 2, 10800)]
    [InlineData(AttackType.Power, 1, 4174.5)] // 253 % x 1.1 x 1.5
    [InlineData(AttackType.Sub, 2, 3036)] // 253 % x 1.2, never critical
    [InlineData(AttackType.Reflect, 1, 0)]
    public void Each_kind_of_shot_has_its_base_and_its_critical(AttackType kind, int phase, double expected)
    {
        // All three bonuses are set for every row, so a kind that picked up another's bonus would
        // miss its expected value.
        Set(archer, (SkillD, 0.5), (PowerAttackD, 0.1), (SideArrowD, 0.2));
        var shot = new Shot(kind) { Factor = 2.53, Skill = kind == AttackType.Skill ? new(0, 300) : null };

        Assert.Equal(expected, DamageManager.CalculateDamage(archer, monster, shot, phase), 0.01);
    }

    /// <summary>
    /// Without defence the hit is 1000 x 1.5 x 1.2 x 1.15 = 2070. Defence 100 against constant 100
    /// stops 100 / 200 = half, and scale 2 halves that to a quarter, leaving 1552.5. Penetration 10
    /// cancels 10 / 2005 of the stopped half, so 49.75 % is stopped and 1040.16 remains. Zero
    /// defence with a zero constant, or a zero scale, stops nothing.
    /// </summary>
    [Theory]
    [InlineData(100, 100, 1, 10, 1040.16)]
    [InlineData(100, 100, 1, 2005, 2070)] // fully penetrated
    [InlineData(100, 100, 2, 0, 1552.5)]
    [InlineData(1e30, 100, 1, 0, 20.7)] // 1 % always passes
    [InlineData(0, 0, 1, 0, 2070)]
    [InlineData(100, 100, 0, 0, 2070)]
    public void Defence_stops_a_share_and_penetration_cancels_part_of_it(
        double defense,
        double constant,
        double scale,
        double penetration,
        double expected
    )
    {
        Set(archer, (DPenetration, penetration), (NormalMonsterD, 0.1), (NormalTypeD, 0.05));
        Set(monster, (Defense, defense), (MonsterDefense, constant), (MonsterDefenseM, scale));

        Assert.Equal(expected, DamageManager.CalculateDamage(archer, monster, new(AttackType.Normal), 2), 0.01);
    }

    [Theory, InlineData(CriticalP), InlineData(SCriticalP), InlineData(Cooltime), InlineData(DPenetration)]
    public void A_stat_counts_as_far_as_its_limit_says(StatString stat)
    {
        var limit = StatLimits.Of(stat)!.Value;
        // The penetration case needs a defence to cancel; with none, the rate would be the same at
        // any penetration and the NotEqual below would fail.
        Set(monster, (Defense, Assets.Get<MonsterStatSO>().MaxDefense), (MonsterDefenseM, 1));

        // Doubling the limit must change nothing, while 70 % of it must give another result, which
        // proves that the stat has an effect below its limit.
        Assert.Equal(Effect(limit), Effect(2 * limit));
        Assert.NotEqual(Effect(limit), Effect(0.7 * limit));

        double Effect(double value)
        {
            Set(archer, (stat, value));
            return stat switch
            {
                Cooltime => ArcherSkills.ReducedCooldown(100, archer.Final(stat)),
                DPenetration => DamageManager.GetMonsterDefenseRate(archer, monster),
                CriticalP => Criticals.Roll(archer, new(AttackType.Normal), StatLimits.ArrowCriticals),
                _ => Criticals.Roll(archer, new(AttackType.Skill) { Skill = new(1, 100) }, StatLimits.SkillCriticals),
            };
        }
    }

    /// <summary>
    /// Bonuses are summed before they multiply: an elite mage takes 1 + 0.2 + 0.03 = 1.23, as
    /// elites and chapter monsters count under BossMonsterD. The high speed perk adds 1.0 at attack
    /// speed 300. The perk against the wounded adds 0.5 at 29 health but nothing at 30, and perk -1
    /// leaves the slot without either.
    /// </summary>
    [Theory]
    [InlineData(Monster_rank.Normal, Monster_type.Tanker, -1, 100, 1110)]
    [InlineData(Monster_rank.Normal, Monster_type.Thief, -1, 100, 1120)]
    [InlineData(Monster_rank.Elite, Monster_type.Mage, -1, 100, 1230)]
    [InlineData(Monster_rank.Elite, Monster_type.Archer, -1, 100, 1240)]
    [InlineData(Monster_rank.Chapter, Monster_type.MeleeBoss, -1, 29, 1200)]
    [InlineData(Monster_rank.Boss, Monster_type.MeleeBoss, Perks.DamageAtHighSpeed, 100, 2200)]
    [InlineData(Monster_rank.Boss, Monster_type.MeleeBoss, Perks.DamageToWounded, 30, 1200)]
    [InlineData(Monster_rank.Boss, Monster_type.MeleeBoss, Perks.DamageToWounded, 29, 1700)]
    public void Bonuses_by_rank_type_and_perk_add_up(
        Monster_rank rank,
        Monster_type type,
        int perk,
        double hp,
        double expected
    )
    {
        Set(archer, (NormalMonsterD, 0.1), (BossMonsterD, 0.2), (AttackSpeed, 300));
        Set(archer, (TankerTypeD, 0.01), (ThiefTypeD, 0.02), (MageTypeD, 0.03), (ArcherTypeD, 0.04));
        (monster.Rank, monster.Type, monster.hp) = (rank, type, hp);
        Data.presetStatSkillEquip[0][0].Value = perk;

        Assert.Equal(expected, DamageManager.CalculateDamage(archer, monster, new(AttackType.Normal)), 0.01);
    }

    /// <summary>
    /// A negative reduction raises damage: -20 turns 1000 into 1200. At 150 an arrow does nothing,
    /// ticks and companions keep 30 %, and fixed damage keeps 1 %.
    /// </summary>
    [Theory]
    [InlineData(-20, 1200, 1200, 1200)]
    [InlineData(90, 100, 300, 100)]
    [InlineData(150, 0, 300, 10)]
    public void Damage_reduction_has_a_floor_for_each_kind_of_hit(
        double reduction,
        double arrow,
        double indirect,
        double fixedAmount
    )
    {
        Set(monster, (DamageReduce, reduction));

        Assert.Equal(arrow, DamageManager.CalculateDamage(archer, monster, new(AttackType.Normal)), 0.01);
        Assert.Equal(indirect, DamageManager.CalculateTickDamage(archer, monster, 100), 0.01);
        Assert.Equal(indirect, DamageManager.ZirerCalculateDamage(archer, monster, ZirerType.Fire, 1, 0), 0.01);
        Assert.Equal(fixedAmount, DamageManager.CalculateFixDamage(monster, 1000), 0.01);
    }

    /// <summary>
    /// In the first four rows 200 defence stops half, although the attacks range from 50 to 400,
    /// because rank and type are taken out of the attack before defence is weighed against it. A
    /// boss of type Tanker with 400 gets 80 % through. Huge defence still lets 5 % pass, reduction
    /// 90 still leaves 30 %, and zero against zero gives 0.
    /// </summary>
    [Theory]
    [InlineData(Monster_rank.Normal, Monster_type.Normal, 100, 200, 0, 50)]
    [InlineData(Monster_rank.Normal, Monster_type.Tanker, 50, 200, 0, 25)]
    [InlineData(Monster_rank.Elite, Monster_type.Mage, 200, 200, 0, 100)]
    [InlineData(Monster_rank.Boss, Monster_type.MeleeBoss, 400, 200, 0, 200)]
    [InlineData(Monster_rank.Boss, Monster_type.Tanker, 400, 200, 0, 320)]
    [InlineData(Monster_rank.Normal, Monster_type.Normal, 100, 0, 90, 30)]
    [InlineData(Monster_rank.Normal, Monster_type.Normal, 100, 1e30, 0, 5)]
    [InlineData(Monster_rank.Normal, Monster_type.Normal, 0, 0, 0, 0)]
    public void The_castles_defence_is_measured_against_an_ordinary_attack(
        Monster_rank rank,
        Monster_type type,
        double attack,
        double defense,
        double reduction,
        double expected
    )
    {
        (monster.Rank, monster.Type) = (rank, type);
        Set(monster, (AttackPower, attack));
        Set(archer, (Defense, defense), (DamageReduce, reduction));

        Assert.Equal(expected, DamageManager.CalculateDamage(monster, archer, new(AttackType.Normal)), 0.01);
    }

    /// <summary>
    /// The base is 1000 x factor 2. Water in phase 1 gives 2000 x 1.2 x 3 = 7200, with the critical
    /// factor of ECriticalD.
    /// </summary>
    [Theory]
    [InlineData(ZirerType.Fire, 0, 2200)]
    [InlineData(ZirerType.Water, 1, 7200)]
    [InlineData(ZirerType.Dark, 3, 13824)] // 2000 x 1.6 x 3 x 1.44
    public void A_companion_hits_with_the_bonus_of_its_element(ZirerType type, int phase, double expected)
    {
        Set(archer, (FireZirerD, 0.1), (WaterZirerD, 0.2), (DarkZirerD, 0.6));

        Assert.Equal(expected, DamageManager.ZirerCalculateDamage(archer, monster, type, 2, phase), 0.01);
    }

    /// <summary>
    /// Skills are numbered from 1, so skill 2 lies at index 1 of the level and grade lists. Level
    /// -1 adds nothing to the base of 100. Skill 43 gains 10 a level, 100 + 34 x 10 = 440, and then
    /// leaps to 1950 at level 35.
    /// </summary>
    [Theory]
    [InlineData(2, -1, 0, false, 100)]
    [InlineData(2, 10, 3, false, 144)] // (100 + 2 x 10) x 1.2
    [InlineData(2, 99, 0, false, 170)] // the level counts up to 35
    [InlineData(43, 34, 0, false, 440)]
    [InlineData(43, 35, 0, false, 1950)]
    [InlineData(50, 10, 6, true, 720)] // (100 + 10 x 10) x 1.8 x 2
    public void A_skills_percent_grows_with_level_and_grade(
        int skill,
        int level,
        int grade,
        bool enhanced,
        float expected
    )
    {
        (Data.skillLevel[skill - 1].Value, Data.skillGrade[skill - 1].Value) = (level, grade);
        var cast = new Cast(new SkillRecipe(), new SkillShot(skill, 100)) { IsEnhanced = enhanced };

        Assert.Equal(expected, cast.Shot.Skill!.Value.Percent, 0.01);
    }

    /// <summary>
    /// The whole part of the rate passes for certain and the fraction is a chance of one more
    /// phase, up to the given number of phases. Skills 30 and 48 pass one phase even at rate 0,
    /// while skill 28 at level 34 does not.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4, 0)]
    [InlineData(0.25, 0, 4, 0.25)]
    [InlineData(1, 0, 4, 1)]
    [InlineData(2.5, 0, 4, 2.5)]
    [InlineData(1e30, 0, 4, 4)]
    [InlineData(9, 2, 3, 3)]
    [InlineData(0, 30, 3, 1)]
    [InlineData(0, 48, 3, 1)]
    [InlineData(0, 28, 3, 0)]
    public void Every_whole_rate_passes_one_critical_phase(double rate, int skill, int phases, double mean)
    {
        // Skill 0 stands for a plain arrow, which rolls on CriticalP; a real skill rolls on
        // SCriticalP.
        Set(archer, (skill == 0 ? CriticalP : SCriticalP, rate));
        (Data.skillLevel[47].Value, Data.skillLevel[27].Value) = (20, 34);
        var shot =
            skill == 0 ? new Shot(AttackType.Normal) : new Cast(new SkillRecipe(), new SkillShot(skill, 100)).Shot;

        // At rate 2.5 the average of 4000 rolls strays by about 0.008, so a tolerance of 0.03
        // rarely fails by chance.
        var rolls = Enumerable.Range(0, 4000).Select(_ => Criticals.Roll(archer, shot, phases)).ToList();

        Assert.Equal(mean, rolls.Average(), 0.03);
        // At rate 2.5 a roll may be 2 or 3; for a whole mean both bounds coincide and every roll
        // must match it exactly.
        Assert.All(rolls, roll => Assert.InRange(roll, Math.Floor(mean), Math.Ceiling(mean)));
    }

    private static void Set(CharacterStats stats, params (StatString Key, double Value)[] values)
    {
        foreach (var (key, value) in values)
            stats.GetStat(key).Value = value;
    }
}
