using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>An effect at several moments, side by side.</summary>
internal static class FilmStrip
{
    private const int Size = 320;
    private static readonly float[] Moments = [0.05f, 0.12f, 0.25f, 0.45f, 0.7f, 1.1f];

    public static SKBitmap Draw(TestGame game)
    {
        var camera = game.Get<World>("stage").Camera;
        camera.Object.Position = new Vector2(0, -0.2f);
        var strip = new SKBitmap(Size * Moments.Length, Size);
        using var canvas = new SKCanvas(strip);
        var now = 0f;
        for (var i = 0; i < Moments.Length; i++)
        {
            game.Seconds(Moments[i] - now);
            now = Moments[i];
            using var picture = game.Picture();
            canvas.DrawBitmap(
                picture,
                SKRect.Create((picture.Width - Size) / 2, (picture.Height - Size) / 2, Size, Size),
                SKRect.Create(i * Size, 0, Size, Size),
                SKSamplingOptions.Default
            );
        }
        return strip;
    }
}
