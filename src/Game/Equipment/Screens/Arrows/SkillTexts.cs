/*
 * Composes three texts per skill: what it does, and what each of its two upgrades adds. Each text
 * is a switch on the skill number that combines small helpers: Say fills a shared sentence, Hit,
 * Area, Boost, Also, Inflict and Weaken pick the sentence and gather its values, and Join links
 * two results. The values are looked up by effect name in one SkillInstance, so the names used
 * here must exist in the skill's data. A skill missing from Description throws, while one missing
 * from an upgrade gets the "None" sentence.
 */
using Engine;
using Game.Battle;
using static Game.Define.StatString;
using static Game.Define.StatusEffectType;
using static Game.SkillNumber;

namespace Game.Screens;

/// <summary>
/// Describes a skill at the player's level, from shared sentences. Every number is asked of the same
/// <see cref="SkillInstance"/> that the fight asks.
/// </summary>
public sealed class SkillTexts(int index)
{
    /// <summary>
    /// SkillInstance counts skills from 1, the index from 0.
    /// </summary>
    private readonly SkillInstance skill = SkillInstance.Of(index + 1);

    private SkillData Data => skill.data;
    /// <summary>
    /// These shorthands are evaluated on each use and throw if the skill lacks the effect, so use
    /// them only in the arms of skills that have it.
    /// </summary>
    private float Damage => Value("DamageP");
    private float Weakness => Value("DamageReduce");
    private float WeakSeconds => Seconds("DamageReduce");

    // csharpier-ignore
    public string Description => Data.skillNum switch
    {
        DomeBreaker => Boost("BarrierDmg", Plus(BarrierDmgR, Value("BarrierDmg"))),
        KnockoutShot => Hit(Stun, Knockback),
        BurstingArrow or LeafStorm => Area(),
        LuckyClover => Boost(CriticalP, CriticalD),
        RockSplitter => Join(Join(Hit(), Say("PassesOn")), Say("Drain")),
        RisingVolley => Hit(Airborne),
        LeadenFeet => Say("OnHit", Seconds("SlowDura"), Names(Slow)),
        Ricochet => Say("Bounce", Damage, Data.skillBuffCount),
        ShieldPiercer => Boost(DPenetration, CriticalD),
        ArmorBreaker => Join(Hit(), Weaken()),
        BlightFlame => Hit(Poison),
        FrostArrow => Hit(Frostbite),
        ShootingStar => Join(Hit(Burn), Say("Leaps")),
        MendingWalls => Say("Heal", Value("Heal")),
        GuardianWings => Boost(Defense, DamageReduce),
        CrescentWave => Say("Pierce", Damage),
        Thundercloud or FalconDive => Say("Strikes", Damage),
        Pincushion => Hit(Bleed),
        SplitShot => Say("Split", Charges, Data.skillCount),
        RapidFire => Say("Burst", Charges, Data.skillCount),
        HawkEye => Boost(CriticalD, DPenetration),
        WarHorn => Boost(AttackSpeed, AttackPower),
        HuntersNet => Area(Slow, Pull),
        PoisonMire => Area(Poison),
        FullDraw => Join(Boost("AddNormalDamage", Plus(Say("ArrowDamage"), Value("AddNormalDamage"))), Inflict(Bleed)),
        MarkedPrey => Say("Hits", Damage, Data.skillCount),
        Whirlwind => Area(Airborne),
        ArrowRain => Join(Say("Many", Damage), Say("Critical")),
        Bullseye => Boost(AttackPower, CriticalP),
        BatteringRam => Say("Ram", Seconds("DamageP"), Data.skillChance * 100, Damage, RamSeconds),
        ChargedTips => Say("Lightning", Seconds("DamageP"), Damage),
        FrogVenom when IsMastered => Say("OnHit", Seconds("SkillBuffCount"), Names(Poison)),
        FrogVenom => Say("Venom", Charges, Value("Posion")),
        IceSpires => Area(Frostbite),
        TollingBell => Area(Stun),
        BladeWheel or Judgement => Say("Ticks", Damage),
        BlackHole => Join(Say("Ticks", Damage), Inflict(Pull)),
        Firebird => Area(Burn),
        ThroughAndThrough => Say("Through", Data.skillBuffCount, Damage),
        SiegeBolt => Join(Say("Pierce", Damage), Say("Extra", Cast.OfSkill(SiegeBolt).Hits - 1)),
        BattleFury when IsMastered => Boost("AttackPower", Plus(AttackPower, Value("AttackPower") - Value("DeAttackPower"))),
        BattleFury => Join(Boost(AttackPower), Say("Exhaust", -Value("DeAttackPower"), Effect("DeAttackPower").baseValueDura)),
        Earthshaker => Join(Area(), Weaken()),
        Meteor => Hit(Coma),
        WingedHour => Boost(EAttackSpeed, CriticalD),
        HeavensBow => Join(Hit(), Say("Critical")),
        Coronation => Join(Boost(AttackSpeed, AttackPower), Say("Sole")),
        FivePetals => Area(Bleed, Poison, Burn, Frostbite, Stun),
        LastHarvest => Join(Say("Many", Damage), Say("Harvest", Value("Enhanced"), Weakness, WeakSeconds)),
        _ => throw new InvalidOperationException($"Skill {Data.skillNum} has no description."),
    };

