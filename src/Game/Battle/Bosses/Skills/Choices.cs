/*
 * Holds skills that do nothing themselves but hand over to another through the board's
 * ForceExecuteSkill. Each builds the runtimes of its inner skills once, together with its own, and
 * overrides OnEnter without calling the base, so no animation of its own starts.
 */
using Engine;

namespace Game.Battle;

/// <summary>A follow-up: while one skill of the group cools down, it forces another one in.</summary>
public sealed class BossConditionalSkillSo : BossActiveSkillSo
{
    public required string TargetSkill { get; init; }
    public required BossActiveSkillSo ExecuteSkill { get; init; }
    public bool UseCheckRange { get; init; }

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossConditionalSkillSo data, Boss boss)
        : BossActiveRuntime<BossConditionalSkillSo>(data, boss)
    {
        /// <summary>
        /// Kept for all uses, so its state and cooldown carry over from one to the next.
        /// </summary>
        private readonly BossActiveRuntime followUp = data.ExecuteSkill.CreateRuntime(boss);

        /// <summary>
        /// An unknown TargetSkill that yields null fails the pattern, so the follow-up is not
        /// usable.
        /// </summary>
        protected override bool CheckConditions() =>
            Board.GetActiveRuntime(Data.TargetSkill) is { IsCoolingDown: true }
            && (!Data.UseCheckRange || Boss.IsInRange());

        protected override void OnEnter() => Board.ForceExecuteSkill(followUp);
    }
}

/// <summary>Forces in one of its skills, drawn among those that can be used.</summary>
public sealed class BossRandomSkillSO : BossActiveSkillSo
{
    public required BossActiveSkillSo[] Skills { get; init; }

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossRandomSkillSO data, Boss boss) : BossActiveRuntime(data, boss)
    {
        private readonly BossActiveRuntime[] skills = [.. data.Skills.Select(skill => skill.CreateRuntime(boss))];

        protected override bool CheckConditions() => Array.Exists(skills, static skill => skill.CanUse());

        protected override void OnEnter()
        {
            // Usability is judged anew on entry, so nothing may be left to draw; the skill then
            // ends at once. With three skills and one cooling down, the draw is between the other
            // two.
            if (Array.FindAll(skills, static skill => skill.CanUse()) is [_, ..] usable)
                Board.ForceExecuteSkill(usable[Chance.Int(0, usable.Length)]);
            else
                Board.ExitCurrentSkill();
        }
    }
}
