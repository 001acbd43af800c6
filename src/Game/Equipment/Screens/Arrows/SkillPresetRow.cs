/*
 * Shows one preset's slots and reports presses on the open ones. SkillPopup uses it both for the
 * preset in use and for the list of presets, and decides what a press does.
 */
using Engine;

namespace Game.Screens;

/// <summary>The five slots of one preset.</summary>
public sealed class SkillPresetRow : Component
{
    [Wired]
    private Label title = null!;

    [Wired]
    private ItemCell[] slot = null!;

    /// <summary>
    /// Kept from the last Show, so that Press checks the lock of the preset on display.
    /// </summary>
    private int preset;

    /// <summary>An open slot was pressed.</summary>
    public Signal<int> Pressed { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (number, cell) in slot.Index())
            cell.Clicked.Add(() => Press(number), this);
    }

    public void Show(int shownPreset, int selectedSkill)
    {
        preset = shownPreset;
        title.Text = Texts.Format("SkillPreset", preset + 1);
        title.Color = preset == DB_PlayerGameData.Ins.skillPreset.Value ? Palette.Gold : Palette.Quiet;
        foreach (var (number, cell) in slot.Index())
        {
            // Slots store the skill number from 1, so an empty slot gives -1, which never equals
            // the selected index.
            var index = DB_PlayerGameData.Ins.SkillSlot(preset)![number].Value - 1;
            cell.IsLocked = MissingJob(number) != null;
            cell.Picture = index < 0 ? null : SkillArrowItem.Picture(index);
            cell.Grade = index < 0 ? "" : SkillArrows.Grade(index).ToString();
            cell.IsSelected = index == selectedSkill;
        }
    }

    /// <summary>
    /// Null if the slot can be used, else the job that opens it. A closed preset is checked first
    /// and hides the state of its slots; in an open preset the slot's own number is the job, so
    /// closed slot 3 gives 3.
    /// </summary>
    private int? MissingJob(int number) =>
        !SkillSlots.IsPresetOpen(preset) ? Jobs.TierOfPreset(preset)
        : !SkillSlots.CheckOpenSlot(number) ? number
        : null;

    /// <summary>
    /// A locked cell still takes the press, in order to tell the player which job opens it.
    /// </summary>
    private void Press(int number)
    {
        if (MissingJob(number) is { } job)
            Refusal.Show(JobTexts.OpensWith(job));
        else
            Pressed.Raise(number);
    }
}
