using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>Upright rectangles: what visuals of the game's own mostly need, and large sheets of scenery.</content>
public sealed partial class Painter
{
    private readonly SKRoundRect round = new();
    private readonly SKPaint sheet = new();

    /// <summary>Ends a layer so that what was drawn before stays only where this layer is filled.</summary>
    internal SKPaint Keep { get; } = new() { BlendMode = SKBlendMode.DstIn };

    /// <summary>Stretches a sprite into a rectangle; its border keeps its size.</summary>
    public void Image(Sprite sprite, Rect to, Color color) =>
        new Patches(this, sprite, Matrix3x2.Identity, to).Whole(new Look(color), to);

    /// <summary>A rectangle with corner radii clockwise from the top left.</summary>
    public void Fill(Rect to, Color color, Vector4 radii = default) => Fill(to, Matrix3x2.Identity, radii, color);

    /// <summary>
    /// A part of a sprite that covers much of the picture. Where there is no graphics card a plain one takes a fifth of a
    /// quad's time this way.
    /// </summary>
    internal void Sheet(Sprite sprite, Rect to, Rect part, in Matrix3x2 matrix, in Look look)
    {
        if (canvas.Context != null || look.Code != default || look.Color with { A = 1 } != Color.White)
        {
            Quad(sprite, Engine.Quad.Of(to, matrix), Engine.Quad.Of(part), look);
            return;
        }
        sprite.Page.WasDrawn = true;
        var source = sprite.Source;
        var from = new SKRect(
            source.Left + part.Left * source.Width,
            source.Bottom - part.Top * source.Height,
            source.Left + part.Right * source.Width,
            source.Bottom - part.Bottom * source.Height
        );
        sheet.ColorF = Ink(look.Color);
        Enter(matrix)
            .DrawImage(
                sprite.Image,
                from,
                new SKRect(to.Left, -to.Top, to.Right, -to.Bottom),
                new SKSamplingOptions(SKFilterMode.Linear),
                sheet
            );
        Leave();
    }

    private void DisposePaints()
    {
        fill.Dispose();
        stroke.Dispose();
        sheet.Dispose();
        round.Dispose();
        Keep.Dispose();
    }
}
