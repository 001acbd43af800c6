using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Clips the object's descendants to its box.</summary>
public sealed class Clip : Component
{
    private readonly SKRoundRect shape = new();
    private SKPaint? fading;
    private bool isFading;

    /// <summary>The corner radii, clockwise from the top left.</summary>
    public Vector4 Radii { get; set; }

    /// <summary>
    /// The width of the fade at edges where the first child overflows. It hints that a list can scroll.
    /// </summary>
    public float Fade { get; set; }

    internal Box Box => (Box)Object.Placing!;

    internal override void OnAdding() => Object.GetOrAdd<Box>();

    /// <summary>Starts clipping, and leaves the canvas with the given matrix.</summary>
    internal void Begin(SKCanvas canvas, in SKMatrix matrix)
    {
        canvas.Save();
        canvas.Concat(Object.Matrix.ToSkiaDown());
        var rect = Box.Rect;
        shape.Set(new SKRect(rect.Left, -rect.Top, rect.Right, -rect.Bottom), Radii);
        if (Radii == default)
            canvas.ClipRect(shape.Rect, antialias: true);
        else
            canvas.ClipRoundRect(shape, antialias: true);
        isFading = Fade > 0 && Content is { } content && rect.Intersect(content) != content;
        if (isFading)
            canvas.SaveLayer();
        canvas.SetMatrix(matrix);
    }

    internal void End(SKCanvas canvas)
    {
        if (isFading)
        {
            canvas.Concat(Object.Matrix.ToSkiaDown());
            FadeEdges(canvas, shape.Rect, Content ?? default);
            canvas.Restore();
        }
        canvas.Restore();
    }

    private Rect? Content
    {
        get
        {
            var children = Object.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Active && children[i].Placing is Box first)
                    return first.In(Box);
            }
            return null;
        }
    }

    private void FadeEdges(SKCanvas canvas, SKRect to, Rect content)
    {
        fading ??= new SKPaint
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreateLinearGradient(
                default,
                new SKPoint(0, 1),
                [SKColors.Transparent, SKColors.Black],
                SKShaderTileMode.Clamp
            ),
        };
        const float hidden = 1;
        if (-content.Top < to.Top - hidden)
            FadeEdge(canvas, new SKMatrix(to.Width, 0, to.Left, 0, Fade, to.Top, 0, 0, 1));
        if (-content.Bottom > to.Bottom + hidden)
            FadeEdge(canvas, new SKMatrix(to.Width, 0, to.Left, 0, -Fade, to.Bottom, 0, 0, 1));
        if (content.Left < to.Left - hidden)
            FadeEdge(canvas, new SKMatrix(0, Fade, to.Left, to.Height, 0, to.Top, 0, 0, 1));
        if (content.Right > to.Right + hidden)
            FadeEdge(canvas, new SKMatrix(0, -Fade, to.Right, to.Height, 0, to.Top, 0, 0, 1));
    }

    // The matrix maps the unit square so that its upper side lies on the edge.
    private void FadeEdge(SKCanvas canvas, in SKMatrix edge)
    {
        canvas.Save();
        canvas.Concat(edge);
        canvas.DrawRect(0, 0, 1, 1, fading);
        canvas.Restore();
    }
}
