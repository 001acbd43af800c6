/*
 * Turns a Shot of the player's side into damage on a monster. Attack shakes the target, applies
 * the skill's effects and calls DamageAttack, where RollDamage picks the formula, perks and
 * passives answer, and the result goes to the meter, the monster and the castle's healing.
 * ZirerAttack is a shorter path of its own, without perks, drain or HitResult. The order matters:
 * effects applied before the amount is worked out can count for this hit, later ones only for the
 * next.
 */
using Engine;

namespace Game.Battle;

/// <summary>
/// Deals the hits of the player's side: rolls criticals, takes the amount off a monster, runs what follows.
/// </summary>
public sealed class PlayerHits : Singleton<PlayerHits>
{
    /// <summary>Of the damage of a spellbow's heavy arrow, at each of its bounces.</summary>
    public const double HeavyBounceShare = 0.9;

    private const double DrainingSkillShare = 0.3;
    public const float DrainIntervalSeconds = 2;
    public const int LightWeakRaidBoss = 5;

    private readonly StatusEffectData perkWeakness = StatusEffectData.Weakness(
        "Perk6_WeakBreak",
        Perks.Number(Perks.SkillWeakens, 0)
    );

    private readonly PlayerStats stats = StatManager.Instance.Stats;
    /// <summary>
    /// One timer for all shots; starting at 0, it does not hold back the first drain.
    /// </summary>
    private double nextDrainAt;

    /// <summary>The direct hit of an arrow: its skill's status effects, then its damage.</summary>
    public HitResult Attack(MonsterEntity target, in Shot shot)
    {
        if (!ShakeTarget(target))
            return default;
        var followUp = shot.SkillNum > 0 ? SkillHitEffects.Apply(target, shot.SkillNum) : FollowUp.None;
        var result = DamageAttack(target, shot);
        // The result already holds what a kill brings, so the two sets of flags are joined, not
        // replaced.
        return result with { FollowUp = result.FollowUp | followUp };
    }

    /// <summary>The damage alone, as an explosion deals it.</summary>
    public HitResult DamageAttack(MonsterEntity target, in Shot shot)
    {
        var (amount, kind) = RollDamage(target, shot);
        var damage = target.Invincibility ? 0 : amount;
        // Perks and passives get the amount before the bounce factor: for a Ricochet bounce rolled
        // at 1000 they see 1000, but the meter, the monster and Drain get 500.
        TriggerPerksAndPassives(target, shot, damage);
        damage *= BounceFactor(shot);

        // Read before the damage, so that a hit on a monster already dead does not count as a
        // kill.
        var wasAlive = !target.IsDeath;
        // Null passes too; only a fixed 0 leaves the monster and the meter alone.
        if (shot.FixedDamage != 0)
        {
            if (MeterSource.Of(shot) is { } source)
                DamageMeterManager.Instance.Report(source, damage);
            target.TakeDamage(damage, kind, new HitDetails { IsSub = shot.Kind == AttackType.Sub, Dot = shot.Dot });
        }
        Drain(shot, damage);

        var killed = wasAlive && target.IsDeath;
        var followUp = killed ? SkillHitEffects.OnKill(shot.SkillNum) : FollowUp.None;
        return new HitResult(damage, kind, killed, followUp);
    }

    /// <param name="attackPower">The factor of the companion's attack on the archer's attack power.</param>
    public void ZirerAttack(MonsterEntity target, double attackPower, int zirerNum)
    {
        if (!ShakeTarget(target))
            return;
        var weapon = ZirerWeapons.BonusOf(zirerNum);
        var type = ZirerDatabase.GetZirerType(zirerNum);
        var phase = Criticals.Roll(stats.Final(StatString.ECriticalP) + weapon.CriticalRate, StatLimits.SkillCriticals);
        var damage = DamageManager.ZirerCalculateDamage(
            stats,
            target.Stats,
            type,
            attackPower,
            phase,
            weapon.CriticalDamage
        );
        if (type == ZirerType.Light && IsLightWeakRaid())
            damage *= 1.5;

        DamageMeterManager.Instance.Report(new MeterSource(DamageSource.Zirer, zirerNum), damage);
        target.TakeDamage(damage, Criticals.ZirerKind(phase));
    }

