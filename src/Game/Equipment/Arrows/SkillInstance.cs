using static Game.SkillNumber;

namespace Game;

/// <summary>A skill at a level: gives the value and the duration of each of its effects.</summary>
public sealed record SkillInstance(SkillData data, int level)
{
    /// <summary>The duration that some skills get with an upgrade.</summary>
    public float UpgradedSeconds => GetEffect("ReplaceDura")!.baseValue * (Skill == FrogVenom ? 1 : Stretch);

    /// <summary>How many upgrades it has: 0, 1 or 2.</summary>
    public int Upgrade => SkillLevels.UpgradeAt(level);

    private static float Stretch => 1 + StatManager.Instance.Stats.Final(StatString.BuffT);
    private int Skill => data.skillNum;

    /// <summary>
    /// The skill at the player's level. A companion may cast one that the player lacks: that is level 0.
    /// </summary>
    public static SkillInstance Of(int skill) => new(SkillData.Of(skill), Math.Max(0, SkillLevels.Level(skill)));

    public SkillEffect? GetEffect(string effectType) => data.GetEffect(effectType);

    /// <summary>The value or else the seconds of an effect; -1 when the skill has none of that type.</summary>
    public float GetEffectValue(string effectType, bool isValue) =>
        GetEffect(effectType) is { } effect ? GetEffectValue(effect, isValue) : -1;

    public float GetEffectValue(SkillEffect effect, bool isValue)
    {
        var (value, seconds) = AtLevelZero(effect);
        if (!effect.isFixed)
            (value, seconds) = Grow(effect.effectType, value, seconds);
        return isValue ? value : seconds;
    }

    private (float Value, float Seconds) AtLevelZero(SkillEffect effect)
    {
        var stretch = Stretch;
        var skillSeconds = data.skillDuration * stretch;
        var buffSeconds = effect.baseValueDura * (effect.isFixed ? 1 : stretch);
        var (value, seconds) = effect.effectType switch
        {
            "Bleed" or "Poison" or "Burn" or "Frostbite" or "Stun" or "Coma" or "Freeze" or "Own2Burn" => (
                0,
                effect.baseValueDura
            ),
            "AddCount" => (0, data.skillDuration),
            "Slow" => (effect.baseValue, effect.baseValueDura),
            // The exhaustion outlasts the boost that it follows.
            "DeAttackPower" => (effect.baseValue, buffSeconds + (Upgrade >= 1 ? UpgradedSeconds : skillSeconds)),
            var type when IsStatBuff(type) => (effect.baseValue, HasUpgradedSeconds ? UpgradedSeconds : buffSeconds),
            _ => (effect.baseValue, 0),
        };
        if (seconds == 0)
            return (value, skillSeconds);
        // The value of a status effect is how long it lasts.
        return (value == 0 && !effect.isFixed ? seconds : value, seconds);
    }

    /// <summary>What the level and the grade make of an effect.</summary>
    private (float Value, float Seconds) Grow(string effectType, float value, float seconds)
    {
        if (Skill == FrogVenom && Upgrade == 2)
            return (UpgradedSeconds, UpgradedSeconds);
        var grade = SkillLevels.CalSkillRankCon(Skill - 1);
        var levelPercent = SkillLevels.CalSkillStarCon(Skill - 1) * level;
        var growth = (1 + levelPercent * 0.01f) * grade;
        switch (effectType)
        {
            case "DamageP" or "Own1DamageP" or "Own2DamageP" or "ExplosionDamageP":
                var percent = (value + levelPercent) * grade;
                // Only the damage of these three comes with a buff, which lasts.
                return (percent, Skill is BatteringRam or ChargedTips or ThroughAndThrough ? seconds : percent);
            case "Stun" when Skill == KnockoutShot:
                return (seconds * grade, seconds * grade);
            case "Stun" or "Posion": // spelled as in the table
                return (seconds * growth, seconds * growth);
            case "InnerCooltime":
                return (value * (1 - levelPercent * 0.005f) * grade, seconds * Stretch);
            default:
                return (value * growth, seconds);
        }
    }

    private bool HasUpgradedSeconds =>
        (Skill is ShieldPiercer or BattleFury && Upgrade >= 1) || (Skill is WarHorn or WingedHour && Upgrade == 2);

    private static bool IsStatBuff(string type) =>
        type
            is "AttackPower"
                or "AttackSpeed"
                or "EAttackSpeed"
                or "CriticalP"
                or "CriticalD"
                or "DPenetration"
                or "DamageReduce"
                or "BarrierDmg"
                or "AddEffectP"
                or "AddNormalDamage";
}
