using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>Axis-aligned rectangles: the usual shapes of custom visuals, and large backdrops.</content>
public sealed partial class Painter
{
    private readonly SKRoundRect round = new();
    private readonly SKPaint imagePaint = new();

    /// <summary>A layer paint that keeps earlier pixels only where the layer is opaque.</summary>
    internal SKPaint MaskPaint { get; } = new() { BlendMode = SKBlendMode.DstIn };

    /// <summary>Fills a rectangle.</summary>
    public void Fill(Rect to, Color color) => Fill(to, Matrix3x2.Identity, Vector4.Zero, color);

    /// <summary>
    /// Draws a region of a sprite that covers much of the screen. Without a GPU, and without effects, this is five
    /// times as fast as a quad.
    /// </summary>
    internal void DrawLarge(Sprite sprite, Rect to, Rect part, in Matrix3x2 matrix, in Look look)
    {
        if (canvas.Context != null || look.Code != default || look.Color with { A = 1 } != Color.White)
        {
            Quad(sprite, Engine.Quad.Of(to, matrix), Engine.Quad.Of(part), look);
            return;
        }
        sprite.Page.WasUsed = true;
        var source = sprite.Source;
        var from = new SKRect(
            source.Left + part.Left * source.Width,
            source.Bottom - part.Top * source.Height,
            source.Left + part.Right * source.Width,
            source.Bottom - part.Bottom * source.Height
        );
        imagePaint.ColorF = WithAlpha(look.Color);
        Enter(matrix)
            .DrawImage(
                sprite.Image,
                from,
                new SKRect(to.Left, -to.Top, to.Right, -to.Bottom),
                new SKSamplingOptions(SKFilterMode.Linear),
                imagePaint
            );
        Leave();
    }

    private void DisposePaints()
    {
        fill.Dispose();
        stroke.Dispose();
        imagePaint.Dispose();
        round.Dispose();
        MaskPaint.Dispose();
    }
}
