using Engine;

namespace Game;

/// <summary>What players call a stat.</summary>
public sealed class StatName
{
    public StatString Stat { get; init; }

    [Names("term")]
    public required string Term { get; init; }

    /// <summary>A stat that players never see has no row, and is called by its key.</summary>
    public static string Of(StatString stat) =>
        Assets.Table<StatName>().FirstOrDefault(row => row.Stat == stat) is { } known
            ? Texts.Get(known.Term)
            : stat.ToString();
}
