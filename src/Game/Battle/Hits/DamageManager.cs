/*
 * Computes damage as a product: attack power, the shot's or companion's factor, then what defence
 * and damage reduction let through, then bonuses against the monster. CalculateDamage serves
 * direct hits in both directions, while companions and damage over time share IndirectRate. The
 * critical phase comes in as an argument, already rolled by the caller.
 */
namespace Game.Battle;

/// <summary>
/// The amount of one hit, from the stats of attacker and target and from what the shot carries. Nothing is rolled,
/// rounded or applied.
/// </summary>
public static class DamageManager
{
    /// <summary>The share of a blow that the castle takes, however high its defence.</summary>
    private const double LeastCastleShare = 0.05;
    /// <summary>
    /// Holds for the castle and for companions and ticks, but not for direct hits on monsters.
    /// </summary>
    private const double LeastAfterReduction = 0.3;
    private const double LeastAfterDefense = 0.01;

    /// <summary>Arrows, skills and the blows of monsters.</summary>
    public static double CalculateDamage(CharacterStats attacker, CharacterStats target, in Shot shot, int phase = 0)
    {
        var amount = attacker.AttackPower * ShotFactor(attacker, shot, phase);
        var defended = amount * DefenseRate(attacker, target);
        // The floor is taken from the amount before defence. With an amount of 100, a defence rate
        // of 0.05 and a reduction to 0.3, 1.5 would remain, so the castle takes 5.
        if (target is not MonsterStats monster)
            return Math.Max(defended * Reduction(target, LeastAfterReduction), amount * LeastCastleShare);

        // The bonuses add up before they multiply: 1.2 from the monster's kind, 0.1 from perks and
        // 0.5 from the shot give 1.8.
        var bonus = MonsterBonus(attacker, monster) + PerkBonus(attacker, monster) + shot.ExtraBonus;
        // With a floor of 0, full damage reduction stops everything but ExtraAmount, which is
        // added after all factors.
        return defended * Reduction(target, 0) * bonus + shot.ExtraAmount;
    }

    /// <param name="attackPower">The factor of the companion's attack on the archer's attack power.</param>
    public static double ZirerCalculateDamage(
        CharacterStats attacker,
        MonsterStats target,
        ZirerType type,
        double attackPower,
        int phase,
        float weaponCriticalDamage = 0
    )
    {
        // The element stats must follow FireZirerD in the order of ZirerType's values.
        var element = attacker.Final(StatString.FireZirerD + (int)type);
        // Below phase 1 the factor is 1, so the weapon's critical damage has no effect then.
        var critical = Criticals.Factor(phase, attacker.Final(StatString.ECriticalD) + weaponCriticalDamage);
        return attacker.AttackPower * (1 + element) * attackPower * critical * IndirectRate(attacker, target);
    }

    /// <summary>One tick of damage over time.</summary>
    public static double CalculateTickDamage(CharacterStats attacker, MonsterStats target, float percent) =>
        attacker.AttackPower * percent * 0.01 * IndirectRate(attacker, target);

    /// <summary>A fixed amount: only damage reduction lowers it.</summary>
    public static double CalculateFixDamage(CharacterStats target, double amount) => Reduction(target, 0.01) * amount;

    /// <summary>
    /// The share of damage that passes a monster's defence. Penetration cancels part of what it stops.
    /// </summary>
    public static double GetMonsterDefenseRate(CharacterStats attacker, MonsterStats target)
    {
        var defense = target.Defense;
        var scale = (defense + target.Final(StatString.MonsterDefense)) * target.Final(StatString.MonsterDefenseM);
        // Leaves before both divisions below; a monster without defence stops nothing.
        if (scale <= 0 || defense <= 0)
            return 1;

        // Defence 100 with MonsterDefense 300 and a multiplier of 1 stops 100 / 400 = 0.25. Half
        // of the full penetration then lets 1 - 0.25 * 0.5 = 0.875 through.
        var stopped = Math.Min(defense / scale, 1);
        var fullPenetration = StatLimits.FullPenetration(defense);
        var penetrated = Math.Clamp(attacker.Final(StatString.DPenetration) / fullPenetration, 0, 1);
        return Math.Max(1 - stopped * (1 - penetrated), LeastAfterDefense);
    }

