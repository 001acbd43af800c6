using System.Numerics;
using Engine;

namespace Game;

/// <summary>Drags and zooms a picture within this window, with inertia after a flick.</summary>
public abstract class PanZoom : Component, IPress, IDrag, IZoom
{
    [Wired]
    private float slideDeceleration = 5,
        slideStopThreshold = 2;

    private Vector2 lastPanDelta;
    private Vector2 slideVelocity;

    [Wired(".")]
    protected Box Window { get; private set; } = null!;

    protected abstract Box Content { get; }

    protected abstract (float Least, float Most) ScaleLimits { get; }

    protected float Scale => Content.Object.LocalScale.X;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Input.Pressed) // also on what lies on the picture
            slideVelocity = Vector2.Zero;
        if (slideVelocity.Length() <= slideStopThreshold)
            return;
        MoveTo(Content.Place + slideVelocity * Time.RealDelta);
        slideVelocity *= 1 - Math.Min(Time.RealDelta * slideDeceleration, 1);
    }

    void IPress.OnDown(Pointer p) => Halt();

    void IDrag.OnDragBegin(Pointer p) => Halt();

    void IDrag.OnDrag(Pointer p)
    {
        lastPanDelta = Window.FromScreen(p.Position) - Window.FromScreen(p.Position - p.Delta);
        MoveTo(Content.Place + lastPanDelta);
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
        var point = Content.FromScreen(from);
        SetScale(Scale * factor);
        MoveTo(Window.FromScreen(to) - Window.Rect.Center - point * Scale);
    }

    protected virtual void Halt() => slideVelocity = lastPanDelta = Vector2.Zero;

    protected void SetScale(float wanted)
    {
        var (least, most) = ScaleLimits;
        Content.Object.LocalScale = new Vector2(Math.Max(least, Math.Min(wanted, most)));
    }

    /// <summary>Moves the picture's middle, from the window's, as far as the picture covers the window.</summary>
    protected void MoveTo(Vector2 wanted)
    {
        var limit = Vector2.Max(Vector2.Zero, (Content.Size * Scale - Window.Size) / 2);
        var place = Vector2.Clamp(wanted, -limit, limit);
        slideVelocity *= new Vector2(place.X == wanted.X ? 1 : 0, place.Y == wanted.Y ? 1 : 0);
        Content.Place = place;
    }
}
