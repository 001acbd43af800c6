using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A rounded sheet of one colour, or of two that run into each other.</summary>
public sealed class Panel : BoxVisual
{
    private readonly SKRoundRect shape = new();
    private readonly SKPaint paint = new() { IsAntialias = true };
    private (Color From, Color To, float Angle, Vector2 Size) shaded;

    public Panel() => TakesTouch = true;

    /// <summary>Of its corners, clockwise from the top left.</summary>
    public Vector4 Radii { get; set; }

    /// <summary>The second colour.</summary>
    public Color? To { get; set; }

    /// <summary>The way from the first colour to the second: 0 to the right, 90 upward.</summary>
    public float Angle { get; set; } = -90;

    protected internal override void Draw(Painter painter)
    {
        var rect = Box.Rect;
        paint.ColorF = painter.Ink(To == null ? Color : Color.White);
        Shade(rect);
        shape.Set(Down(rect), Radii);
        painter.Enter(Object.Matrix).DrawRoundRect(shape, paint);
        painter.Leave();
    }

    private void Shade(Rect rect)
    {
        var wanted = To is { } to ? (Color, to, Angle, rect.Size) : default;
        if (shaded == wanted) return;
        shaded = wanted;
        paint.Shader?.Dispose();
        paint.Shader = null;
        if (To == null) return;
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var middle = rect.Center;
        var way = new Vector2(cos, sin) * (MathF.Abs(cos) * rect.Width + MathF.Abs(sin) * rect.Height) / 2;
        paint.Shader = SKShader.CreateLinearGradient(
            new SKPoint(middle.X - way.X, -(middle.Y - way.Y)), new SKPoint(middle.X + way.X, -(middle.Y + way.Y)),
            [wanted.Color.ToSkia(), wanted.to.ToSkia()], SKColorSpace.CreateSrgb(), [0, 1], SKShaderTileMode.Clamp);
    }
}
