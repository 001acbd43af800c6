/*
 * Keeps the effects on one monster from ApplyEffect until they expire or ResetEffect drops them.
 * ApplyEffect and Expire both end in Reevaluate, which marks the strongest effect of the type,
 * sets off a burst when several are present, and refreshes visuals and debuffs. OnUpdate advances
 * the effects, deals their ticks and expires them. The effect objects come from a shared pool and
 * return to it, so a reference must not be used once its effect has left the list. Ticks and
 * bursts can kill the unit, which calls for care with the order of steps.
 */
using System.Numerics;
using Engine;
using static Game.Define.StatusEffectType;

namespace Game.Battle;

/// <summary>The status effects on one monster: which it accepts, their ticks, debuffs and bursts.</summary>
public sealed class StatusEffectController : Component
{
    private const double RuptureShare = 0.1;
    private const float ToxicRadius = 1;
    private const float LiftHeight = 0.8f;

    private readonly List<ActiveStatusEffect> effects = [];

    [Wired(".")]
    private MonsterEntity entity = null!;
    private StatusVisuals visuals = null!;

    /// <summary>In the order of their arrival.</summary>
    public IReadOnlyList<ActiveStatusEffect> ActiveEffects => effects;

    /// <summary>
    /// Resistance is asked at each read, so a stun already on the list stops counting while the
    /// monster resists control.
    /// </summary>
    public bool IsStunned => !entity.ResistsControl && HasEffect(Stun, Coma);

    /// <summary>
    /// One stack for all controllers: an effect freed by one monster may serve another next.
    /// </summary>
    private static Stack<ActiveStatusEffect> Pool => App.Current.Shared<Stack<ActiveStatusEffect>>();
    private static PlayerStats Attacker => StatManager.Instance.Stats;

    public override void OnWake()
    {
        base.OnWake();
        visuals = new StatusVisuals(entity.Enemy);
    }

    public bool HasEffect(StatusEffectType type) => GetActiveStatusEffect(type) != null;

    public bool HasEffect(StatusEffectType type, StatusEffectType other) => HasEffect(type) || HasEffect(other);

    /// <summary>The oldest effect of the type.</summary>
    public ActiveStatusEffect? GetActiveStatusEffect(StatusEffectType type)
    {
        foreach (var effect in effects)
        {
            if (effect.Type == type)
                return effect;
        }
        return null;
    }

    public void ApplyEffect(StatusEffectType type, float seconds, float value = 0) =>
        ApplyEffect(StatusEffectData.Of(type), seconds, value);

    /// <param name="seconds">Before the player's bonus to the duration of effects.</param>
    /// <param name="value">The percent of a Slow, the distance of a Knockback, the skill of an Airborne.</param>
    public void ApplyEffect(StatusEffectData data, float seconds, float value = 0)
    {
        // The passive may swap the data, so the type is read only afterwards.
        data = ZirerPassiveEvent.GetUpgradeStatusEffect(data);
        var type = data.statusEffectType;
        if (entity.IsDeath || !Object.Active || IsImmuneTo(type))
            return;
        // The bonus is a fraction: 0.25 turns 4 seconds into 5.
        seconds *= 1 + Attacker.Final(StatString.BadEffectT);
        // A StatChange from a source already present renews that effect instead of adding a
        // second. Other types are added each time, which is how two of a type come together and
        // burst.
        if (type == StatChange && RenewSameSource(data, seconds))
            return;

        var effect = Pool.TryPop(out var free) ? free : new ActiveStatusEffect();
        effect.Start(data, seconds, value);
        effects.Add(effect);
        // A knockback moves the unit along x at once; a negative value moves it left.
        if (type == Knockback)
            Object.Position += new Vector2(value, 0);
        else if (type == Airborne)
            Lift(seconds, (int)value);
        Reevaluate(type);
    }

    /// <summary>Drops every effect. At a death a Toxic bursts first.</summary>
    public void ResetEffect(bool isDie = false)
    {
        if (effects.Count == 0)
            return;
        // The list must be asked before it is cleared, but the burst waits until the end. If its
        // damage leads back here, the list is already empty and the call returns at once.
        var bursts = isDie && HasEffect(Toxic);
        foreach (var effect in effects)
            Pool.Push(effect);
        effects.Clear();
        entity.Stats.takeDmg = 0;
        visuals.RemoveMarks();
        Refresh();
        if (bursts)
            Burst(Toxic);
    }

    public override void OnUpdate()
    {
        // The loop runs backwards, so that removing the current effect does not skip another.
        base.OnUpdate();
        // Any hit can kill the unit, which empties the list.
        for (var i = effects.Count - 1; i >= 0 && i < effects.Count && !entity.IsDeath; i--)
        {
            var effect = effects[i];
            if (effect.Advance(Time.Delta))
            {
                var damage = DamageManager.CalculateTickDamage(Attacker, entity.Stats, effect.data.tickDamage);
                var (factor, kind) = ZirerPassiveEvent.RollTick(Attacker, effect.Type);
                Hurt(damage * factor, effect.Type, kind, isTick: true);
            }
            // When the tick has killed the unit, the list is already cleared and its effects are
            // in the pool. Remove then returns false, which keeps this one from being pushed
            // twice.
            if (effect.IsExpired && effects.Remove(effect))
                Expire(effect);
        }
    }

