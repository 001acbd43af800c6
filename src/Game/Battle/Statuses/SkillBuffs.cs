/*
 * Holds the table of buffs by skill number and turns a row of it into the numbers of a BuffEffect.
 * A lookup gives an empty sequence for a skill without rows, so no check for a missing key is
 * needed. IsUnlocked tells whether a row counts at the skill's present upgrade. EffectOf does not
 * ask this itself, so the caller has to. The Type of a row is also the key by which EffectOf reads
 * the skill's value, so the two names must stay equal.
 */
using static Game.Battle.BuffLayer;
using static Game.Define.StatString;
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>
/// Which buffs each skill starts, and what they change. Critical rate, attack speed and penetration count up to a limit
/// that players reach within weeks, so critical damage comes with them.
/// </summary>
public static class SkillBuffs
{
    /// <summary>The weakness that outlasts the boost of Battle Fury, until its second upgrade.</summary>
    internal const string Exhaustion = "DeAttackPower";
    internal const string Regeneration = "RegenHeal";

    // csharpier-ignore
    internal static readonly ILookup<int, SkillBuff> BySkill = new SkillBuff[]
    {
        new(DomeBreaker,       0, "BarrierDmg",      BarrierDmgR),
        new(LuckyClover,       0, "CriticalP",       CriticalP),
        new(LuckyClover,       0, "CriticalD",       CriticalD, Factor),
        new(LuckyClover,       1, "AddEffectP",      AddEffectP),
        new(LuckyClover,       1, "CriticalD",       CriticalD, Factor),
        new(LuckyClover,       2, "AttackSpeed",     AttackSpeed),
        new(LuckyClover,       2, "CriticalD",       CriticalD, Factor),
        new(LeadenFeet,        0, "SlowDura"),
        new(LeadenFeet,        2, "AttackSpeed",     AttackSpeed),
        new(LeadenFeet,        2, "CriticalD",       CriticalD, Factor),
        new(ShieldPiercer,     0, "DPenetration",    DPenetration, Multiplier),
        new(ShieldPiercer,     0, "CriticalD",       CriticalD, Factor),
        new(ArmorBreaker,      1, "DPenetration",    DPenetration, Factor),
        new(ArmorBreaker,      1, "CriticalD",       CriticalD, Factor),
        new(MendingWalls,      1, "DamageReduce",    DamageReduce),
        new(MendingWalls,      2, Regeneration),
        new(GuardianWings,     0, "Defense",         Defense),
        new(GuardianWings,     0, "DamageReduce",    DamageReduce),
        new(GuardianWings,     1, "AttackPower",     AttackPower, Factor),
        new(LeafStorm,         1, "AttackSpeed",     AttackSpeed),
        new(LeafStorm,         1, "CriticalD",       CriticalD, Factor),
        new(SplitShot,         0, "SkillBuffCount"),
        new(RapidFire,         0, "SkillBuffCount"),
        new(RapidFire,         2, "CriticalP",       CriticalP),
        new(RapidFire,         2, "CriticalD",       CriticalD, Factor),
        new(HawkEye,           0, "CriticalD",       CriticalD, Factor),
        new(HawkEye,           0, "DPenetration",    DPenetration, Multiplier),
        new(HawkEye,           1, "CriticalP",       CriticalP),
        new(HawkEye,           1, "CriticalD",       CriticalD, Factor),
        new(HawkEye,           2, "CriticalD",       SCriticalD, Factor),
        new(WarHorn,           0, "AttackSpeed",     AttackSpeed),
        new(WarHorn,           0, "AttackPower",     AttackPower, Factor),
        new(WarHorn,           1, "CriticalP",       CriticalP),
        new(WarHorn,           1, "CriticalD",       CriticalD, Factor),
        new(FullDraw,          0, "AddNormalDamage"),
        new(FullDraw,          2, "AttackSpeed",     AttackSpeed),
        new(FullDraw,          2, "CriticalP",       CriticalP),
        new(FullDraw,          2, "CriticalD",       CriticalD, Factor),
        new(Bullseye,          0, "AttackPower",     AttackPower, Factor),
        new(Bullseye,          0, "CriticalP",       CriticalP),
        new(Bullseye,          1, "CriticalD",       CriticalD, Factor),
        new(Bullseye,          2, "CriticalP",       CriticalP),
        new(Bullseye,          2, "CriticalD",       CriticalD, Factor),
        new(BatteringRam,      0, "DamageP"),
        new(ChargedTips,       0, "DamageP"),
        new(FrogVenom,         0, "SkillBuffCount"),
        new(ThroughAndThrough, 0, "DamageP"),
        new(BattleFury,        0, "AttackPower",     AttackPower, Factor),
        new(BattleFury,        0, Exhaustion,        AttackPower, Factor),
        new(BattleFury,        2, "AttackSpeed",     AttackSpeed),
        new(BattleFury,        2, "CriticalD",       CriticalD, Factor),
        new(WingedHour,        0, "EAttackSpeed",    EAttackSpeed, Factor),
        new(WingedHour,        0, "CriticalD",       CriticalD, Factor),
        new(Coronation,        0, "AttackSpeed",     AttackSpeed),
        new(Coronation,        0, "AttackPower",     AttackPower, Factor),
        new(Coronation,        2, "EAttackSpeed",    EAttackSpeed, Factor),
    }.ToLookup(buff => buff.Skill);
}

