using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>How it is drawn: by itself, or as a part of the canvas that it stands on.</content>
public sealed partial class Canvas
{
    private readonly VisualList things = new();
    private Snapshot? snapshot;
    private bool isOutdated = true;

    /// <summary>Keeps its picture while nothing on it changes. Worth it for windows that stand still.</summary>
    public bool Kept { get; set; }

    bool ILayer.IsInterface => true;
    int ILayer.Order => Order ?? 0;

    /// <summary>Sorted among all canvases rather than drawn with the one it stands on.</summary>
    internal bool IsLayer => Order != null || Outer == null;

    /// <summary>Its visuals in drawing order, settled.</summary>
    internal VisualList Things
    {
        get
        {
            if (!isOutdated)
                return things;
            isOutdated = false;
            things.Fill(Object);
            return things;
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

    void IStage.Restructured() => isOutdated = true;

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

    /// <summary>Draws it onto something, of which the window can be seen.</summary>
    internal void Draw(Painter painter, in Matrix3x2 onto, Rect window)
    {
        if (!Matrix3x2.Invert(onto, out var back))
            return;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Concat(onto.ToSkia());
        if (Kept)
            (snapshot ??= new Snapshot()).Draw(
                painter,
                Things,
                window.Transform(back),
                Box.Size,
                RootOf(Object)!.Scale
            );
        else
            Things.Draw(painter, window.Transform(back));
        painter.Canvas.Restore();
    }

    // What stands on another canvas fades with that, also when it is drawn by itself.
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

    /// <summary>Adds what takes a press there, the frontmost first.</summary>
    internal void Hit(Vector2 screen, List<Visual> into) => Things.Hit(FromScreen(screen), screen, into);
}
