using Engine;
using Game.Battle;
using static Game.Define;
using static Game.Define.StatString;
using static Game.Define.StatusEffectType;

namespace Game.Screens;

/// <summary>
/// Describes a skill at the player's level, from shared sentences. Every number is asked of the same
/// <see cref="SkillInstance"/> that the fight asks.
/// </summary>
public sealed class SkillTexts(int index)
{
    private readonly SkillInstance skill = SkillInstance.Of(index + 1);

    private SkillData Data => skill.data;
    private float Damage => Value("DamageP");
    private float Weakness => Value("DamageReduce");
    private float WeakSeconds => Seconds("DamageReduce");

    // csharpier-ignore
    public string Description => Data.skillNum switch
    {
        1 => Boost("BarrierDmg", Plus(BarrierDmgR, Value("BarrierDmg"))),
        2 => Hit(Stun, Knockback),
        3 or 17 => Area(),
        4 => Boost(AddEffectP),
        5 => Join(Join(Hit(), Say("PassesOn")), Say("Drain")),
        6 => Hit(Airborne),
        7 => Say("OnHit", Seconds("SlowDura"), Names(Slow)),
        8 => Say("Bounce", Damage, Data.skillBuffCount),
        9 => Boost(DPenetration),
        10 => Join(Hit(), Weaken()),
        11 => Hit(Poison),
        12 => Hit(Frostbite),
        13 => Join(Hit(Burn), Say("Leaps")),
        14 => Say("Heal", Value("Heal")),
        15 => Boost("Defense", $"{GameManager.GetStatName(Defense)} +{Number(Value("Defense") * 0.01f)}"),
        16 => Say("Pierce", Damage),
        18 or 24 => Say("Strikes", Damage),
        19 => Hit(Bleed),
        20 => Say("Split", Charges, Data.skillCount),
        21 => Say("Burst", Charges, Data.skillCount),
        22 => Boost(CriticalD, DPenetration),
        23 => Boost(AttackSpeed, AttackPower),
        25 => Area(Slow, Pull),
        26 => Area(Poison),
        27 => Join(Boost("AddNormalDamage", Plus(Say("ArrowDamage"), Value("AddNormalDamage"))), Inflict(Bleed)),
        28 => Say("Hits", Damage, Data.skillCount),
        29 => Area(Airborne),
        30 => Join(Say("Many", Damage), Say("Critical")),
        31 => Boost(AttackPower, CriticalP),
        32 => Say("Ram", Seconds("DamageP"), Data.skillChance * 100, Damage),
        33 => Say("Lightning", Seconds("DamageP"), Damage),
        34 when IsMastered => Say("OnHit", Seconds("SkillBuffCount"), Names(Poison)),
        34 => Say("Venom", Charges, Value("Posion")),
        35 => Area(Frostbite),
        36 => Area(Stun),
        37 or 48 => Say("Ticks", Damage),
        38 => Join(Say("Ticks", Damage), Inflict(Pull)),
        39 => Area(Burn),
        40 => Say("Through", Data.skillBuffCount, Damage),
        41 => Join(Say("Pierce", Damage), Say("Extra", Cast.OfSkill(41).Hits - 1)),
        42 when IsMastered => Boost("AttackPower", Plus(AttackPower, Value("AttackPower") - Value("DeAttackPower"))),
        42 => Join(Boost(AttackPower), Say("Exhaust", -Value("DeAttackPower"), Effect("DeAttackPower").baseValueDura)),
        43 => Join(Area(), Weaken()),
        44 => Hit(Coma),
        45 => Boost("EAttackSpeed", CompanionSpeed("EAttackSpeed")),
        46 => Join(Hit(), Say("Critical")),
        47 => Join(Boost(AttackSpeed, AttackPower), Say("Sole")),
        49 => Area(Bleed, Poison, Burn, Frostbite, Stun),
        50 => Join(Say("Many", Damage), Say("Harvest", Value("Enhanced"), Weakness, WeakSeconds)),
        _ => throw new InvalidOperationException($"Skill {Data.skillNum} has no description."),
    };

    /// <summary>What the skill gains at <see cref="SkillLevels.FirstUpgradeLevel"/>.</summary>
    // csharpier-ignore
    public string FirstUpgrade => Data.skillNum switch
    {
        2 or 6 => Say("Twice"),
        3 or 29 => Inflict(Slow),
        4 or 22 => Also(CriticalP),
        5 or 30 or 37 => Inflict(Bleed),
        7 or 25 => Inflict(Bind),
        8 => Say("Extra", Value("AddBounce")),
        9 or 42 => Say("Lasts", skill.UpgradedSeconds),
        10 => Boost(DPenetration),
        11 => Inflict(Toxic),
        12 => Inflict(Freeze),
        13 => Inflict(Ignite),
        14 => Boost(DamageReduce),
        15 => Also(AttackPower),
        16 or 24 or 33 or 38 or 43 => Say("Wider"),
        17 => Boost(AttackSpeed),
        18 => Say("More"),
        19 or 27 => Inflict(Rupture),
        23 => Also(CriticalP, CriticalD),
        26 => Join(Weaken(), Say("Explode", Names(Poison))),
        28 => Say("Extra", Value("AddHits")),
        31 => Also(CriticalD),
        32 => Say("Knock"),
        34 => Weaken(),
        35 => Say("Shards"),
        36 => Say("LongStun"),
        39 => Say("Explode", Names(Burn)),
        40 => Say("Extra", Value("AddBuffCount1")),
        41 or 46 => Say("Volley", Value("Volley")),
        44 => Say("Explode", Names(Stun, Coma)),
        45 => Say("Also", CompanionSpeed("AddEAttackSpeed")),
        47 => Say("Renew"),
        48 => Say("Critical"),
        49 => Inflict(Rupture, Toxic, Ignite, Freeze, Coma),
        50 => Say("MoreFoes"),
        _ => Say("None"),
    };

