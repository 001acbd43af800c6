using Engine;
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>The shots that buffs and skills add to an attack, or fire in its place.</summary>
internal sealed class BuffShots(Player archer)
{
    private const int ProcPercent = 2;

    /// <summary>At their second upgrade, these skills may go off with any attack.</summary>
    private static readonly int[] ProcSkills = [FrostArrow, BlightFlame, ShootingStar];

    private double nextRam;
    private double nextRapidShot;
    private int rapidShotsLeft;

    private static BuffManager Buffs => BuffManager.Instance;

    /// <returns>Whether it was fired, in place of the bow's arrow.</returns>
    public bool TryBatteringRam(Enemy target)
    {
        const int skill = BatteringRam;
        if (Buffs.GetSkillBuff(skill)?.skillInstance is not { } buff || (Time.Now < nextRam && !Buffs.IsStorm))
            return false;
        if (!GameManager.GetChanceRottery(buff.data.skillChance))
            return false;
        if (!Buffs.IsStorm)
            nextRam =
                Time.Now
                + (IsTop(skill) ? buff.GetEffectValue("ReplaceInner", isValue: true) : buff.data.skillInnerCool);
        SkillCaster.Instance.Start(Cast.OfSkill(skill) with { IsAuxiliary = true }, target);
        return true;
    }

    public static void RollSkills(Enemy target)
    {
        foreach (var skill in ProcSkills)
        {
            if (IsTop(skill) && SkillSlots.CheckEquipSkill(skill) && ArrowProcs.RollHitEffect(ProcPercent))
                SkillCaster.Instance.CastSkill(skill, target);
        }
    }

    public void StartBursts()
    {
        if (rapidShotsLeft == 0 && SpendCharge(RapidFire))
        {
            var data = SkillData.Of(RapidFire);
            rapidShotsLeft = data.skillCount;
            nextRapidShot = Time.Now + data.skillDelay;
        }
        if (SpendCharge(SplitShot))
            FireSplitShot();
    }

    public void StopBursts()
    {
        if (rapidShotsLeft == 0)
            return;
        rapidShotsLeft = 0;
        EndWhenSpent(RapidFire); // else the skill would go on renewing a buff without shots
    }

    public void Update()
    {
        if (rapidShotsLeft == 0 || Time.Now < nextRapidShot)
            return;
        nextRapidShot = Time.Now + SkillData.Of(RapidFire).skillDelay;
        Shoot(RapidFire, AttackSystem.Instance.FirstLiving());
        if (--rapidShotsLeft == 0)
            EndWhenSpent(RapidFire);
    }

    private static bool IsTop(int skill) => SkillLevels.CheckSkillLevel(skill, 2);

    /// <summary>From the second upgrade on, only time limits a buff.</summary>
    private static bool SpendCharge(int skill)
    {
        if (Buffs.GetSkillBuff(skill) is not { Charges: > 0 } buff)
            return false;
        buff.Charges -= IsTop(skill) ? 0 : 1;
        return true;
    }

    private static void EndWhenSpent(int skill)
    {
        if (Buffs.GetSkillBuff(skill) is { Charges: < 1 })
            Buffs.ForceRemoveBuff(skill);
    }

    /// <summary>Goes to the monsters behind the nearest one, which the attack itself has taken.</summary>
    private void FireSplitShot()
    {
        const int skill = SplitShot;
        var buff = Buffs.GetSkillBuff(skill)!.skillInstance!;
        var shots = buff.data.skillCount + (IsTop(skill) ? (int)buff.GetEffect("AddCount")!.baseValue : 0);
        var targets = AttackSystem.Instance.monsterCloseList;
        for (var i = 1; i <= shots && i < targets.Count; i++)
            Shoot(skill, targets[i]);
        EndWhenSpent(skill);
    }

    private void Shoot(int skill, Enemy? target)
    {
        if (target == null || !archer.IsInRange(target))
            return;
        var launch = new Launch { IsAuxiliary = !IsTop(skill), Meter = new MeterSource(DamageSource.Skill, skill) };
        AttackSystem.Instance.Fire(BowArrows.Normal, archer.View.BowPoint, target, launch);
    }
}
