using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// An opening in a <see cref="Dim"/>: around a box that it follows, or a fixed rectangle in local coordinates.
/// </summary>
public sealed class Hole
{
    public Box? Around { get; set; }
    public Rect Area { get; set; }

    /// <summary>Added on each side of the box or area; negative values shrink the hole.</summary>
    public Vector2 Margin { get; set; }
    public float Radius { get; set; }

    /// <summary>The width of the feathered edge.</summary>
    public float Softness { get; set; }

    /// <summary>False while the followed box is inactive or destroyed.</summary>
    public bool IsOpen => Around is null or { IsDestroyed: false, Object.Active: true };

    /// <summary>The hole's rectangle in the given box's coordinates.</summary>
    public Rect In(Box sheet)
    {
        var area = Around?.In(sheet) ?? Area;
        return Rect.Between(area.Min - Margin, Vector2.Max(area.Min - Margin, area.Max + Margin));
    }
}

/// <summary>A dark overlay with holes.</summary>
public sealed class Dim : BoxVisual
{
    private readonly SKPaint cutter = new() { BlendMode = SKBlendMode.DstOut, IsAntialias = true };
    private readonly SKPaint edge = new()
    {
        IsStroke = true,
        IsAntialias = true,
        StrokeWidth = 2,
    };
    private float softness;

    public Dim()
    {
        TakesTouch = true;
        Color = Color.Black.Fade(0.7f);
    }

    public List<Hole> Holes { get; } = [];

    /// <summary>The colour of a thin outline around the holes.</summary>
    public Color Line { get; set; }

    internal override int? Version => Holes.Count == 0 ? 0 : null;

    protected internal override void Draw(Painter painter)
    {
        if (Holes.Count == 0)
        {
            painter.Plain(Quad.Of(Box.Rect, Object.Matrix), Look);
            return;
        }
        var canvas = painter.Enter(Object.Matrix);
        canvas.SaveLayer();
        canvas.DrawColor(painter.WithAlpha(Color), SKBlendMode.Src);
        foreach (var hole in Holes)
        {
            if (!hole.IsOpen)
                continue;
            Soften(hole.Softness);
            canvas.DrawRoundRect(Down(hole.In(Box)), hole.Radius, hole.Radius, cutter);
        }
        canvas.Restore();
        if (Line.A > 0)
            DrawLines(painter, canvas);
        painter.Leave();
    }

    private void DrawLines(Painter painter, SKCanvas canvas)
    {
        edge.ColorF = painter.WithAlpha(Line);
        foreach (var hole in Holes)
        {
            if (hole.IsOpen)
                canvas.DrawRoundRect(Down(hole.In(Box)), hole.Radius, hole.Radius, edge);
        }
    }

    private void Soften(float width)
    {
        if (softness == width)
            return;
        softness = width;
        cutter.MaskFilter?.Dispose();
        cutter.MaskFilter = width > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width / 2) : null;
    }
}
