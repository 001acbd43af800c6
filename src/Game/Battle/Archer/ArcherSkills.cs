/*
 * Counts down one cooldown per skill slot and casts skills through TryUse, which serves both
 * manual and automatic use. OnUpdate lowers the cooldowns each frame and, at intervals, lets
 * AutoSkillShot try the slots. OnWake subscribes to restarts, preset changes and slot changes,
 * which clear or restart cooldowns. All times are in seconds, and slots index the current preset.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The cooldowns of the five skill slots, and their use by hand and by themselves.</summary>
public sealed class ArcherSkills : Component
{
    private const float AutoCheckSeconds = 0.25f;
    private const float MinCooldownSeconds = 0.1f;
    private const float CutCooldownShare = 0.1f;

    /// <summary>The guide lets the first skill be seen before it goes on.</summary>
    private const float QuestDelaySeconds = 1.5f;

    /// <summary>
    /// Indexed by slot, not by skill; 0 means ready and no value goes below it.
    /// </summary>
    private readonly float[] remaining = new float[DB_PlayerGameData.skillSlotCount];

    [Wired(".")]
    private Player archer = null!;
    private double nextAutoCheck;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    private bool CanCast =>
        archer.IsAttacking && !Battlefield.Instance.castle.Entity.IsDeath && !BuffManager.Instance.IsStorm;

    /// <summary>
    /// A negative reduction counts as 0, and one above the limit as the limit. With a limit of at
    /// least 0.2, 10 seconds at 0.2 become 8; no result is under 0.1.
    /// </summary>
    public static float ReducedCooldown(float seconds, float reduction) =>
        Math.Max(MinCooldownSeconds, seconds * (1 - Math.Clamp(reduction, 0, (float)StatLimits.CooldownReduction)));

    /// <summary>The unreduced cooldown of the skill in a slot; 0 for an empty one.</summary>
    public static float BaseCooldown(int slot) =>
        SkillSlots.Current[slot].Value is > 0 and var skill
            ? ArrowData.skillArrowItemDatas[skill - 1].skillCooltime
            : 0;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, ResetCooldowns, this);
        Data.skillPreset.reporter.Add(_ => StartAllCooldowns(), this);
        for (var preset = 0; preset < SkillSlots.PresetCount; preset++)
        {
            // Cells of every preset are watched, since any may become current; OnEquipped ignores
            // the others.
            foreach (var (slot, cell) in Data.SkillSlot(preset)!.Index())
                cell.reporter.Add(_ => OnEquipped(slot, cell), this);
        }
    }

    /// <summary>Seconds until the slot is ready.</summary>
    public float Cooldown(int slot) => remaining[slot];

    public void ResetCooldowns() => Array.Clear(remaining);

    /// <summary>Takes a share of its unreduced cooldown off every slot.</summary>
    public void AllSkillCoolTimeDown(float share)
    {
        // The share is of the full cooldown, not of the rest: with a base of 20, 5 seconds left
        // and a share of 0.1, 3 remain.
        for (var slot = 0; slot < remaining.Length; slot++)
            remaining[slot] = Math.Max(0, remaining[slot] - share * BaseCooldown(slot));
    }

    public void CutCooldown(int skill)
    {
        // Gives -1 when the skill is in no current slot, and then nothing changes. Otherwise a
        // tenth of the rest stays: 8 seconds become 0.8.
        var slot = Array.FindIndex(SkillSlots.Current, cell => cell.Value == skill);
        if (slot >= 0)
            remaining[slot] *= CutCooldownShare;
    }

    /// <summary>Uses a ready slot on the nearest monster, however far it is. A running buff is renewed.</summary>
    public bool TryUse(int slot)
    {
        var skill = SkillSlots.Current[slot].Value;
        if (skill == 0 || remaining[slot] > 0 || !CanCast || AttackSystem.Instance.FirstLiving() is not { } target)
            return false;
        // First, since a skill that kills may cut its own cooldown.
        StartCooldown(slot);
        // A renewed buff counts as a use: the cooldown runs, but there is no attack animation,
        // cast or quest report.
        if (BuffManager.Instance.RefreshBuffDuration(skill))
            return true;
        archer.View.PlayAttack();
        SkillCaster.Instance.CastSkill(skill, target);
        if (QuestManager.Instance.questType == Tutorial.UseSkill)
            Run(ReportQuest);
        return true;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        for (var slot = 0; slot < remaining.Length; slot++)
            remaining[slot] = Math.Max(0, remaining[slot] - Time.Delta);
        if (Time.Now < nextAutoCheck)
            return;
        // Set whether or not automatic use is on, so the check keeps its pace.
        nextAutoCheck = Time.Now + AutoCheckSeconds;
        if (SkillSlots.IsAuto)
            AutoSkillShot();
    }

    private static async Task ReportQuest(CancellationToken ct)
    {
        await Frames.Delay(Clock.Game, QuestDelaySeconds, ct);
        var quests = QuestManager.Instance;
        // Asked again after the wait, because the quest may have moved on meanwhile, for instance
        // through a second cast that started its own report.
        if (!quests.IsUnfinished(Tutorial.UseSkill))
            return;
        Pickups.Instance.DropZirer.Spawn(Vector2.Zero);
        quests.ProgressQuest("UseSkill", 1);
    }

    private void AutoSkillShot()
    {
        // Unlike use by hand, automatic use waits until the target is in the archer's range.
        if (AttackSystem.Instance.FirstLiving() is not { } target || !archer.IsInRange(target))
            return;
        for (var slot = 0; slot < remaining.Length; slot++)
        {
            // At most one skill per check, lower slots first, so skills that are ready together go
            // off at least 0.25 seconds apart.
            if (TryUse(slot))
                return;
        }
    }

    private void OnEquipped(int slot, DB_PrefInt cell)
    {
        if (SkillSlots.Current[slot] == cell)
            StartCooldown(slot);
    }

    private void StartAllCooldowns()
    {
        for (var slot = 0; slot < remaining.Length; slot++)
            StartCooldown(slot);
    }

    private void StartCooldown(int slot)
    {
        var reduction = StatManager.Instance.Stats.Final(StatString.Cooltime);
        // The reduction is read once here, so a later change of the stat does not alter a running
        // cooldown. An empty slot gets 0 directly, because ReducedCooldown would raise it to 0.1.
        remaining[slot] = BaseCooldown(slot) is > 0 and var seconds ? ReducedCooldown(seconds, reduction) : 0;
    }
}