/// <param name="Upgrade">The upgrade of the skill from which on it starts: 0, 1 or 2.</param>
/// <param name="Type">The skill's effect that gives its value and duration.</param>
internal sealed record SkillBuff(int Skill, int Upgrade, string Type, StatString Stat = Null, BuffLayer Layer = Flat)
{
    /// <summary>What the boost of Battle Fury gains to make up for the exhaustion that runs beside it.</summary>
    private const float ExhaustionPercent = 30;

    /// <summary>
    /// Rows of lower upgrades stay unlocked: Lucky Clover at upgrade 1 has its two rows of upgrade
    /// 0 and its two of upgrade 1, so CriticalD counts twice. Exhaustion runs the other way and
    /// ends at upgrade 2; the Upgrade in its row is not read.
    /// </summary>
    public bool IsUnlocked(SkillInstance skill) =>
        Type == SkillBuffs.Exhaustion ? skill.Upgrade < 2 : skill.Upgrade >= Upgrade;

    /// <summary>
    /// Reads the value under the row's Type, adds what belongs to the skill, and derives the
    /// charges before the value is scaled for its stat.
    /// </summary>
    public BuffEffect EffectOf(SkillInstance skill)
    {
        var value = Value(Type);
        // Matching on skill and type together keeps the additions off the other rows of the same
        // skill. A Battle Fury boost of 50 becomes 80, while its exhaustion stays as read. Winged
        // Hour adds its second value from upgrade 1 on.
        value = (Skill, Type) switch
        {
            (BattleFury, "AttackPower") => value + ExhaustionPercent,
            (WingedHour, "EAttackSpeed") when skill.Upgrade >= 1 => value + Value("AddEAttackSpeed"),
            _ => value,
        };
        // Upgrade is here that of the row, not of the skill: it keeps the critical rows of Rapid
        // Fire, which start at upgrade 2, from turning their percent into charges. Through and
        // Through counts from its own data instead: with 3 charges and additions of 1 and 2, it
        // has 3, 4 and 6 at upgrades 0, 1 and 2. Rows of other skills have 0.
        var charges = Skill switch
        {
            SplitShot or RapidFire or FrogVenom when Upgrade == 0 => (int)MathF.Round(value),
            ThroughAndThrough => skill.data.skillBuffCount
                + (skill.Upgrade >= 1 ? (int)Value("AddBuffCount1") : 0)
                + (skill.Upgrade == 2 ? (int)Value("AddBuffCount2") : 0),
            _ => 0,
        };
        // Stats in points keep the value as it is; for others a percent becomes a fraction, so 25
        // gives 0.25.
        return new BuffEffect(Stat, Layer, Stat.IsInPoints() ? value : value * 0.01, charges);

        float Value(string effectType) => skill.GetEffectValue(effectType, isValue: true);
    }
}
