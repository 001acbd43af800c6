/*
 * Plays an effect forward through fixed moments and joins the pictures into one strip. All frames
 * are cut to the same area, so movement between them stays visible. The caller owns the returned
 * bitmap.
 */
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>An effect at several moments, side by side.</summary>
internal static class FilmStrip
{
    /// <summary>
    /// Seconds since the start, in rising order, as the game can only be advanced by the
    /// differences.
    /// </summary>
    private static readonly float[] Moments = [0.05f, 0.12f, 0.25f, 0.45f, 0.7f, 1.1f];

    /// <summary>Each moment shows the part of the stage that any of them uses.</summary>
    public static SKBitmap Draw(TestGame game)
    {
        var pictures = new SKBitmap[Moments.Length];
        for (var i = 0; i < Moments.Length; i++)
        {
            // Index -1 yields 0, so the steps are 0.05, 0.07, 0.13 and so on.
            game.Seconds(Moments[i] - Moments.ElementAtOrDefault(i - 1));
            pictures[i] = game.Picture();
        }
        // Joins the used areas of all moments. If every picture is empty, a single pixel keeps the
        // strip's size valid.
        var used = pictures
            .Select(Stage.Crop)
            .OfType<SKRectI>()
            .DefaultIfEmpty(SKRectI.Create(1, 1))
            .Aggregate(SKRectI.Union);
        var strip = new SKBitmap(used.Width * pictures.Length, used.Height);
        using var canvas = new SKCanvas(strip);
        foreach (var (i, picture) in pictures.Index())
        {
            var frame = SKRect.Create(i * used.Width, 0, used.Width, used.Height);
            canvas.DrawBitmap(picture, used, frame, SKSamplingOptions.Default);
            picture.Dispose();
        }
        return strip;
    }
}
