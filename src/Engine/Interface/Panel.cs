using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A rounded rectangle filled with a colour or a linear gradient.</summary>
public sealed class Panel : BoxVisual
{
    private SKPaint? shading;
    private (Color From, Color To, float Angle, Vector2 Size) shaded;

    public Panel() => TakesTouch = true;

    /// <summary>The corner radii, clockwise from the top left.</summary>
    public Vector4 Radii { get; set; }

    /// <summary>The gradient's end colour; null for a solid fill.</summary>
    public Color? To { get; set; }

    /// <summary>The gradient's direction: 0 is to the right, 90 upward.</summary>
    public float Angle { get; set; } = -90;

    internal override int? Version => HashCode.Combine(Radii, To, Angle);

    protected internal override void Draw(Painter painter)
    {
        var rect = Box.Rect;
        var quad = Quad.Of(rect, Object.Matrix);
        // Quads are batched, while each kind of gradient needs a shader, which takes 20 ms to compile.
        if (Radii == default && (To == null || Angle == 0))
            painter.Plain(quad, Look, To);
        else if (Radii == default && Angle == -90)
            painter.Plain(new Quad(quad.B, quad.C, quad.D, quad.A), Look, To); // its upper side is now the left one
        else if (To is { } to)
            painter.Fill(rect, Object.Matrix, Radii, Shade(rect, to));
        else
            painter.Fill(rect, Object.Matrix, Radii, Color);
    }

    private SKPaint Shade(Rect rect, Color to)
    {
        shading ??= new SKPaint { IsAntialias = true };
        var wanted = (Color, to, Angle, rect.Size);
        if (shaded == wanted)
            return shading;
        shaded = wanted;
        shading.Shader?.Dispose();
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var direction = new Vector2(cos, sin) * (MathF.Abs(cos) * rect.Width + MathF.Abs(sin) * rect.Height) / 2;
        var from = rect.Center - direction;
        var until = rect.Center + direction;
        shading.Shader = SKShader.CreateLinearGradient(
            new SKPoint(from.X, -from.Y),
            new SKPoint(until.X, -until.Y),
            [Color.ToSkia(), to.ToSkia()],
            SKColorSpace.CreateSrgb(),
            [0, 1],
            SKShaderTileMode.Clamp
        );
        return shading;
    }
}
