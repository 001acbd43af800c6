namespace Game;

// The active stat preset.
public sealed partial class DB_PlayerGameData
{
    public DB_PrefInt[]? GetStatLevelList(int school)
    {
        var preset = presetStatInfo[statSkPresetNum.Value];
        return school switch
        {
            0 => preset.marksmanshipLevel,
            1 => preset.focusLevel,
            2 => preset.commandLevel,
            3 => preset.reconLevel,
            _ => null,
        };
    }

    public int GetAllStatLevelList(int school) => GetStatLevelList(school)?.Sum(level => level.Value) ?? 0;

    public int GetAllStatLevel() => Enumerable.Range(0, 4).Sum(GetAllStatLevelList);

    /// <summary>Keeps open what the job tier has unlocked, and what was bought beyond that.</summary>
    public void EnsurePresetLockByJob()
    {
        if (jobTier.Value >= Jobs.TierOfPreset(1))
        {
            Raise(skillPresetLock, 1);
            Raise(zirerPresetLock, 1);
        }
        if (jobTier.Value >= Jobs.TierOfPreset(2))
        {
            Raise(playerAbilityPresetLock, 1);
            Raise(skillPresetLock, 2);
            Raise(zirerPresetLock, 2);
        }

        static void Raise(DB_PrefInt cell, int least)
        {
            if (cell.Value < least)
                cell.Value = least;
        }
    }
}
