using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>Creates small test sprites and reads pixels.</summary>
internal static class Pictures
{
    /// <summary>A plain sprite with its pivot in the middle.</summary>
    public static Sprite Box(int size, SKColor color) => Draw(size, size, c => c.Clear(color));

    public static Sprite Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var file = image.Encode();
        return Sprite.Decode(file.AsSpan())!;
    }

    /// <summary>The colour at a screen point, measured from the lower left.</summary>
    public static SKColor At(this SKBitmap picture, Vector2 screen) =>
        picture.GetPixel((int)screen.X, picture.Height - 1 - (int)screen.Y);

    /// <summary>The largest channel difference of two colours, from 0 to 255.</summary>
    public static int Distance(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
}
