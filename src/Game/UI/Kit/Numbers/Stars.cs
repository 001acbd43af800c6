/*
 * Builds the texts for zero to five stars once and clamps each lookup into that range.
 */
namespace Game;

/// <summary>Rows of stars as rich text.</summary>
public static class Stars
{
    private static readonly string[] Rows =
    [
        .. Enumerable.Range(0, 6).Select(n => string.Concat(Enumerable.Repeat("<sprite name=\"star\">", n))),
    ];

    public static string Row(int count) => Rows[Math.Clamp(count, 0, Rows.Length - 1)];
}
