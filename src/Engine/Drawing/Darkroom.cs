using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws into a surface of its own before the picture goes to the screen: for a render scale other than 1, and for bloom,
/// which adds what is bright once more, blurred.
/// </summary>
internal sealed class Darkroom : IDisposable
{
    /// <summary>Bloom is made from a copy this much smaller.</summary>
    private const float Shrink = 4;

    private readonly SKPaint plain = new();
    private readonly SKPaint bright = new() { BlendMode = SKBlendMode.Src };
    private readonly SKPaint glow = new() { BlendMode = SKBlendMode.Plus };
    private Sheet large,
        small;

    public Darkroom()
    {
        // Pale paper must not glow, only light: what lies below this is cut off.
        const float gain = 1.5f,
            cut = -0.84f * gain;
        bright.ColorFilter = SKColorFilter.CreateColorMatrix([
            gain,
            0,
            0,
            0,
            cut,
            0,
            gain,
            0,
            0,
            cut,
            0,
            0,
            gain,
            0,
            cut,
            0,
            0,
            0,
            1,
            0,
        ]);
        glow.ImageFilter = SKImageFilter.CreateBlur(5, 5, SKShaderTileMode.Clamp);
    }

    private struct Sheet
    {
        public SKSurface? Surface;
        public SKCanvas Canvas;
        public int Width,
            Height;
        public GRRecordingContext? Context;
    }

    /// <summary>A clear sheet for a picture of that size, to be finished by <see cref="Develop"/>.</summary>
    public SKCanvas Expose(SKCanvas screen, float width, float height)
    {
        Fit(ref large, screen, width, height);
        large.Canvas.Clear();
        return large.Canvas;
    }

    /// <summary>Draws the sheet into a rectangle of the screen, from its top left.</summary>
    public void Develop(SKCanvas screen, SKRect to, bool isSharp, bool hasBloom)
    {
        var saved = screen.Save();
        screen.Translate(to.Left, to.Top);
        screen.Scale(to.Width / large.Width, to.Height / large.Height);
        screen.DrawSurface(
            large.Surface!,
            0,
            0,
            new SKSamplingOptions(isSharp ? SKFilterMode.Nearest : SKFilterMode.Linear),
            plain
        );
        if (hasBloom)
        {
            Fit(ref small, screen, large.Width / Shrink, large.Height / Shrink);
            var canvas = small.Canvas;
            canvas.Save();
            canvas.Scale(1 / Shrink);
            canvas.DrawSurface(
                large.Surface!,
                0,
                0,
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None),
                bright
            );
            canvas.Restore();
            screen.Scale(Shrink);
            screen.DrawSurface(small.Surface!, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), glow);
        }
        screen.RestoreToCount(saved);
    }

    public void Dispose()
    {
        large.Surface?.Dispose();
        small.Surface?.Dispose();
        plain.Dispose();
        bright.Dispose();
        glow.Dispose();
    }

    private static void Fit(ref Sheet sheet, SKCanvas like, float width, float height)
    {
        var (x, y) = (Math.Max(1, (int)MathF.Ceiling(width)), Math.Max(1, (int)MathF.Ceiling(height)));
        var context = like.Context;
        if (sheet.Surface != null && sheet.Width == x && sheet.Height == y && sheet.Context == context)
            return;
        sheet.Surface?.Dispose();
        var info = new SKImageInfo(x, y);
        var surface = (context == null ? null : SKSurface.Create(context, true, info)) ?? SKSurface.Create(info);
        sheet = new Sheet
        {
            Surface = surface,
            Canvas = surface.Canvas,
            Width = x,
            Height = y,
            Context = context,
        };
    }
}
