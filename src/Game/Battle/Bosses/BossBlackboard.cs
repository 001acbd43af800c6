using Libraries;

namespace Game.Battle;

/// <summary>The skills of one boss for one fight, and which of them runs.</summary>
public sealed class BossBlackboard(Boss boss, BossSkillGroupSO group) : Blackboard
{
    private readonly BossActiveRuntime[] activeSkills =
    [
        .. group.activeSkills.Select(skill => skill.CreateRuntime(boss)),
    ];
    private int lastSkillIndex = -1;

    public Boss Boss => boss;
    public BossSkillGroupSO Group => group;
    public bool IsIntroExecuted { get; set; }
    public BossActiveRuntime? CurrentActive { get; set; }

    /// <summary>The next usable skill after the one that was chosen last.</summary>
    public BossActiveRuntime? GetAvailableRuntimeSkill()
    {
        for (var step = 1; step <= activeSkills.Length; step++)
        {
            var index = (lastSkillIndex + step) % activeSkills.Length;
            if (!activeSkills[index].CanUse)
                continue;
            lastSkillIndex = index;
            return activeSkills[index];
        }
        return null;
    }

    public override void Dispose() => CurrentActive = null;
}