    /// <summary>What the skill gains at <see cref="SkillLevels.FirstUpgradeLevel"/>.</summary>
    // csharpier-ignore
    public string FirstUpgrade => Data.skillNum switch
    {
        KnockoutShot or RisingVolley => Say("Twice"),
        BurstingArrow or Whirlwind => Inflict(Slow),
        LuckyClover => Also(AddEffectP, CriticalD),
        HawkEye => Also(CriticalP, CriticalD),
        RockSplitter or ArrowRain or BladeWheel => Inflict(Bleed),
        LeadenFeet or HuntersNet => Inflict(Bind),
        Ricochet => Say("Extra", Value("AddBounce")),
        ShieldPiercer or BattleFury => Say("Lasts", skill.UpgradedSeconds),
        ArmorBreaker => Boost(DPenetration, CriticalD),
        BlightFlame => Inflict(Toxic),
        FrostArrow => Inflict(Freeze),
        ShootingStar => Inflict(Ignite),
        MendingWalls => Boost(DamageReduce),
        GuardianWings => Also(AttackPower),
        CrescentWave or FalconDive or ChargedTips or BlackHole or Earthshaker => Say("Wider"),
        LeafStorm => Boost(AttackSpeed, CriticalD),
        Thundercloud => Say("More"),
        Pincushion or FullDraw => Inflict(Rupture),
        WarHorn => Also(CriticalP, CriticalD),
        PoisonMire => Join(Weaken(), Say("Explode", Names(Poison))),
        MarkedPrey => Say("Extra", Value("AddHits")),
        Bullseye => Also(CriticalD),
        BatteringRam => Say("Knock"),
        FrogVenom => Weaken(),
        IceSpires => Say("Shards"),
        TollingBell => Say("LongStun"),
        Firebird => Say("Explode", Names(Burn)),
        ThroughAndThrough => Say("Extra", Value("AddBuffCount1")),
        SiegeBolt or HeavensBow => Say("Volley", Value("Volley")),
        Meteor => Say("Explode", Names(Stun, Coma)),
        WingedHour => Say("Also", Gain(EAttackSpeed, "AddEAttackSpeed")),
        Coronation => Say("Renew"),
        Judgement => Say("Critical"),
        FivePetals => Inflict(Rupture, Toxic, Ignite, Freeze, Coma),
        LastHarvest => Say("MoreFoes"),
        _ => Say("None"),
    };

