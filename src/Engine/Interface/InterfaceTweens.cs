using System.Numerics;

namespace Engine;

/// <summary>The usual tweens of the interface. Without a start they go from where things stand when they begin.</summary>
public static class InterfaceTweens
{
    /// <summary>Changes its place from its anchor.</summary>
    public static Tween SlideTo(this Box box, Vector2 to, float seconds, How how = default, Vector2? from = null) =>
        TweenShorthands.Change(box.Object, () => box.Place, v => box.Place = v, Vector2.Lerp, to, seconds, how, from);

    public static Tween SizeTo(this Box box, Vector2 to, float seconds, How how = default, Vector2? from = null) =>
        TweenShorthands.Change(box.Object, () => box.Size, v => box.Size = v, Vector2.Lerp, to, seconds, how, from);

    public static Tween FadeTo(this Group group, float alpha, float seconds, How how = default, float? from = null) =>
        TweenShorthands.Change(group.Object, () => group.Alpha, v => group.Alpha = v, float.Lerp, alpha, seconds, how, from);

    public static Tween GlideTo(this Slider slider, float to, float seconds, How how = default, float? from = null) =>
        TweenShorthands.Change(slider.Object, () => slider.Value, v => slider.Value = v, float.Lerp, to, seconds, how, from);

    public static Tween ScrollTo(this Scroll scroll, Vector2 to, float seconds, How how = default, Vector2? from = null) =>
        TweenShorthands.Change(scroll.Object, () => scroll.Position, v => scroll.Position = v, Vector2.Lerp, to, seconds, how, from);
}
