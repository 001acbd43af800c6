namespace Game;

/// <summary>What potential lines mean, whoever owns them.</summary>
public static class Potentials
{
    private const int AlarmGrades = 3;

    private static readonly StatString[] Stats =
    [
        .. Enum.GetNames<AbilityType>().SkipLast(1).Select(Enum.Parse<StatString>),
    ];

    /// <summary>From this grade on the player is asked before a line is rolled away, for all owners.</summary>
    public static Rank AlarmGrade => Rank.S + Math.Clamp(DB_PlayerGameData.Ins.abilityAlarm.Value, 0, AlarmGrades - 1);

    public static void ChangeAlarmGrade() =>
        DB_PlayerGameData.Ins.abilityAlarm.Value = (AlarmGrade - Rank.S + 1) % AlarmGrades;

    public static bool IsRolled(this AbilityLine line) => line.Type.Value >= 0 && line.Type.Value < Stats.Length;

    public static bool IsLocked(this AbilityLine line) => line.Lock.Value == 1;

    public static StatString StatOf(AbilityType type) => Stats[(int)type];

    public static string NameOf(AbilityType type) => GameManager.GetStatName(StatOf(type));

    /// <summary>Stat and value of a rolled line, in the colour of its grade.</summary>
    public static string Describe(AbilityLine line) =>
        $"<color={GameManager.RareOutlineHex(line.Grade.Value)}>"
        + $"{NameOf((AbilityType)line.Type.Value)} {NumberText.Percent(line.Value.Value)}</color>";

    /// <summary>For the stat source of the lines' owner.</summary>
    /// <param name="times">-1 takes them back.</param>
    public static void AddPotentials(this PlayerStats stats, ReadOnlySpan<AbilityLine> lines, int times = 1)
    {
        foreach (var line in lines)
        {
            if (IsRolled(line))
                stats.AddPercent(Stats[line.Type.Value], times * line.Value.Value);
        }
    }
}