    /// <summary>What the skill gains at <see cref="SkillLevels.SecondUpgradeLevel"/>.</summary>
    // csharpier-ignore
    public string SecondUpgrade => Data.skillNum switch
    {
        KnockoutShot or BlackHole => Inflict(Coma),
        BurstingArrow or Ricochet or LeafStorm or Whirlwind or ArrowRain or TollingBell => Say("Twice"),
        LuckyClover or LeadenFeet => Also(AttackSpeed, CriticalD),
        RockSplitter => Say("DrainAll", SkillStats.DrainPercent),
        RisingVolley => Say("Lift"),
        ArmorBreaker => Say("Weaken", Weakness + Value("AddDamageReduce"), WeakSeconds),
        BlightFlame or FrostArrow or ShootingStar => Say("Free"),
        MendingWalls => Say("Regenerate", Seconds("RegenHeal"), Data.skillCount),
        GuardianWings => Say("Revive", Data.skillInnerCool),
        CrescentWave or FalconDive or BatteringRam or BladeWheel => Say("More"),
        Thundercloud => Say("Patient"),
        Pincushion => Area(),
        SplitShot => Join(Say("Endless"), Say("MoreFoes")),
        RapidFire => Join(Say("Endless"), Also(CriticalP, CriticalD)),
        HawkEye => Say("Also", Gain(SCriticalD, "CriticalD")),
        WarHorn or WingedHour => Say("Lasts", skill.UpgradedSeconds),
        HuntersNet or FivePetals => Say("Wider"),
        PoisonMire => Inflict(Toxic),
        FullDraw => Join(Also(AttackSpeed, CriticalP, CriticalD), Say("AllHits")),
        MarkedPrey => Say("Critical"),
        Bullseye => Also(CriticalP, CriticalD),
        ChargedTips => Say("AllHits"),
        FrogVenom => Join(Say("Endless"), Say("Lasts", skill.UpgradedSeconds)),
        IceSpires => Say("KillBlast", Names(Freeze)),
        Firebird => Say("KillBlast", Names(Burn)),
        ThroughAndThrough => Say("Extra", Value("AddBuffCount2")),
        SiegeBolt => Weaken(),
        BattleFury => Join(Say("Tireless"), Also(AttackSpeed, CriticalD)),
        Earthshaker => Join(Say("Bonus", Value("AddDamageP")), Inflict(Pull)),
        Meteor => Say("KillCooldown"),
        HeavensBow or Judgement => Say("SpiritBow"),
        Coronation => Also(EAttackSpeed),
        LastHarvest => Say("HarvestAll"),
        _ => Say("None"),
    };

    /// <summary>
    /// True once the second upgrade is in force. Description uses it where that upgrade rewrites
    /// the base sentence instead of adding one; such a "when" arm must stand before the plain arm
    /// of the same skill, or it could not be reached.
    /// </summary>
    private bool IsMastered => skill.Upgrade == 2;
    /// <summary>
    /// The seconds in the "Ram" sentence: the second upgrade swaps the skill's inner cooldown for
    /// the value of its ReplaceInner effect. That effect is looked up only then, so it is not
    /// needed earlier.
    /// </summary>
    private float RamSeconds => IsMastered ? Value("ReplaceInner") : Data.skillInnerCool;
    /// <summary>
    /// The count may come out as a fraction, so it is shown as a whole number: 3.6 becomes 4. Exact
    /// halves go to the even neighbor, so 2.5 becomes 2.
    /// </summary>
    private float Charges => MathF.Round(Value("SkillBuffCount"));

    /// <summary>
    /// Puts the number in the color that sets values apart from the sentence around them.
    /// </summary>
    private static string Number(float value) => $"<color=#8fe8b0>{NumberText.Decimal(value, 1)}</color>";

    /// <summary>
    /// Looks up the sentence under "SkillText" plus its name, so Say("Hit", 120f) uses the key
    /// "SkillTextHit". Numbers of any type are converted and colored here. Strings go in untouched,
    /// because fragments from Plus or Gain already carry their color and a list of names needs
    /// none. The order of the values must match the placeholders of the sentence.
    /// </summary>
    private static string Say(string sentence, params object[] values) =>
        Texts.Format(
            "SkillText" + sentence,
            [.. values.Select(value => value is string text ? text : Number(Convert.ToSingle(value, null)))]
        );

