using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>Drags and zooms a chart, with inertia after a flick. The chart always covers its window.</summary>
public sealed class ConquestMapZoom : Component, IPress, IDrag, IZoom
{
    /// <summary>The chart's scale at zoom 1.</summary>
    private const float UnitScale = 1.5f;

    [Wired(".")]
    private Box window = null!;

    [Wired]
    private Box contentToZoom = null!;

    [Wired]
    private float maxZoom = 3,
        slideDeceleration = 5,
        slideStopThreshold = 2;

    private Vector2 lastPanDelta;
    private Vector2 slideVelocity;
    private Tween focusing;

    public float Zoom => Scale / UnitScale;

    private float Scale => contentToZoom.Object.LocalScale.X;

    /// <summary>Moves a point of the chart to a place in the window.</summary>
    /// <param name="point">From the chart's middle.</param>
    /// <param name="share">Of the window's width and height, from its lower left corner.</param>
    public void FocusNode(Vector2 point, Vector2 share, float zoom, float seconds = 0)
    {
        Halt();
        SetScale(zoom * UnitScale);
        var to = (share - new Vector2(0.5f)) * window.Size - point * Scale;
        focusing = Tween.Value(Object, contentToZoom.Place, to, seconds, MoveTo, new TweenOptions(Ease.OutCubic));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Halt();
    }

    public override void OnStart()
    {
        base.OnStart();
        App.Current.Device.Changed.Add(FitWindow, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (slideVelocity.Length() <= slideStopThreshold)
            return;
        MoveTo(contentToZoom.Place + slideVelocity * Time.RealDelta);
        slideVelocity *= 1 - Math.Min(Time.RealDelta * slideDeceleration, 1);
    }

    void IPress.OnDown(Pointer p) => Halt();

    void IDrag.OnDragBegin(Pointer p) => Halt();

    void IDrag.OnDrag(Pointer p)
    {
        lastPanDelta = window.FromScreen(p.Position) - window.FromScreen(p.Position - p.Delta);
        MoveTo(contentToZoom.Place + lastPanDelta);
    }

    void IDrag.OnDragEnd(Pointer p)
    {
        if (p.Phase == PointerPhase.Ended && Time.RealDelta > 0)
            slideVelocity = lastPanDelta / Time.RealDelta;
    }

    /// <summary>The point that was under the fingers, or the mouse, stays under them.</summary>
    void IZoom.OnZoom(Vector2 from, Vector2 to, float factor)
    {
        Halt();
        var point = contentToZoom.FromScreen(from);
        SetScale(Scale * factor);
        MoveTo(window.FromScreen(to) - window.Rect.Center - point * Scale);
    }

    private void Halt()
    {
        focusing.Cancel();
        slideVelocity = lastPanDelta = Vector2.Zero;
    }

    private void FitWindow()
    {
        SetScale(Scale);
        MoveTo(contentToZoom.Place);
    }

    private void SetScale(float scale)
    {
        var covering = window.Size / contentToZoom.Size;
        var least = Math.Max(covering.X, covering.Y);
        contentToZoom.Object.LocalScale = new Vector2(Math.Max(least, Math.Min(scale, maxZoom * UnitScale)));
    }

    private void MoveTo(Vector2 wanted)
    {
        var limit = Vector2.Max(Vector2.Zero, (contentToZoom.Size * Scale - window.Size) / 2);
        var place = Vector2.Clamp(wanted, -limit, limit);
        slideVelocity *= new Vector2(place.X == wanted.X ? 1 : 0, place.Y == wanted.Y ? 1 : 0);
        contentToZoom.Place = place;
    }
}