    /// <summary>What the skill gains at <see cref="SkillLevels.SecondUpgradeLevel"/>.</summary>
    // csharpier-ignore
    public string SecondUpgrade => Data.skillNum switch
    {
        2 or 38 => Inflict(Coma),
        3 or 8 or 17 or 29 or 30 or 36 => Say("Twice"),
        4 or 7 => Also(AttackSpeed),
        SkillStats.DrainSkill => Say("DrainAll", SkillStats.DrainPercent),
        6 => Say("Lift"),
        10 => Say("Weaken", Weakness + Value("AddDamageReduce"), WeakSeconds),
        11 or 12 or 13 => Say("Free"),
        14 => Say("Regenerate", Seconds("RegenHeal"), Data.skillCount),
        15 => Say("Revive", Data.skillInnerCool),
        16 or 24 or 32 or 37 => Say("More"),
        18 => Say("Patient"),
        19 => Area(),
        20 => Join(Say("Endless"), Say("MoreFoes")),
        21 => Join(Say("Endless"), Also(CriticalP)),
        22 => Say("Also", Gain(SCriticalD, "CriticalD")),
        23 or 45 => Say("Lasts", skill.UpgradedSeconds),
        25 or 49 => Say("Wider"),
        26 => Inflict(Toxic),
        27 => Join(Also(AttackSpeed, CriticalP), Say("AllHits")),
        28 => Say("Critical"),
        31 => Say("Also", Plus(CriticalP, Value("CriticalP") * (Value("MultipleCriticalP") - 1))),
        33 => Say("AllHits"),
        34 => Join(Say("Endless"), Say("Lasts", skill.UpgradedSeconds)),
        35 => Say("KillBlast", Names(Freeze)),
        39 => Say("KillBlast", Names(Burn)),
        40 => Say("Extra", Value("AddBuffCount2")),
        41 => Weaken(),
        42 => Join(Say("Tireless"), Also(AttackSpeed)),
        43 => Join(Say("Bonus", Value("AddDamageP")), Inflict(Pull)),
        44 => Say("KillCooldown"),
        46 or 48 => Say("SpiritBow"),
        47 => Say("Also", CompanionSpeed("EAttackSpeed")),
        50 => Say("HarvestAll"),
        _ => Say("None"),
    };

    private bool IsMastered => SkillLevels.CheckSkillLevel(Data.skillNum, 2);
    private float Charges => MathF.Round(Value("SkillBuffCount"));

    private static string Number(float value) => FormattableString.Invariant($"<color=#8fe8b0>{value:#,0.#}</color>");

    private static string Say(string sentence, params object[] values) =>
        Texts.Format(
            "SkillText" + sentence,
            [.. values.Select(value => value is string text ? text : Number(Convert.ToSingle(value, null)))]
        );

    private static string Join(string first, string second) => $"{first} {second}".TrimEnd();

    private static string Plus(string name, float percent) => $"{name} +{Number(percent)}%";

    private static string Plus(StatString stat, float percent) => Plus(GameManager.GetStatName(stat), percent);

    private static string Names(params StatusEffectType[] statuses) =>
        string.Join(", ", statuses.Select(status => Texts.Get(StatusLook.Of(status).Name)));

    private static string Inflict(params StatusEffectType[] statuses) =>
        statuses.Length == 0 ? "" : Say("Inflict", Names(statuses));

    private SkillEffect Effect(string type) =>
        skill.GetEffect(type) ?? throw new InvalidOperationException($"Skill {Data.skillNum} has no effect {type}.");

    private float Value(string type) => skill.GetEffectValue(Effect(type), isValue: true);

    private float Seconds(string type) => skill.GetEffectValue(Effect(type), isValue: false);

    private string Hit(params StatusEffectType[] statuses) => Join(Say("Hit", Damage), Inflict(statuses));

    private string Area(params StatusEffectType[] statuses) => Join(Say("Area", Damage), Inflict(statuses));

    private string Weaken() => Say("Weaken", Weakness, WeakSeconds);

    private string Gain(StatString stat, string type) => Plus(stat, Value(type));

    private string Gains(StatString[] stats) => string.Join(", ", stats.Select(stat => Gain(stat, stat.ToString())));

    private string CompanionSpeed(string type) => Plus(Say("CompanionSpeed"), Value(type));

    private string Boost(string timedBy, string gains) => Say("Boost", Seconds(timedBy), gains);

    private string Boost(params StatString[] stats) => Boost(stats[0].ToString(), Gains(stats));

    private string Also(params StatString[] stats) => Say("Also", Gains(stats));
}
