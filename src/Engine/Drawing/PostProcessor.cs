using SkiaSharp;

namespace Engine;

/// <summary>
/// Renders a world to an offscreen surface and copies it to the screen, for a render scale other than 1 and for bloom.
/// </summary>
internal sealed class PostProcessor : IDisposable
{
    /// <summary>Bloom is computed on a copy that is smaller by this factor.</summary>
    private const float BloomDownscale = 4;

    private readonly SKPaint plain = new();
    private readonly SKPaint bright = new() { BlendMode = SKBlendMode.Src };
    private readonly SKPaint glow = new() { BlendMode = SKBlendMode.Plus };
    private readonly RenderTarget scene = new();
    private readonly RenderTarget bloom = new();

    public PostProcessor()
    {
        // Cuts off everything below 84 % brightness, so that light glows but pale paper does not.
        const float gain = 1.5f;
        const float cut = -0.84f * gain;
        // csharpier-ignore
        bright.ColorFilter = SKColorFilter.CreateColorMatrix([
            gain, 0, 0, 0, cut,
            0, gain, 0, 0, cut,
            0, 0, gain, 0, cut,
            0, 0, 0, 1, 0,
        ]);
        glow.ImageFilter = SKImageFilter.CreateBlur(5, 5, SKShaderTileMode.Clamp);
    }

    /// <summary>
    /// Returns a cleared offscreen canvas of this size. Call <see cref="Present"/> after drawing to it.
    /// </summary>
    public SKCanvas Begin(SKCanvas screen, float width, float height)
    {
        var canvas = scene.Prepare(screen, width, height);
        canvas.Clear();
        return canvas;
    }

    /// <summary>Draws the offscreen surface into a screen rectangle whose origin is the top left.</summary>
    public void Present(SKCanvas screen, SKRect to, bool isSharp, bool hasBloom)
    {
        var saved = screen.Save();
        screen.Translate(to.Left, to.Top);
        screen.Scale(to.Width / scene.Width, to.Height / scene.Height);
        screen.DrawSurface(
            scene.Surface,
            0,
            0,
            new SKSamplingOptions(isSharp ? SKFilterMode.Nearest : SKFilterMode.Linear),
            plain
        );
        if (hasBloom)
        {
            var canvas = bloom.Prepare(screen, scene.Width / BloomDownscale, scene.Height / BloomDownscale);
            canvas.Save();
            canvas.Scale(1 / BloomDownscale);
            canvas.DrawSurface(
                scene.Surface,
                0,
                0,
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None),
                bright
            );
            canvas.Restore();
            screen.Scale(BloomDownscale);
            screen.DrawSurface(bloom.Surface, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), glow);
        }
        screen.RestoreToCount(saved);
    }

    public void Dispose()
    {
        scene.Dispose();
        bloom.Dispose();
        plain.Dispose();
        bright.Dispose();
        glow.Dispose();
    }
}
