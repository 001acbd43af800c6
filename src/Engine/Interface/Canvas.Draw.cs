using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>Drawing, either as a layer of its own or as part of the enclosing canvas.</content>
public sealed partial class Canvas
{
    private readonly VisualList visuals = new();
    private CanvasCache? snapshot;
    private bool isOutdated = true;

    /// <summary>Caches the canvas as an image while nothing on it changes. Useful for static windows.</summary>
    public bool Kept { get; set; }

    bool ILayer.IsInterface => true;
    int ILayer.Order => Order ?? 0;

    /// <summary>Whether it is sorted among all canvases instead of drawn with the enclosing one.</summary>
    internal bool IsLayer => Order != null || Outer == null;

    /// <summary>Its visuals in drawing order, rebuilt when out of date.</summary>
    internal VisualList Visuals
    {
        get
        {
            if (!isOutdated)
                return visuals;
            isOutdated = false;
            visuals.Fill(Object);
            return visuals;
        }
    }

    internal bool IsShown => IsLive && Outer is null or { IsShown: true };

    public override void OnEnable()
    {
        base.OnEnable();
        App.Current.Shared<Renderer>().Layers.Add(this);
    }

    public override void OnDisable()
    {
        App.Current.Shared<Renderer>().Layers.Remove(this);
        snapshot?.Dispose();
        snapshot = null;
        base.OnDisable();
    }

    void IDrawListOwner.OnStructureChanged() => isOutdated = true;

    void ILayer.Draw(Painter painter)
    {
        if (!IsLayer || !IsShown)
            return;
        var frame = RootOf(Object)!.Frame;
        var canvas = painter.Canvas;
        canvas.Concat(new SKMatrix(1, 0, 0, 0, -1, App.Current.Device.Size.Y, 0, 0, 1));
        if (frame.Size != App.Current.Device.Size)
            canvas.ClipRect(new SKRect(frame.Left, frame.Bottom, frame.Right, frame.Top));
        painter.Alpha = AlphaAround();
        Draw(painter, OnScreen, frame);
        painter.Alpha = 1;
    }

    /// <summary>Draws through the given transform, culled to the visible rectangle.</summary>
    internal void Draw(Painter painter, in Matrix3x2 onto, Rect window)
    {
        if (!Matrix3x2.Invert(onto, out var back))
            return;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Concat(onto.ToSkia());
        if (Kept)
            (snapshot ??= new CanvasCache()).Draw(
                painter,
                Visuals,
                window.Transform(back),
                Box.Size,
                RootOf(Object)!.Scale
            );
        else
            Visuals.Draw(painter, window.Transform(back));
        painter.Canvas.Restore();
    }

    // A nested canvas fades with the groups above it, even as a layer of its own.
    private float AlphaAround()
    {
        var alpha = 1f;
        for (var at = Object.Parent; at != null; at = at.Parent)
        {
            if (at.Get<Group>() is not { IsLive: true } group)
                continue;
            alpha *= group.Alpha;
            if (group.IgnoresParents)
                break;
        }
        return alpha;
    }

    /// <summary>Adds the visuals hit at a screen point, frontmost first.</summary>
    internal void Hit(Vector2 screen, List<Visual> into) => Visuals.Hit(FromScreen(screen), screen, into);
}
