using static Game.Battle.BuffLayer;
using static Game.Define;
using static Game.Define.StatString;

namespace Game.Battle;

/// <summary>Which buffs each skill starts, and what they change.</summary>
public static class SkillBuffs
{
    // The skills whose buffs others ask for.
    public const int AnkleShot = 7;
    public const int Repair = 14;
    public const int Multishot = 20;
    public const int Tripleshot = 21;
    public const int Hellkite = 27;
    public const int EnhanceShot = 32;
    public const int LightningShot = 33;
    public const int PoisonShot = 34;
    public const int PiercingShot = 40;
    public const int Storm = 47;

    /// <summary>The weakness that outlasts skill 42's boost, until its second upgrade.</summary>
    internal const string Exhaustion = "DeAttackPower";
    internal const string Regeneration = "RegenHeal";

    // csharpier-ignore
    internal static readonly ILookup<int, SkillBuff> BySkill = new SkillBuff[]
    {
        new(1,  0, "BarrierDmg",      BarrierDmgR),
        new(4,  0, "AddEffectP",      AddEffectP),
        new(4,  1, "CriticalP",       CriticalP),
        new(4,  2, "AttackSpeed",     AttackSpeed),
        new(7,  0, "SlowDura"),
        new(7,  2, "AttackSpeed",     AttackSpeed),
        new(9,  0, "DPenetration",    DPenetration, Multiplier),
        new(10, 1, "DPenetration",    DPenetration, Factor),
        new(14, 1, "DamageReduce",    DamageReduce),
        new(14, 2, Regeneration),
        new(15, 0, "Defense",         Defense),
        new(15, 1, "AttackPower",     AttackPower, Factor),
        new(17, 1, "AttackSpeed",     AttackSpeed),
        new(20, 0, "SkillBuffCount"),
        new(21, 0, "SkillBuffCount"),
        new(21, 2, "CriticalP",       CriticalP),
        new(22, 0, "CriticalD",       CriticalD),
        new(22, 0, "DPenetration",    DPenetration, Multiplier),
        new(22, 1, "CriticalP",       CriticalP),
        new(22, 2, "CriticalD",       SCriticalD),
        new(23, 0, "AttackSpeed",     AttackSpeed),
        new(23, 0, "AttackPower",     AttackPower, Factor),
        new(23, 1, "CriticalP",       CriticalP),
        new(23, 1, "CriticalD",       CriticalD),
        new(27, 0, "AddNormalDamage"),
        new(27, 2, "AttackSpeed",     AttackSpeed),
        new(27, 2, "CriticalP",       CriticalP),
        new(31, 0, "AttackPower",     AttackPower, Factor),
        new(31, 0, "CriticalP",       CriticalP),
        new(31, 1, "CriticalD",       CriticalD),
        new(32, 0, "DamageP"),
        new(33, 0, "DamageP"),
        new(34, 0, "SkillBuffCount"),
        new(40, 0, "DamageP"),
        new(42, 0, "AttackPower",     AttackPower, Factor),
        new(42, 0, Exhaustion,        AttackPower, Factor),
        new(42, 2, "AttackSpeed",     AttackSpeed),
        new(45, 0, "EAttackSpeed",    EAttackSpeed, Factor),
        new(47, 0, "AttackSpeed",     AttackSpeed),
        new(47, 0, "AttackPower",     AttackPower, Factor),
        new(47, 2, "EAttackSpeed",    EAttackSpeed, Factor),
    }.ToLookup(buff => buff.Skill);
}

/// <param name="Upgrade">The upgrade of the skill from which on it starts: 0, 1 or 2.</param>
/// <param name="Type">The skill's effect that gives its value and duration.</param>
internal sealed record SkillBuff(int Skill, int Upgrade, string Type, StatString Stat = Null, BuffLayer Layer = Flat)
{
    /// <summary>What skill 42's boost gains to make up for the exhaustion that runs beside it.</summary>
    private const float ExhaustionPercent = 30;

    public bool IsUnlocked => Type == SkillBuffs.Exhaustion ? !IsUpgraded(2) : Upgrade == 0 || IsUpgraded(Upgrade);

    public BuffEffect EffectOf(SkillInstance skill)
    {
        var value = Value(Type);
        value = (Skill, Type) switch
        {
            (31, "CriticalP") when IsUpgraded(2) => value * Value("MultipleCriticalP"),
            (42, "AttackPower") => value + ExhaustionPercent,
            (45, _) when IsUpgraded(1) => value + Value("AddEAttackSpeed"),
            _ => value,
        };
        var charges = Skill switch
        {
            SkillBuffs.Multishot or SkillBuffs.Tripleshot or SkillBuffs.PoisonShot when Upgrade == 0 => (int)
                MathF.Round(value),
            SkillBuffs.PiercingShot => skill.data.skillBuffCount
                + (IsUpgraded(1) ? (int)Value("AddBuffCount1") : 0)
                + (IsUpgraded(2) ? (int)Value("AddBuffCount2") : 0),
            _ => 0,
        };
        return new BuffEffect(Stat, Layer, Stat is AttackSpeed or DamageReduce ? value : value * 0.01, charges);

        float Value(string effectType) => skill.GetEffectValue(effectType, true);
    }

    private bool IsUpgraded(int upgrade) => SkillLevels.CheckSkillLevel(Skill, upgrade);
}
