using Engine;

namespace Game;

// Names of stats and colours of ranks, which screens of every kind show.
public static partial class GameManager
{
    private static readonly string[] OutlineByRarity =
    [
        "#B0B0B0",
        "#32B374",
        "#3D98DD",
        "#E14EE2",
        "#E6C251",
        "#F5773C",
        "#F02D60",
        "#B0B0B0",
    ];

    public static string GetStatName(StatString stat) => StatName.Of(stat);

    /// <summary>White for a text that is no colour.</summary>
    public static Color HexColor(string hexCode) => Color.TryParse(hexCode, out var color) ? color : Color.White;

    public static string RareOutlineHex(int rare) => OutlineByRarity.ElementAtOrDefault(rare) ?? "";
}