    /// <summary>
    /// Side arrows ignore the phase, and a skill shot without a skill falls through to 0.
    /// </summary>
    private static double ShotFactor(CharacterStats attacker, in Shot shot, int phase) =>
        shot.Kind switch
        {
            AttackType.Normal => Criticals.Factor(phase, attacker.Final(StatString.CriticalD)),
            AttackType.Power => shot.Factor
                * (1 + attacker.Final(StatString.PowerAttackD))
                * Criticals.Factor(phase, attacker.Final(StatString.CriticalD)),
            AttackType.Skill when shot.Skill is { } skill => (1 + attacker.Final(StatString.SkillD))
                * (skill.Percent * 0.01)
                * Criticals.Factor(phase, attacker.Final(StatString.SCriticalD)),
            AttackType.Sub => shot.Factor * (1 + attacker.Final(StatString.SideArrowD)),
            _ => 0,
        };

    /// <summary>
    /// Unlike a direct hit, this leaves out perks and the shot's extras.
    /// </summary>
    private static double IndirectRate(CharacterStats attacker, MonsterStats target) =>
        GetMonsterDefenseRate(attacker, target)
        * Reduction(target, LeastAfterReduction)
        * MonsterBonus(attacker, target);

    private static double DefenseRate(CharacterStats attacker, CharacterStats target)
    {
        if (target is MonsterStats monster)
            return GetMonsterDefenseRate(attacker, monster);

        // The castle's defence is measured against an ordinary monster's attack, so it stops the same share of a
        // boss's.
        var baseline = attacker.AttackPower / (attacker is MonsterStats striker ? RankAndTypeFactor(striker) : 1);
        // A baseline of 100 against a defence of 200 lets 200 / 400, a half, through. A melee boss
        // with 400 attack power has the same baseline. Without attack power the rate is 1, which
        // avoids 0 / 0.
        return baseline > 0 ? 2 * baseline / (target.Defense + 2 * baseline) : 1;
    }

    private static double RankAndTypeFactor(MonsterStats monster) =>
        (monster.Rank, monster.Type) switch
        {
            (Monster_rank.Normal, Monster_type.Tanker) => 0.5,
            (Monster_rank.Normal, Monster_type.Archer) => 1.1,
            (Monster_rank.Normal, Monster_type.Mage) => 1.4,
            (Monster_rank.Elite, _) => 2,
            (Monster_rank.Boss, Monster_type.MeleeBoss) => 4,
            (Monster_rank.Boss, Monster_type.RangeBoss) => 3,
            _ => 1,
        };

    /// <summary>
    /// DamageReduce is in percent: 40 leaves 0.6, and 80 leaves 0.3 where that is the floor. A
    /// negative value raises the damage above 1, as there is no upper limit.
    /// </summary>
    private static double Reduction(CharacterStats target, double least) =>
        Math.Max(least, 1 - target.Final(StatString.DamageReduce) * 0.01);

    /// <summary>
    /// Elites count as bosses here. Types without an arm, such as the two boss types, get just the
    /// rank's bonus.
    /// </summary>
    private static float MonsterBonus(CharacterStats attacker, MonsterStats target) =>
        1
        + attacker.Final(target.Rank == Monster_rank.Normal ? StatString.NormalMonsterD : StatString.BossMonsterD)
        + target.Type switch
        {
            Monster_type.Normal => attacker.Final(StatString.NormalTypeD),
            Monster_type.Tanker => attacker.Final(StatString.TankerTypeD),
            Monster_type.Thief => attacker.Final(StatString.ThiefTypeD),
            Monster_type.Mage => attacker.Final(StatString.MageTypeD),
            Monster_type.Archer => attacker.Final(StatString.ArcherTypeD),
            _ => 0,
        };

    /// <summary>
    /// Returns 0 without a perk, because it is added to a bonus that already starts at 1. Both
    /// perks can apply to the same hit.
    /// </summary>
    private static double PerkBonus(CharacterStats attacker, MonsterStats target)
    {
        const int Fast = Perks.DamageAtHighSpeed;
        const int Wounded = Perks.DamageToWounded;
        var isFast = attacker.HasPerk(Fast) && attacker.Final(StatString.AttackSpeed) >= Perks.Number(Fast, 1);
        var isWounded = attacker.HasPerk(Wounded) && target.hp / target.MaxHp < Perks.Fraction(Wounded, 1);
        return (isFast ? Perks.Fraction(Fast, 0) : 0) + (isWounded ? Perks.Fraction(Wounded, 0) : 0);
    }
}
