using SkiaSharp;

namespace ContentBuilder;

/// <summary>The two spots that every page has for drawing without a sprite.</summary>
internal static class Spot
{
    /// <summary>
    /// Clear pixels around the soft spot: thin lines are coloured from a page made so much smaller that its neighbours
    /// come close.
    /// </summary>
    public const int Margin = 32;

    public static readonly SKBitmap White = Make(4, 0, _ => 1);

    /// <summary>
    /// Full in the middle, gone at the rim, and round: cut through the middle it is the cross-section of a soft line.
    /// </summary>
    public static readonly SKBitmap Soft = Make(32, Margin, r => r >= 1 ? 0 : (1 - r * r) * (1 - r * r));

    private static SKBitmap Make(int size, int margin, Func<double, double> alpha)
    {
        var spot = new SKBitmap(size + 2 * margin, size + 2 * margin, SKColorType.Rgba8888, SKAlphaType.Premul);
        spot.Erase(SKColors.Empty);
        var middle = (size - 1) / 2.0;
        for (var y = 0; y < size; y++)
        for (var x = 0; x < size; x++)
            spot.SetPixel(
                margin + x,
                margin + y,
                SKColors.White.WithAlpha(
                    (byte)
                        Math.Round(
                            255 * alpha(Math.Sqrt((x - middle) * (x - middle) + (y - middle) * (y - middle)) / middle)
                        )
                )
            );
        return spot;
    }
}
