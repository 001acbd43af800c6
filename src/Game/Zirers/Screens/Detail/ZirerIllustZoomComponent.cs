using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A companion over the whole screen. A pinch or the wheel enlarges it; a drag lets it slide.</summary>
public sealed class ZirerIllustZoomComponent : Component, IPress, IDrag, IZoom
{
    private const float MaxZoom = 3;
    private const float SlideDeceleration = 5;
    private const float SlideStopSpeed = 2;
    private const float FadeSeconds = 0.25f;

    [Wired(".")]
    private Box viewport = null!;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private ZirerIllustLoader fullPicture = null!;

    [Wired("fullPicture")]
    private Box content = null!;

    private Vector2 velocity;
    private bool isDragging;
    private Tween fading;

    private float Zoom => content.Object.LocalScale.X;

    public void Open(int number)
    {
        Object.SetActive(true);
        fullPicture.Load(number);
        content.Object.LocalScale = Vector2.One;
        content.Place = velocity = Vector2.Zero;
        fading.Cancel();
        fading = group.FadeTo(1, FadeSeconds, default, 0);
    }

    public void Close()
    {
        fading.Cancel();
        fading = group.FadeTo(0, FadeSeconds, new TweenOptions(Done: () => Object.SetActive(false)));
    }

    public override void OnUpdate()
    {
        if (isDragging || velocity.Length() <= SlideStopSpeed)
            return;
        MoveTo(content.Place + velocity * Time.RealDelta);
        velocity *= 1 - Math.Clamp(Time.RealDelta * SlideDeceleration, 0, 1);
    }

    void IPress.OnDown(Pointer p) => velocity = Vector2.Zero;

    void IDrag.OnDragBegin(Pointer p) => isDragging = true;

    void IDrag.OnDrag(Pointer p)
    {
        var delta = FromCentre(p.Position) - FromCentre(p.Position - p.Delta);
        velocity = Time.RealDelta > 0 ? delta / Time.RealDelta : Vector2.Zero;
        MoveTo(content.Place + delta);
    }

    void IDrag.OnDragEnd(Pointer p) => isDragging = false;

    // The spot under the pointer stays under it.
    void IZoom.OnZoom(Vector2 from, Vector2 to, float factor)
    {
        var spot = (FromCentre(from) - content.Place) / Zoom;
        content.Object.LocalScale = new Vector2(Math.Clamp(Zoom * factor, 1, MaxZoom));
        velocity = Vector2.Zero;
        MoveTo(FromCentre(to) - spot * Zoom);
    }

    private Vector2 FromCentre(Vector2 screen) => viewport.FromScreen(screen) - viewport.Rect.Center;

    private void MoveTo(Vector2 wanted)
    {
        var limit = Vector2.Max((content.Size * Zoom - viewport.Size) / 2, Vector2.Zero);
        var place = Vector2.Clamp(wanted, -limit, limit);
        content.Place = place;
        velocity = new Vector2(place.X == wanted.X ? velocity.X : 0, place.Y == wanted.Y ? velocity.Y : 0);
    }
}