    private static string Join(string first, string second) => Phrases.Sentences(first, second);

    /// <summary>
    /// Adds the percent sign itself, so the value must already be in percent: 25 reads as +25%, and
    /// 0.25 would not.
    /// </summary>
    private static string Plus(string name, float percent) => $"{name} +{Number(percent)}%";

    private static string Plus(StatString stat, float percent) => Plus(GameManager.GetStatName(stat), percent);

    /// <summary>
    /// Takes the display name of each status from StatusLook and joins them into one phrase, so a
    /// sentence needs a single placeholder however many statuses there are.
    /// </summary>
    private static string Names(params StatusEffectType[] statuses) =>
        Phrases.List(statuses.Select(status => Texts.Get(StatusLook.Of(status).Name)));

    /// <summary>
    /// Without a status it gives an empty text, which lets Hit() and Area() be called for skills
    /// that only deal damage.
    /// </summary>
    private static string Inflict(params StatusEffectType[] statuses) =>
        statuses.Length == 0 ? "" : Say("Inflict", Names(statuses));

    /// <summary>
    /// Throws instead of returning null, so a wrong effect name shows up as an error that names the
    /// skill and the effect, not as a wrong number in the text. SkillDetail asks for all three
    /// texts, so an error in an upgrade text also stops the panel for a player who has not reached
    /// that upgrade.
    /// </summary>
    private SkillEffect Effect(string type) =>
        skill.GetEffect(type) ?? throw new InvalidOperationException($"Skill {Data.skillNum} has no effect {type}.");

    /// <summary>
    /// An effect carries two numbers: Value reads its strength and Seconds its duration, told apart
    /// only by isValue. The same name can serve both, as DamageReduce does for Weakness and
    /// WeakSeconds.
    /// </summary>
    private float Value(string type) => skill.GetEffectValue(Effect(type), isValue: true);

    private float Seconds(string type) => skill.GetEffectValue(Effect(type), isValue: false);

    /// <summary>
    /// Damage is always stated first, followed by the statuses, if any. Area does the same with its
    /// own sentence.
    /// </summary>
    private string Hit(params StatusEffectType[] statuses) => Join(Say("Hit", Damage), Inflict(statuses));

    private string Area(params StatusEffectType[] statuses) => Join(Say("Area", Damage), Inflict(statuses));

    private string Weaken() => Say("Weaken", Weakness, WeakSeconds);

    /// <summary>
    /// Defense is the one stat written as a plain amount: its value is divided by 100 and gets no
    /// percent sign, so 500 reads as +5. The effect name is passed apart from the stat, because an
    /// upgrade may keep its gain under another name, such as AddEAttackSpeed for EAttackSpeed.
    /// </summary>
    private string Gain(StatString stat, string type) =>
        stat == Defense ? $"{GameManager.GetStatName(stat)} +{Number(Value(type) * 0.01f)}" : Plus(stat, Value(type));

    /// <summary>
    /// Relies on the effect having the same name as the StatString member, so renaming a member
    /// breaks the lookup.
    /// </summary>
    private string Gains(StatString[] stats) => Phrases.List(stats.Select(stat => Gain(stat, stat.ToString())));

    /// <summary>
    /// For boosts whose gain text is made by the caller; timedBy names the effect whose duration is
    /// shown.
    /// </summary>
    private string Boost(string timedBy, string gains) => Say("Boost", Seconds(timedBy), gains);

    /// <summary>
    /// The duration is that of the first stat alone: Boost(CriticalP, CriticalD) lists both gains
    /// but shows the seconds of CriticalP. The order of the arguments therefore matters, and at
    /// least one stat is required.
    /// </summary>
    private string Boost(params StatString[] stats) => Boost(stats[0].ToString(), Gains(stats));

    /// <summary>
    /// Lists gains without a duration, unlike Boost, so it suits upgrades that extend an effect
    /// already described.
    /// </summary>
    private string Also(params StatString[] stats) => Say("Also", Gains(stats));
}
