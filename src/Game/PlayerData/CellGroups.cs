namespace Game;

/// <summary>A random ability of an item or preset. Type and grade are -1 while it has none.</summary>
public sealed class AbilityLine(string type, string grade, string value, string isLocked) : ICells
{
    public readonly DB_PrefInt Type = new(type, -1);
    public readonly DB_PrefInt Grade = new(grade, -1);
    public readonly DB_PrefFloat Value = new(value);
    public readonly DB_PrefInt Lock = new(isLocked);

    public IEnumerable<ICell> Cells => [Type, Grade, Value, Lock];

    /// <param name="value">The prefix of the value's key, where it differs from the pattern.</param>
    public static AbilityLine[] Many(string key, int count, string? value = null) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new AbilityLine(
                    $"{key}Type{i}",
                    $"{key}Grd{i}",
                    $"{value ?? key + "Val"}{i}",
                    $"{key}Lock{i}"
                )),
        ];
}

/// <summary>The levels of the eleven stats in each of the four schools.</summary>
public sealed class StatPreset(string key) : ICells
{
    private const int StatCount = 11;

    public readonly DB_PrefInt[] marksmanshipLevel = DB_PlayerGameData.Ints(key + "statMksLv", StatCount);
    public readonly DB_PrefInt[] focusLevel = DB_PlayerGameData.Ints(key + "statFocLv", StatCount);
    public readonly DB_PrefInt[] commandLevel = DB_PlayerGameData.Ints(key + "statCmdLv", StatCount);
    public readonly DB_PrefInt[] reconLevel = DB_PlayerGameData.Ints(key + "statRecLv", StatCount);

    public IEnumerable<ICell> Cells => [.. marksmanshipLevel, .. focusLevel, .. commandLevel, .. reconLevel];
}