    public override void OnDisable()
    {
        ResetEffect();
        base.OnDisable();
    }

    /// <summary>
    /// Each group asks only its own resistance. Coma stuns as well, but falls under the last case.
    /// </summary>
    private bool IsImmuneTo(StatusEffectType type) =>
        type switch
        {
            StatChange => entity.Invincibility,
            Stun or Slow or Bind => entity.ResistsControl,
            Flinch or Airborne or Knockback or Pull => entity.ResistsDisplacement,
            _ => entity.Invincibility || entity.effectImmun,
        };

    /// <summary>
    /// Only a Whirlwind whose skill level check passes slows on landing: 70 percent for 5 seconds.
    /// This goes through ApplyEffect, so immunity and the duration bonus apply to it too.
    /// </summary>
    private void Lift(float seconds, int skill)
    {
        var slowsOnLanding = skill == SkillNumber.Whirlwind && SkillLevels.CheckSkillLevel(skill, 1);
        entity.Enemy.ApplyAirborneStun(seconds, LiftHeight, landed: slowsOnLanding ? SlowDown : null);

        static void SlowDown(Enemy enemy) => enemy.monsterEntity.statusEffectController.ApplyEffect(Slow, 5, 70);
    }

    private bool RenewSameSource(StatusEffectData data, float seconds)
    {
        foreach (var effect in effects)
        {
            if (!effect.HasSourceOf(data))
                continue;
            effect.Renew(data, seconds);
            Refresh();
            return true;
        }
        return false;
    }

    private void Expire(ActiveStatusEffect effect)
    {
        // The type and the burst are read before the push, because a pooled effect can be started
        // again with other data.
        var type = effect.Type;
        var bursts = type is Rupture or Toxic && effect.data.tickInterval != 0;
        Pool.Push(effect);
        // The mark goes even if others of the type remain; the refresh in Reevaluate puts it back
        // when that type still has the lowest priority number.
        visuals.RemoveMark(type);
        Reevaluate(type);
        // Reevaluate can itself burst and kill the unit, hence the second look at its death.
        if (bursts && !entity.IsDeath)
            Burst(type);
    }

    /// <summary>Finds the strongest effect of a type. Two or more of a type burst.</summary>
    private void Reevaluate(StatusEffectType type)
    {
        ActiveStatusEffect? strongest = null;
        var count = 0;
        foreach (var effect in effects)
        {
            if (effect.Type != type)
                continue;
            count++;
            effect.IsStrongest = false;
            if (strongest == null || effect.IsStrongerThan(strongest))
                strongest = effect;
        }
        strongest?.IsStrongest = true;
        // This also holds after an expiry: when one of three Ignites runs out, the two left burst
        // again.
        if (count >= 2)
            Burst(type);
        Refresh();
    }

    /// <summary>
    /// Types without a case here only play their visual, if they have one.
    /// </summary>
    private void Burst(StatusEffectType type)
    {
        visuals.PlayBurst(type);
        switch (type)
        {
            case Toxic:
                var cloud = new Shot(AttackType.Dot)
                {
                    Skill = new(0, StatusEffectData.Of(type).burstDamage),
                    Dot = type,
                };
                AreaHits.Instance.Hit(Object.Position, ToxicRadius, cloud);
                break;
            case Rupture:
                // With takeDmg at 5000 the burst deals 500. The sum is cleared after the hit, even
                // when invincibility blocked it, so the next burst counts only what comes later.
                Hurt(entity.Stats.takeDmg * RuptureShare, type);
                entity.Stats.takeDmg = 0;
                break;
            case Ignite:
                var blast = new Shot(AttackType.Skill)
                {
                    Skill = new(0, StatusEffectData.Of(type).burstDamage),
                    ExtraBonus = ZirerPassiveEvent.GetExtraDamage(entity.Enemy),
                };
                Hurt(DamageManager.CalculateDamage(Attacker, entity.Stats, blast), type);
                break;
        }
    }

    private void Hurt(double damage, StatusEffectType type, DamageKind kind = DamageKind.Plain, bool isTick = false)
    {
        if (damage <= 0 || entity.Invincibility)
            return;
        DamageMeterManager.Instance.Report(new MeterSource(DamageSource.Dot, (int)type), damage);
        entity.TakeDamage(damage, kind, new HitDetails { IsTick = isTick, Dot = type });
    }

    private void Refresh()
    {
        visuals.Show(effects);
        StatusDebuffs.Apply(effects, entity.Stats, canBeSlowed: !entity.ResistsControl);
    }
}
