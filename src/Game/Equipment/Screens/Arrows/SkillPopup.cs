/*
 * Runs the skill screen around one piece of state, the selected index. Presses either move that
 * selection or ask SkillArrows and SkillSlots for a change, and Redraw then reads everything again
 * from the saved data, so no view has to be patched by hand. Changes to the slots go through
 * OutsideFights. The screen counts skills from 0, whereas slots store the number from 1, with 0
 * for an empty slot.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The fifty skill arrows. It holds the selection and calls the rules for it.</summary>
public sealed class SkillPopup : PopupObjectParent
{
    private static readonly Tutorial[] EquipSteps = [Tutorial.EquipSkill, Tutorial.EquipSkill2];
    private static readonly GuideRow[] Opened =
    [
        new(EquipSteps, Done: false, () => Guide.Ping(GuideTarget.AutoEquipSkills)),
    ];

    [Wired]
    private Scroll scroll = null!;

    /// <summary>
    /// A card's position is its skill index, so this order must match
    /// ArrowData.skillArrowItemDatas.
    /// </summary>
    [Wired]
    private SkillArrowItem[] skill = null!;

    [Wired]
    private SkillDetail detail = null!;

    [Wired]
    private SkillPresetRow currentPreset = null!;

    [Wired]
    private ModalPanel slotChoice = null!;

    /// <summary>
    /// A row's position is its preset number; OnWake passes it to Equip and Redraw passes it to
    /// Show.
    /// </summary>
    [Wired]
    private SkillPresetRow[] preset = null!;

    [Wired]
    private SkillHaveItemUI copiesPanel = null!;

    [Wired]
    private PushButton equipButton = null!,
        levelButton = null!,
        levelAllButton = null!;

    private int selected;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SkillPopup;

    /// <summary>
    /// Null while the selected skill is owned. Otherwise it is the reason given both by the equip
    /// button and by a press on an empty slot.
    /// </summary>
    private string? MissingBecause =>
        SkillArrows.IsOwned(selected) ? null : ItemTexts.Missing(SkillArrows.IsDeveloping(selected));

    /// <summary>
    /// The first reason that fits wins: the skill is missing, then it is at the highest level, then
    /// it lacks copies. The order matters, because a missing skill would otherwise be told that it
    /// needs copies. Null means that it can rise.
    /// </summary>
    private string? CannotRiseBecause =>
        SkillArrows.CheckSkillUpgrade(selected) ? null
        : MissingBecause is { } missing ? missing
        : SkillArrows.Level(selected) >= SkillArrows.GetMaxUpgrade(Rank.SSS) ? Texts.Get("GearAtMaxLevel")
        : Texts.Format("SkillNeedsCopies", SkillArrows.Band(selected));

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (index, card) in skill.Index())
            card.Cell.Clicked.Add(() => Select(index), this);
        // Unlike the current row, these rows equip at once, even into a filled slot.
        foreach (var (number, row) in preset.Index())
            row.Pressed.Add(slot => Equip(number, slot), this);
        currentPreset.Pressed.Add(OnCurrentSlotPressed, this);
    }

    public override void OnShow()
    {
        Jobs.EnsurePresetLockByJob();
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillObtain);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange);
        // The selection survives from the last visit unless that skill is not owned. Then the
        // first owned skill is taken, or index 0 if the player owns none.
        if (!SkillArrows.IsOwned(selected))
            selected = Enumerable.Range(0, skill.Length).FirstOrDefault(SkillArrows.IsOwned);
        Redraw();
        Guide.React(Opened);
    }

    public override void OnRevealed() => Redraw();

    public override void OnReturnedToTop() => Redraw();

    public void ButtonLvUp()
    {
        if (SkillArrows.LevelUp(selected))
            Celebrate([selected]);
    }

    public void ButtonAllLvUp()
    {
        var raised = SkillArrows.LevelUpAll();
        // Nothing may have been raised, and raised[0] would then throw. Of several skills, the
        // grid scrolls to the first in the list.
        if (raised.Count > 0)
            Reveal(raised[0]);
        Celebrate(raised);
    }

    public void ShowCopies() => copiesPanel.Show(selected);

    public void ShowEquipPopup() => OutsideFights(slotChoice.Open);

    public void TryAutoSkillEquip()
    {
        Input.IgnoreSecondPress(); // that of a double click would find the best equipped
        OutsideFights(() =>
        {
            var changed = SkillSlots.AutoEquip();
            if (!changed)
                BaseSimpleToastManager.Instance.SetToast("BestEquippedAlready");
            ShowEquipped(changed);
        });
    }

    /// <summary>
    /// The formation notice is switched off here because ShowEquipped sends it itself, and only if
    /// a slot has changed.
    /// </summary>
    private static void OutsideFights(Action action) =>
        StageManager.ActOutsideFight(action, notifyFormationChanged: false);

    /// <summary>A filled slot leads to its skill, an empty one takes the selected skill.</summary>
    private void OnCurrentSlotPressed(int slot)
    {
        // A stored 8 is index 7; an empty slot stores 0 and becomes -1.
        var index = SkillSlots.Current[slot].Value - 1;
        if (index >= 0)
        {
            Select(index);
            Reveal(index);
        }
        else if (MissingBecause is { } missing)
        {
            Refusal.Show(missing);
        }
        else
        {
            Equip(DB_PlayerGameData.Ins.skillPreset.Value, slot);
        }
    }

    /// <summary>
    /// Pressing the slot that already holds the selected skill empties it, which is why a second
    /// press has to be ignored.
    /// </summary>
    private void Equip(int presetNumber, int slot)
    {
        Input.IgnoreSecondPress(); // that of a double click would empty the slot
        OutsideFights(() => ShowEquipped(SkillSlots.Equip(selected, presetNumber, slot)));
    }

    /// <summary>
    /// Notifies the fight and plays the sound only on a real change, but redraws in either case.
    /// </summary>
    private void ShowEquipped(bool changed)
    {
        if (changed)
        {
            StageManager.NotifyFormationChanged();
            SoundManager.PlayInterface("SFX/Select_Sound");
        }
        Redraw();
    }

    private void Celebrate(List<int> raised)
    {
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        foreach (var index in raised)
            skill[index].Celebrate();
        // The preview in the detail panel is a card of its own, so it needs its own sparks beside
        // those in the grid.
        if (raised.Contains(selected))
            detail.Preview.Celebrate();
        Redraw();
    }

    private void Reveal(int index) => scroll.CenterOn(skill[index].Object.Get<Box>()!, 0.3f);

    private void Select(int index)
    {
        selected = index;
        Redraw();
    }

    /// <summary>
    /// Refreshes each card, the detail, the preset rows and the buttons from current data. Call it
    /// after any change to the selection, the levels or the slots.
    /// </summary>
    private void Redraw()
    {
        foreach (var (index, card) in skill.Index())
        {
            card.Show(index);
            card.Cell.IsSelected = index == selected;
            // Here the "new" sign means that the skill can be raised now, not that it was just
            // obtained.
            card.Cell.IsNew = SkillArrows.CheckSkillUpgrade(index);
        }
        detail.Show(selected);
        currentPreset.Show(DB_PlayerGameData.Ins.skillPreset.Value, selected);
        foreach (var (number, row) in preset.Index())
            row.Show(number, selected);
        equipButton.RefuseBecause(MissingBecause);
        levelButton.RefuseBecause(CannotRiseBecause);
        levelAllButton.RefuseBecause(SkillArrows.CheckSkillAllUpgrade() ? null : Texts.Get("SkillNothingToRaise"));
        // This reads the state of levelButton, so it has to follow the RefuseBecause call above.
        RedDotManager.Instance.GetNode(RedDotKey.SKILL_UPGRADE_BUTTON).SetActive(!levelButton.IsOff);
    }
}
