namespace Game;

/// <summary>Three presets of five slots. A slot holds a skill's number, its index plus one, or 0 when empty.</summary>
public static class SkillSlots
{
    public const int PresetCount = 3;

    /// <summary>The gift of the first promotion, which the guide wants to see equipped.</summary>
    private const int FirstJobGiftIndex = SkillNumber.CrescentWave - 1;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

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
        RedDotManager.Instance.ForceEvaluateAll(Define.RedDotType.SkillSlotChange);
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

        RedDotManager.Instance.ForceEvaluateAll(Define.RedDotType.SkillSlotChange);
        if (wasDraining != SkillStats.IsDraining)
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        QuestManager.Instance.ProgressQuest("EquipSkill", 1);
        return true;
    }

    /// <summary>Fills the current preset with the owned skills of the highest numbers.</summary>
    /// <returns>Whether a slot changed.</returns>
    public static bool AutoEquip()
    {
        var best = Enumerable
            .Range(0, DB_PlayerGameData.skillCount)
            .Reverse()
            .Where(SkillArrows.IsOwned)
            .TakeWhile((_, slot) => CheckOpenSlot(slot))
            .ToList();
        if (Jobs.Tier == 1 && SkillArrows.IsOwned(FirstJobGiftIndex) && !best.Contains(FirstJobGiftIndex))
            best[0] = FirstJobGiftIndex;

        var changed = false;
        foreach (var (slot, index) in best.Index())
            changed |= Current[slot].Value != index + 1 && Equip(index, Data.skillPreset.Value, slot);
        if (!changed && best.Count > 0)
            QuestManager.Instance.ProgressQuest("EquipSkill", 1); // the guide must not wait for what is done already
        return changed;
    }
}
