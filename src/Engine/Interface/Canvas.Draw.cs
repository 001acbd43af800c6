using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>How it is drawn: by itself, or as a part of the canvas that it stands on.</content>
public sealed partial class Canvas
{
    private readonly VisualList things = new();
    private bool isOutdated = true;

    bool ILayer.IsInterface => true;
    int ILayer.Order => Order ?? 0;

    /// <summary>Sorted among all canvases rather than drawn with the one it stands on.</summary>
    internal bool IsLayer => Order != null || Outer == null;

    /// <summary>Its visuals in drawing order, settled.</summary>
    internal VisualList Things
    {
        get
        {
            if (!isOutdated) return things;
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
        base.OnDisable();
    }

    void IStage.Restructured() => isOutdated = true;

    void ILayer.Draw(Painter painter)
    {
        if (!IsLayer || !IsShown) return;
        var (screen, area) = (App.Current.Device.Size, Area);
        var canvas = painter.Canvas;
        canvas.Concat(new SKMatrix(1, 0, 0, 0, -1, screen.Y, 0, 0, 1));
        if (area.Size != Vector2.One) canvas.ClipRect(new SKRect(area.Left * screen.X, area.Bottom * screen.Y, area.Right * screen.X, area.Top * screen.Y));
        canvas.Concat(OnScreen.ToSkia());
        Things.Draw(painter, new Rect(0, 0, Box.Size.X, Box.Size.Y));
    }

    /// <summary>Draws it with the canvas that it stands on. The window is what can be seen of that.</summary>
    internal void DrawWithin(Painter painter, Rect window)
    {
        var matrix = ToOuter;
        if (!Matrix3x2.Invert(matrix, out var back)) return;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Concat(matrix.ToSkia());
        Things.Draw(painter, window.Within(back));
        painter.Canvas.Restore();
    }

    /// <summary>Adds what takes a press there, the frontmost first.</summary>
    internal void Hit(Vector2 screen, List<Visual> into) => Things.Hit(FromScreen(screen), screen, into);
}
