using System.Numerics;
using Libraries;

namespace Game.Battle;

/// <summary>The skills of one boss for one fight, and which of them runs.</summary>
public sealed class BossBlackboard(Boss boss) : Blackboard
{
    /// <summary>The share of the view's width at which a boss makes its entrance and an altar stands.</summary>
    public const float SummonViewportThreshold = 0.9f;

    private BossActiveRuntime[] activeSkills = [];
    private BossActiveRuntime[] conditionalSkills = [];
    private BossPassiveRuntime[] passiveSkills = [];
    private int lastSkillIndex = -1;

    public Boss Boss => boss;
    public BossSchedule Schedule { get; } = new();
    public bool IsIntroExecuted { get; set; }
    public BossActiveRuntime? IntroActive { get; private set; }
    public BossActiveRuntime? CurrentActive { get; private set; }

    /// <summary>The groggy skill among the conditional ones.</summary>
    public BossActiveRuntime? Groggy => Array.Find(conditionalSkills, static s => s.SkillData is BossGroggySkillSo);

    /// <summary>Replaces the skills that are cast. One that is running goes on.</summary>
    public void InitActiveSkill(BossSkillGroupSO group)
    {
        activeSkills = [.. group.activeSkills.Select(skill => skill.CreateRuntime(boss))];
        conditionalSkills = [.. group.conditionalSkills.Select(skill => skill.CreateRuntime(boss))];
        IntroActive =
            Array.Find(activeSkills, skill => skill.SkillData == group.introSkill)
            ?? group.introSkill?.CreateRuntime(boss);
    }

    public void InitPassiveSkill(BossSkillGroupSO group)
    {
        passiveSkills = [.. group.passiveSkills.Select(skill => skill.CreateRuntime(boss))];
        foreach (var passive in passiveSkills)
            passive.OnEnable();
    }

    public BossActiveRuntime? GetActiveRuntime(string skillName)
    {
        foreach (var skill in activeSkills)
        {
            if (skill.SkillData.SkillName == skillName)
                return skill;
        }
        return null;
    }

    /// <summary>The next usable skill after the one that was chosen last.</summary>
    public BossActiveRuntime? GetAvailableRuntimeSkill()
    {
        for (var step = 1; step <= activeSkills.Length; step++)
        {
            var index = (lastSkillIndex + step) % activeSkills.Length;
            if (!activeSkills[index].CanUse())
                continue;
            lastSkillIndex = index;
            return activeSkills[index];
        }
        return null;
    }

    /// <summary>Starts a skill in place of the running one, whatever its cooldown and conditions say.</summary>
    public void ForceExecuteSkill(BossActiveRuntime? skill)
    {
        if (skill == null)
            return;
        ExitCurrentSkill();
        CurrentActive = skill;
        boss.Velocity = Vector2.Zero;
        skill.EnterSkill();
    }

    public void ExitCurrentSkill()
    {
        CurrentActive?.ExitSkill();
        CurrentActive = null;
    }

    public void NotifyOnAttack()
    {
        foreach (var passive in passiveSkills)
            passive.OnAttack();
    }

    public void NotifyOnTakeDamage(double damage)
    {
        foreach (var passive in passiveSkills)
            passive.OnTakeDamage(damage);
    }

    /// <summary>Every passive is asked, even after one has said yes.</summary>
    public bool CheckDeathCancel()
    {
        var isCancelled = false;
        foreach (var passive in passiveSkills)
            isCancelled |= passive.TryCancelDeath();
        return isCancelled;
    }

    public override void Dispose()
    {
        ExitCurrentSkill();
        passiveSkills = [];
        Schedule.End();
    }
}
