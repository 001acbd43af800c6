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
}
