namespace Game;

/// <summary>Three presets of five slots. A slot holds a skill's number, its index plus one, or 0 when empty.</summary>
public static class SkillSlots
{
    public const int PresetCount = 3;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The index of the first promotion's gift, while the guide wants to see it equipped; else -1.</summary>
    private static int WantedGift => Jobs.Tier == 1 ? SkillNumber.CrescentWave - 1 : -1;

    public static DB_PrefInt[] Current => Data.SkillSlot(Data.skillPreset.Value) ?? Data.skillSlotA;

    /// <summary>Whether skills that are ready are used by themselves.</summary>
    public static bool IsAuto => Data.onAutoSkill.Value == 1;

    public static void SwitchAuto()
    {
        Data.onAutoSkill.Value = IsAuto ? 0 : 1;
        if (IsAuto)
            QuestManager.Instance.ProgressQuest("AutoSkill", 1);
    }

    /// <summary>Each promotion opens one more slot.</summary>
    public static bool CheckOpenSlot(int slot) =>
        slot is >= 0 and < DB_PlayerGameData.skillSlotCount && slot <= Jobs.Tier;

    public static bool IsPresetOpen(int preset) =>
        preset is >= 0 and < PresetCount
        && (preset <= Data.skillPresetLock.Value || Jobs.Tier >= Jobs.TierOfPreset(preset));

    /// <summary>Makes an open preset the current one.</summary>
    public static void Select(int preset)
    {
        if (!IsPresetOpen(preset))
            return;
        Data.skillPreset.Value = preset;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange);
    }

    /// <summary>Whether the skill of this number, from 1, stands in the current preset.</summary>
    public static bool CheckEquipSkill(int skill)
    {
        foreach (var slot in Current)
        {
            if (slot.Value == skill)
                return true;
        }
        return false;
    }

    /// <summary>An open slot is empty although the player owns a skill for it.</summary>
    public static bool CheckSkillEmpty()
    {
        var slot = Array.FindIndex(Current, cell => cell.Value == 0);
        return CheckOpenSlot(slot) && slot < Data.skillLevel.Count(level => level.Value >= 0);
    }

    /// <summary>Moves the skill into the slot; when it is there already, the slot is emptied.</summary>
    public static bool Equip(int index, int preset, int slot)
    {
        if (!IsPresetOpen(preset) || !CheckOpenSlot(slot) || !SkillArrows.IsOwned(index))
            return false;
        var wasDraining = SkillStats.IsDraining;
        var slots = Data.SkillSlot(preset)!;
        var former = Array.FindIndex(slots, cell => cell.Value == index + 1);
        if (former >= 0)
            slots[former].Value = 0;
        if (former != slot)
            slots[slot].Value = index + 1;

        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange);
        if (wasDraining != SkillStats.IsDraining)
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        QuestManager.Instance.ProgressQuest("EquipSkill", 1);
        return true;
    }

    /// <summary>
    /// Fills the current preset with the owned skills of the highest numbers. One that is equipped leaves only for a skill
    /// of at least its level: the latest ones begin without any, and are weaker then.
    /// </summary>
    /// <returns>Whether a slot changed.</returns>
    public static bool AutoEquip()
    {
        var owned = Enumerable.Range(0, DB_PlayerGameData.skillCount).Where(SkillArrows.IsOwned).ToList();
        var changed = false;
        foreach (var index in Enumerable.Reverse(owned))
        {
            if (!CheckEquipSkill(index + 1) && SlotFor(index) is var slot and >= 0)
                changed |= Equip(index, Data.skillPreset.Value, slot);
        }
        if (!changed && owned.Count > 0)
            QuestManager.Instance.ProgressQuest("EquipSkill", 1); // the guide must not wait for what is done already
        return changed;
    }

    /// <summary>An empty slot, else that of the lowest skill that the new one may replace; -1 if there is none.</summary>
    private static int SlotFor(int index) =>
        Enumerable
            .Range(0, DB_PlayerGameData.skillSlotCount)
            .Where(slot =>
                CheckOpenSlot(slot) && (Current[slot].Value == 0 || MayReplace(Current[slot].Value - 1, index))
            )
            .OrderBy(slot => Current[slot].Value)
            .FirstOrDefault(-1);

    private static bool MayReplace(int equipped, int index) =>
        equipped != WantedGift
        && (index == WantedGift || (index > equipped && SkillArrows.Level(index) >= SkillArrows.Level(equipped)));
}
