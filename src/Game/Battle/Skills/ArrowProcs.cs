/*
 * Adds side effects to arrow hits, gated by running buffs, upgrades or a roll. OnBowHit puts
 * statuses on the struck monster, may send off a piercing arrow, and hands the hit to the player's
 * BowSkill last. CallLightning stands apart: SkillCaster.Land calls it for shots that met a
 * monster, and its budget per second is the state kept here.
 */
using Engine;
using static Game.Define.StatusEffectType;
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>What the archer's buffs and skills add to the hits of its arrows.</summary>
public sealed class ArrowProcs : Singleton<ArrowProcs>
{
    private const int LightningsPerSecond = 30;
    /// <summary>
    /// In percent, before RollHitEffect raises it: with an AddEffectP of 0.5 the chance is 1 * 1.5
    /// = 1.5 percent.
    /// </summary>
    private const float AirbornePercent = 1;

    private double lightningWindowEnd;
    private int lightnings;

    private static BuffManager Buffs => BuffManager.Instance;

    /// <summary>Whether an effect comes that follows so many percent of the hits. The hit effect rate raises it.</summary>
    public static bool RollHitEffect(float percent) =>
        Chance.Float(0, 100) < percent * (1 + StatManager.Instance.Stats.Final(StatString.AddEffectP));

    /// <summary>At the hit of a main arrow of the bow, before its damage.</summary>
    public static void OnBowHit(Enemy enemy)
    {
        var statuses = enemy.monsterEntity.statusEffectController;
        if (Buffs.GetSkillBuff(LeadenFeet)?.skillInstance is { } leadenFeet)
        {
            var seconds = leadenFeet.GetEffectValue("SlowDura", isValue: true);
            // With the first upgrade Bind takes the place of Slow, for the same number of seconds.
            if (SkillLevels.CheckSkillLevel(LeadenFeet, 1))
                statuses.ApplyEffect(Bind, seconds);
            else
                statuses.ApplyEffect(Slow, seconds, leadenFeet.GetEffectValue("Slow", isValue: true));
        }
        if (SkillLevels.CheckSkillLevel(RisingVolley, 2) && SkillSlots.CheckEquipSkill(RisingVolley))
        {
            if (RollHitEffect(AirbornePercent))
                statuses.ApplyEffect(Airborne, 1, -1);
        }
        if (Buffs.GetSkillBuff(FrogVenom) is { } venom)
            Envenom(enemy, venom);
        if (Buffs.GetSkillBuff(ThroughAndThrough) is { } piercing)
            SendPiercingArrow(enemy, piercing);
        Battlefield.Instance.player.BowSkill.OnHit(enemy);
    }

    /// <summary>While its buff runs, lightning follows main arrows; from the second upgrade on, skills too.</summary>
    public void CallLightning(Enemy enemy, in Shot shot)
    {
        const int skill = ChargedTips;
        if (Buffs.GetSkillBuff(skill) == null)
            return;
        // Skill shots of ChargedTips itself are left out, so that lightning calls no further
        // lightning.
        var attracts =
            shot.Kind == AttackType.Skill
                ? shot.SkillNum != skill && SkillLevels.CheckSkillLevel(skill, 2)
                : shot.IsReal;
        // The budget comes last because asking for it already counts; a locked monster outside a
        // storm thus uses none up.
        if (!attracts || (enemy.IsLightningLocked && !Buffs.IsStorm) || !TryConsumeLightningBudget())
            return;
        enemy.LockLightning();
        // The null target keeps Land from calling lightning again for this landing.
        SkillCaster.Instance.Land(Cast.OfSkill(skill) with { IsAuxiliary = true }, null, enemy.Object.Position);
    }

    private static void Envenom(Enemy enemy, BuffInstance buff)
    {
        const int skill = FrogVenom;
        enemy.monsterEntity.statusEffectController.ApplyEffect(
            Poison,
            buff.skillInstance!.GetEffectValue("Posion", isValue: true)
        );
        if (SkillLevels.CheckSkillLevel(skill, 1))
            SkillStatuses.Weaken(skill, enemy);
        // The short circuit spares the charges at the second upgrade; otherwise a buff with 3
        // charges ends with the third hit.
        if (!SkillLevels.CheckSkillLevel(skill, 2) && --buff.Charges <= 0)
            Buffs.ForceRemoveBuff(skill);
    }

    private static void SendPiercingArrow(Enemy from, BuffInstance buff)
    {
        var targets = AttackSystem.Instance.monsterCloseList;
        // The draw may fall on the struck monster too if it is on the list; with an empty list it
        // is the target.
        var target = targets.Count > 0 ? targets[Chance.Int(0, targets.Count)] : from;
        var cast = Cast.OfSkill(ThroughAndThrough) with { IsAuxiliary = true };
        SkillCaster.Instance.Start(cast, target, from.AimPoint);
        if (--buff.Charges <= 0)
            Buffs.ForceRemoveBuff(ThroughAndThrough);
    }

    private bool TryConsumeLightningBudget()
    {
        // A window opens with the first request after the last one ran out, not on a fixed beat.
        // Within it request 30 passes and 31 fails.
        if (Time.RealNow >= lightningWindowEnd)
        {
            lightningWindowEnd = Time.RealNow + 1;
            lightnings = 0;
        }
        return ++lightnings <= LightningsPerSecond;
    }
}
