/*
 * Connects the skill buttons, the auto switch and the presets to the player's saved data. OnStart
 * subscribes to the data cells behind the display, and a change in one of them redraws the whole
 * bar through Refresh. Cooldowns take another way: OnUpdate polls them each frame. Presses change
 * the data or call other managers, and the bar then follows from the data.
 */
using Engine;

namespace Game.Battle;

/// <summary>The five skill buttons, with the auto switch and the presets that the guide brings in later.</summary>
public sealed class SkillBar : Component
{
    private const int FirstSlotQuest = 2;
    private const int AutoShownQuest = 4;
    private const int PresetsShownQuest = 17;

    private static readonly GuideRow[] Used =
    [
        new([Tutorial.ClearStage1_1, Tutorial.ClearStage1_2, Tutorial.ClearStage1_4], Done: false, Guide.HidePing),
    ];

    [Wired]
    private SkillSlot[] slot = null!;

    [Wired]
    private AutoButton skillAutoButton = null!;

    [Wired]
    private Presets presets = null!;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static ArcherSkills Skills => Battlefield.Instance.player.Skills;

    public override void OnStart()
    {
        base.OnStart();
        foreach (var (index, view) in slot.Index())
            view.Clicked.Add(() => Press(index), this);
        skillAutoButton.Clicked.Add(SkillSlots.SwitchAuto, this);
        skillAutoButton.Clicked.Add(Input.IgnoreSecondPress, this); // that of a double click would undo the first
        presets.Chosen.Add(ChoosePreset, this);
        DB_PrefInt[] cells = [Data.skillPreset, Data.skillPresetLock, Data.jobTier, Data.nowQuestNum, Data.onAutoSkill];
        // Covers the slots of each preset, not just the current one, so that choosing another
        // preset needs no new subscriptions.
        var slots = Enumerable.Range(0, SkillSlots.PresetCount).SelectMany(preset => Data.SkillSlot(preset)!);
        foreach (var cell in cells.Concat(slots))
            cell.reporter.Add(_ => Refresh(), this);
        // Draws the starting state, before any cell has reported a change.
        Refresh();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        for (var i = 0; i < slot.Length; i++)
            slot[i].Cool(Skills.Cooldown(i), ArcherSkills.BaseCooldown(i));
    }

    /// <summary>
    /// The first slot opens with a quest, the others by the rule in SkillSlots.
    /// </summary>
    private static bool IsOpen(int slot) =>
        slot == 0 ? Unlocks.HasReached(FirstSlotQuest) : SkillSlots.CheckOpenSlot(slot);

    private static void Press(int slot)
    {
        // A filled slot tries its skill, and the guide hears of it only if that succeeded in a
        // main stage. An empty open slot leads to the skill popup. A closed one names the job it
        // needs, with the slot's number as the job: slot 2 asks for job 2. The first slot stays
        // silent, since a quest opens it and not a job.
        if (SkillSlots.Current[slot].Value != 0)
        {
            if (Skills.TryUse(slot) && StageManager.Instance.stageType == Stage_type.Main)
                Guide.React(Used);
        }
        else if (IsOpen(slot))
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.SkillPopup);
        else if (slot > 0)
            SayJobNeeded(slot);
    }

    private static void ChoosePreset(int preset)
    {
        // A closed preset only explains itself, and the current one is ignored. Another open one
        // is selected through ActOutsideFight.
        if (!SkillSlots.IsPresetOpen(preset))
            SayJobNeeded(Jobs.TierOfPreset(preset));
        else if (preset != Data.skillPreset.Value)
            StageManager.ActOutsideFight(() => SkillSlots.Select(preset));
    }

    private static void SayJobNeeded(int job) => Refusal.Show(JobTexts.OpensWith(job));

    private void Refresh()
    {
        for (var i = 0; i < slot.Length; i++)
        {
            // Stored skills count from 1, as 0 means empty, while the item list counts from 0:
            // skill 3 reads entry 2.
            if (SkillSlots.Current[i].Value is > 0 and var skill)
                slot[i].ShowSkill(Sprites.Get(ArrowData.skillArrowItemDatas[skill - 1].skillRoundImg));
            else
                slot[i].ShowEmpty(IsOpen(i));
        }
        skillAutoButton.Object.SetActive(Unlocks.HasReached(AutoShownQuest));
        skillAutoButton.IsOn = SkillSlots.IsAuto;
        presets.Object.SetActive(Unlocks.HasReached(PresetsShownQuest));
        presets.Show(Data.skillPreset.Value, SkillSlots.IsPresetOpen);
    }
}
