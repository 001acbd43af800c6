using System.Numerics;

namespace Game;

/// <summary>The measures of the peg drop's board: staggered pins above a row of slots.</summary>
public static class PegBoard
{
    public const float HalfWidth = 3.3f;
    public const float MarbleRadius = 0.18f;
    public const float PinRadius = 0.12f;
    public const float PinTop = -3.2f;
    public const float SlotTop = -11.2f;
    public const float Floor = -12.4f;
    public const int PinRows = 8;
    private const float PinGap = 0.95f;
    private const float LeastJackpot = 10;

    public static IReadOnlyList<float> Multipliers { get; } = [20, 5, 2, 0.5f, 1, 0.5f, 2, 5, 20];

    private static float SlotWidth => 2 * HalfWidth / Multipliers.Count;

    /// <summary>Row by row from the top, seven and six by turns.</summary>
    public static IEnumerable<(int Row, Vector2 Position)> Pins =>
        from row in Enumerable.Range(0, PinRows)
        from column in Enumerable.Range(0, 7 - row % 2)
        select (row, new Vector2(0.45f - HalfWidth + PinGap * (column + row % 2 / 2f), PinTop - PinGap * row));

    public static float LeftOf(int slot) => SlotWidth * slot - HalfWidth;

    public static Vector2 CenterOf(int slot) => new(LeftOf(slot) + SlotWidth / 2, (SlotTop + Floor) / 2);

    public static int SlotAt(float x) => Math.Clamp((int)((HalfWidth + x) / SlotWidth), 0, Multipliers.Count - 1);

    public static bool IsJackpot(int slot) => Multipliers.ElementAtOrDefault(slot) >= LeastJackpot;

    public static bool IsNearMiss(int slot) => !IsJackpot(slot) && (IsJackpot(slot - 1) || IsJackpot(slot + 1));
}
