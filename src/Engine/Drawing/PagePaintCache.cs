using SkiaSharp;

namespace Engine;

/// <summary>Caches the paints of each atlas page.</summary>
internal sealed class PagePaintCache : IDisposable
{
    /// <summary>
    /// Effects are encoded in the texture coordinates, so that they never break a batch: x + 4096 · (flash 0 to 15, +
    /// 16 if additive, + 32 if grey), y + 4096 · (dissolve 0 to 63). The shader adds 4 because a sprite at the edge of
    /// its page may be sampled slightly outside it.
    /// </summary>
    private const string Effects = """
        uniform shader page;
        half4 main(float2 p) {
            float2 code = floor((p + 4) / 4096.0), uv = p - code * 4096.0;
            float gray = step(32.0, code.x), rest = code.x - 32.0 * gray;
            float additive = step(16.0, rest), flash = (rest - 16.0 * additive) / 15.0;
            half4 c = page.eval(uv);
            c.rgb = mix(c.rgb, half3(dot(c.rgb, half3(0.3, 0.59, 0.11))), half(gray));
            c.rgb = mix(c.rgb, half3(c.a), half(flash));
            float noise = fract(sin(dot(floor(uv / 3.0), float2(12.9898, 78.233))) * 43758.5453);
            if (noise < code.y / 63.0) c = half4(0);
            return half4(c.rgb, c.a * half(1.0 - additive));
        }
        """;

    private readonly SKRuntimeEffect effect =
        SKRuntimeEffect.CreateShader(Effects, out var error) ?? throw new InvalidOperationException(error);
    private readonly Dictionary<Page, PagePaints> cache = [];

    /// <summary>A fallback page for lines, trails and solid quads when no atlas page is in the batch.</summary>
    public Page Blank { get; } = new(96, 96, DrawBlank) { White = new(2, 2, 10, 10), Soft = new(32, 32, 64, 64) };

    /// <summary>How many times pages are halved before use, to save video memory.</summary>
    public int Level
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var page in cache.Keys)
                page.Release(); // video memory may hold them in another size
            DropAll();
        }
    }

    public bool Contains(Page page) => cache.ContainsKey(page);

    /// <param name="canvas">Where the page is about to be drawn. A GPU takes over its pixels.</param>
    public PagePaints Of(Page page, SKCanvas canvas)
    {
        page.WasUsed = true;
        if (cache.TryGetValue(page, out var paints))
            return paints;
        using var small = Level > 0 ? Shrink(page.Image, Level) : null;
        var image = small ?? page.Image;
        if (
            !page.IsIrreplaceable
            && canvas.Context is GRContext gpu
            && image.ToTextureImage(gpu, mipmapped: true) is { } texture
        )
            page.MoveTo(image = texture);
        using var plain = image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest),
            SKMatrix.CreateScale(1 << Level, 1 << Level)
        );
        using var uniforms = new SKRuntimeEffectUniforms(effect);
        using var children = new SKRuntimeEffectChildren(effect) { ["page"] = plain };
        using var effects = effect.ToShader(uniforms, children);
        paints = new PagePaints(page.Image, new SKPaint { Shader = plain }, new SKPaint { Shader = effects });
        cache.Add(page, paints);
        return paints;
    }

    /// <summary>Disposes of the paints of pages that were released.</summary>
    /// <returns>Whether there were any.</returns>
    public bool DropReleased()
    {
        var before = cache.Count;
        foreach (var (page, paints) in cache)
        {
            if (page.Holds(paints.Pixels))
                continue;
            cache.Remove(page);
            paints.Dispose();
        }
        return cache.Count < before;
    }

    public void Dispose()
    {
        DropAll();
        effect.Dispose();
    }

    private void DropAll()
    {
        foreach (var paints in cache.Values)
            paints.Dispose();
        cache.Clear();
    }

    private static SKImage Shrink(SKImage page, int level)
    {
        using var surface = SKSurface.Create(
            new SKImageInfo(Math.Max(1, page.Width >> level), Math.Max(1, page.Height >> level))
        );
        surface.Canvas.Scale(1f / (1 << level));
        surface.Canvas.DrawImage(page, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return surface.Snapshot();
    }

    private static SKImage DrawBlank()
    {
        using var surface = SKSurface.Create(new SKImageInfo(96, 96));
        SKColor[] fade =
        [
            .. Enumerable
                .Range(0, 17)
                .Select(i => SKColors.White.WithAlpha((byte)(255 * MathF.Pow(1 - i * i / 256f, 2)))),
        ];
        using var shader = SKShader.CreateRadialGradient(new SKPoint(48, 48), 16, fade, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Color = SKColors.White };
        surface.Canvas.DrawRect(0, 0, 12, 12, paint);
        paint.Shader = shader;
        surface.Canvas.DrawRect(32, 32, 32, 32, paint);
        return surface.Snapshot();
    }
}

/// <summary>The two paints of a page. The plain one is much cheaper and serves batches without effects.</summary>
/// <param name="Pixels">What the page held when they were made.</param>
internal sealed record PagePaints(SKImage Pixels, SKPaint Plain, SKPaint Effects) : IDisposable
{
    public void Dispose()
    {
        Plain.Dispose();
        Effects.Dispose();
    }
}