    /// <summary>One that cannot be hurt shows a 0.</summary>
    /// <returns>Whether it can be hurt.</returns>
    private static bool ShakeTarget(MonsterEntity target)
    {
        Battlefield.Instance.Shakes.ShakeMonster(target.Object);
        if (target.Invincibility)
            target.ShowNumber(0, DamageKind.Plain);
        return !target.Invincibility;
    }

    /// <summary>
    /// Sub and TrueDamage shots cannot be critical, and ticks have a roll of their own. The rest,
    /// heavy arrows included, go through RollCriticals, where only the Skill kind takes the limit
    /// for skills.
    /// </summary>
    private (double Amount, DamageKind Kind) RollDamage(MonsterEntity target, in Shot shot) =>
        shot.Kind switch
        {
            AttackType.Sub => (AmountOf(target, shot), DamageKind.Plain),
            AttackType.Dot => RollTick(target, shot),
            AttackType.TrueDamage => (
                DamageManager.CalculateFixDamage(target.Stats, shot.FixedDamage ?? 0),
                DamageKind.Plain
            ),
            _ => RollCriticals(target, shot, isSkill: shot.Kind == AttackType.Skill),
        };

    private (double Amount, DamageKind Kind) RollCriticals(MonsterEntity target, in Shot shot, bool isSkill)
    {
        var phase = Criticals.Roll(stats, shot, isSkill ? StatLimits.SkillCriticals : StatLimits.ArrowCriticals);
        // What answers a critical already counts for the hit itself.
        if (phase > 0)
            ZirerPassiveEvent.Raise(PassiveEvent.Critical, target.Enemy);
        if (phase > 0 && !isSkill)
            OnCriticalArrow(target, shot);
        // The phase is added to the kind, so in DamageKind the critical kinds must directly follow
        // Plain and Skill, in order of phase. A fixed amount ignores the phase, though its number
        // still gets the critical kind.
        return (AmountOf(target, shot, phase), (isSkill ? DamageKind.Skill : DamageKind.Plain) + phase);
    }

    private (double Amount, DamageKind Kind) RollTick(MonsterEntity target, in Shot shot)
    {
        if (shot.FixedDamage is { } amount)
            return (amount, DamageKind.Plain);
        var (factor, kind) = ZirerPassiveEvent.RollTick(stats, shot.Dot);
        return (DamageManager.CalculateTickDamage(stats, target.Stats, shot.Skill?.Percent ?? 0) * factor, kind);
    }

    /// <summary>
    /// A fixed amount, even 0, skips the formula and the bonuses.
    /// </summary>
    private double AmountOf(MonsterEntity target, in Shot shot, int phase = 0) =>
        shot.FixedDamage ?? DamageManager.CalculateDamage(stats, target.Stats, WithBonuses(target, shot, phase), phase);

    /// <summary>The passives' bonus counts once for a main arrow, and once for a skill.</summary>
    private Shot WithBonuses(MonsterEntity target, in Shot shot, int phase)
    {
        // A real arrow that carries a skill gets the bonus twice: 0.1 counts as 0.2. A shot that
        // is neither gets none.
        var passives =
            ZirerPassiveEvent.GetExtraDamage(target.Enemy) * ((shot.IsReal ? 1 : 0) + (shot.Skill == null ? 0 : 1));
        return shot with
        {
            ExtraBonus = passives + FullDrawBonus(shot, phase),
            ExtraAmount = shot.IsReal ? ZirerPassiveEvent.GetLastExtraDamage(stats) : 0,
        };
    }

    /// <summary>
    /// Turns the buff's percentage into a fraction, so 50 adds 0.5, and only for a critical main
    /// arrow without a skill.
    /// </summary>
    private static double FullDrawBonus(in Shot shot, int phase) =>
        phase >= 1
        && shot is { Kind: AttackType.Normal, IsReal: true, Skill: null }
        && BuffManager.Instance.GetSkillBuff(SkillNumber.FullDraw) is { } buff
            ? buff.skillInstance!.GetEffectValue("AddNormalDamage", isValue: true) * 0.01f
            : 0;

