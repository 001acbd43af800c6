using static Game.SkillNumber;

namespace Game;

/// <summary>A skill at a level: gives the value and the duration of each of its effects.</summary>
public sealed record SkillInstance(SkillData data, int level)
{
    /// <summary>The duration that some skills get with an upgrade.</summary>
    public float UpgradedSeconds => GetEffect("ReplaceDura")!.baseValue * (Skill == FrogVenom ? 1 : Stretch);

    private static float Stretch => 1 + StatManager.Instance.Stats.Final(Define.StatString.BuffT);
    private int Skill => data.skillNum;

    /// <summary>
    /// The skill at the player's level. A companion may cast one that the player lacks: that is level 0.
    /// </summary>
    public static SkillInstance Of(int skill) => new(SkillData.Of(skill), Math.Max(0, SkillLevels.Level(skill)));

    public SkillEffect? GetEffect(string effectType)
    {
        foreach (var effect in data.effects)
        {
            if (effect.effectType == effectType)
                return effect;
        }
        return null;
    }

    /// <summary>The value or else the seconds of an effect; -1 when the skill has none of that type.</summary>
    public float GetEffectValue(string effectType, bool isValue) =>
        GetEffect(effectType) is { } effect ? GetEffectValue(effect, isValue) : -1;

    public float GetEffectValue(SkillEffect effect, bool isValue)
    {
        var stretch = Stretch;
        var skillSeconds = data.skillDuration * stretch;
        var (value, seconds) = Unscaled(effect, stretch);
        if (seconds == 0)
            seconds = skillSeconds;
        else if (value == 0 && !effect.isFixed)
            value = seconds;
        if (effect.isFixed)
            return isValue ? value : seconds;
        if (Skill == FrogVenom && IsUpgraded(2))
            return UpgradedSeconds;

        var rank = SkillLevels.CalSkillRankCon(Skill - 1);
        var levelPercent = SkillLevels.CalSkillStarCon(Skill - 1) * level;
        var growth = (1 + levelPercent * 0.01f) * rank;
        return effect.effectType switch
        {
            "DamageP" or "Own1DamageP" or "Own2DamageP" or "ExplosionDamageP" => !isValue
            && Skill is BatteringRam or ChargedTips or ThroughAndThrough
                ? skillSeconds
                : (value + levelPercent) * rank,
            "Stun" when Skill == KnockoutShot => seconds * rank,
            "Stun" or "Posion" => seconds * growth,
            "InnerCooltime" => isValue ? value * (1 - levelPercent * 0.005f) * rank : seconds * stretch,
            _ => isValue ? value * growth : seconds,
        };
    }

    private (float Value, float Seconds) Unscaled(SkillEffect effect, float stretch) =>
        effect.effectType switch
        {
            "Bleed" or "Poison" or "Burn" or "Frostbite" or "Stun" or "Coma" or "Freeze" or "Own2Burn" => (
                0,
                effect.baseValueDura
            ),
            "AddCount" => (0, data.skillDuration),
            "Slow" => (effect.baseValue, effect.baseValueDura),
            "DeAttackPower" => (
                effect.baseValue,
                BuffSeconds(effect, stretch, false) + (IsUpgraded(1) ? UpgradedSeconds : data.skillDuration * stretch)
            ),
            var type when IsStatBuff(type) => (effect.baseValue, BuffSeconds(effect, stretch, HasReplacedSeconds)),
            _ => (effect.baseValue, 0),
        };

    private bool HasReplacedSeconds =>
        (Skill is ShieldPiercer or BattleFury && IsUpgraded(1)) || (Skill is WarHorn or WingedHour && IsUpgraded(2));

    private float BuffSeconds(SkillEffect effect, float stretch, bool isReplaced) =>
        isReplaced ? UpgradedSeconds : effect.baseValueDura * (effect.isFixed ? 1 : stretch);

    private bool IsUpgraded(int upgrade) => SkillLevels.CheckSkillLevel(Skill, upgrade);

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