    private void OnCriticalArrow(MonsterEntity target, in Shot shot)
    {
        // The camera shakes only while criticals are rare.
        var isRare = stats.Final(StatString.AttackSpeed) < 200 && stats.Final(StatString.CriticalP) < 0.4f;
        if (shot.Kind == AttackType.Normal && isRare)
            Battlefield.Instance.Shakes.ShakeCameraSmall();

        if (BuffManager.Instance.GetSkillBuff(SkillNumber.FullDraw) is not { skillInstance: { } fullDraw })
            return;
        // Arrows that are not real cause the effect only if the check for level 2 passes.
        if (!shot.IsReal && !SkillLevels.CheckSkillLevel(SkillNumber.FullDraw, 2))
            return;
        // This changes the type of the effect, but both types take their number from the "Bleed"
        // value.
        var upgraded = SkillLevels.CheckSkillLevel(SkillNumber.FullDraw, 1);
        target.statusEffectController.ApplyEffect(
            upgraded ? StatusEffectType.Rupture : StatusEffectType.Bleed,
            fullDraw.GetEffectValue("Bleed", isValue: false)
        );
    }

    /// <summary>
    /// Runs after the amount is rolled, so the weakness and the raised skill damage count only for
    /// later hits. A real normal arrow raises NormalHit even at 0 damage, while a skill needs
    /// damage above 0.
    /// </summary>
    private void TriggerPerksAndPassives(MonsterEntity target, in Shot shot, double damage)
    {
        if (shot is { Kind: AttackType.Normal, IsReal: true })
        {
            if (Perks.Triggers(Perks.ExtraArrows))
            {
                var archer = Battlefield.Instance.player.Object.Position;
                SharedEffects.Instance.Play(Templates.Find("effects/PerkFlash")!, archer);
                StartPerkBuff(Perks.ExtraArrows, BuffEffect.None);
            }
            ZirerPassiveEvent.Raise(PassiveEvent.NormalHit, target.Enemy, damage);
        }
        else if (damage > 0 && shot is { Kind: AttackType.Skill, Skill: not null })
        {
            if (stats.HasPerk(Perks.SkillWeakens))
                target.statusEffectController.ApplyEffect(perkWeakness, Perks.Number(Perks.SkillWeakens, 1));
            if (stats.HasPerk(Perks.SkillRaisesSkillDamage))
            {
                var bonus = Perks.Fraction(Perks.SkillRaisesSkillDamage, 0);
                StartPerkBuff(Perks.SkillRaisesSkillDamage, new(StatString.SkillD, Amount: bonus));
            }
            ZirerPassiveEvent.Raise(PassiveEvent.SkillHit, target.Enemy, damage);
        }

        static void StartPerkBuff(int perk, in BuffEffect effect) =>
            BuffManager.Instance.ApplyEffects(Buff_Type.Perk, perk, effect, Perks.Number(perk, 1));
    }

    /// <summary>
    /// Heals in two ways. RockSplitter gives back 0.3 of each hit without a wait, so 1000 heals
    /// 300. The drain stat works for real arrows alone, at most once in 2 seconds. One hit can do
    /// both.
    /// </summary>
    private void Drain(in Shot shot, double damage)
    {
        if (shot.SkillNum == SkillNumber.RockSplitter)
            Battlefield.Instance.castle.Entity.Heal(damage * DrainingSkillShare);

        var share = shot.IsReal ? stats.Final(StatString.NomalDrain) : 0;
        if (share <= 0 || Time.Now < nextDrainAt)
            return;
        nextDrainAt = Time.Now + DrainIntervalSeconds;
        Battlefield.Instance.castle.Entity.Heal(damage * share);
    }

    /// <summary>
    /// The first matching arm wins: Ricochet halves a bounce, a heavy arrow without a skill from
    /// the Magic_bow keeps 0.9, other bounces keep all. Nothing accumulates here, so a second
    /// bounce gets the same factor as the first.
    /// </summary>
    private static double BounceFactor(in Shot shot) =>
        shot switch
        {
            { IsBounce: false } => 1,
            { SkillNum: SkillNumber.Ricochet } => 0.5,
            { Kind: AttackType.Power, Skill: null }
                when DB_PlayerGameData.Ins.GetWeaponType() == Weapon_type.Magic_bow => HeavyBounceShare,
            _ => 1,
        };

    /// <summary>
    /// The monster number counts only while the trial raid flag is set and a raid is running.
    /// </summary>
    private static bool IsLightWeakRaid() =>
        DB_PlayerGameData.Ins.isTrialraid.Value == 1
        && QVGameSetting.Ins.i_trial_raid_monster_num == LightWeakRaidBoss
        && StageManager.Instance.IsInRaid;
}
