/*
 * Builds tweens by handing Change the component's object, a getter and setter for one property, a
 * lerp function, the target and the timing. Values go through the property's own setter, so
 * whatever that setter triggers also happens during the tween. ScrollTo alone also touches the
 * component's other state, as it stops the scroll first.
 */
using System.Numerics;
using static Engine.TweenShorthands;

namespace Engine;

/// <summary>Tween shorthands for interface objects.</summary>
public static class InterfaceTweens
{
    /// <summary>Tweens <see cref="Box.Place"/>.</summary>
    public static Tween SlideTo(
        this Box box,
        Vector2 place,
        float seconds,
        TweenOptions options = default,
        Vector2? from = null
    ) => Change(box.Object, () => box.Place, v => box.Place = v, Vector2.Lerp, place, seconds, options, from);

    public static Tween SizeTo(
        this Box box,
        Vector2 size,
        float seconds,
        TweenOptions options = default,
        Vector2? from = null
    ) => Change(box.Object, () => box.Size, v => box.Size = v, Vector2.Lerp, size, seconds, options, from);

    /// <summary>
    /// Changes only Alpha; BlocksTouch and Interactable keep their values. Neither float.Lerp nor
    /// Alpha clamps: from 0 to 1, an amount of 1.1 would give 1.1.
    /// </summary>
    public static Tween FadeTo(
        this Group group,
        float alpha,
        float seconds,
        TweenOptions options = default,
        float? from = null
    ) => Change(group.Object, () => group.Alpha, v => group.Alpha = v, float.Lerp, alpha, seconds, options, from);

    public static Tween GlideTo(
        this Slider slider,
        float value,
        float seconds,
        TweenOptions options = default,
        float? from = null
    ) => Change(slider.Object, () => slider.Value, v => slider.Value = v, float.Lerp, value, seconds, options, from);

    /// <summary>Moves its content to a position: y 1 = top.</summary>
    public static Tween ScrollTo(
        this Scroll scroll,
        Vector2 position,
        float seconds,
        TweenOptions options = default,
        Vector2? from = null
    )
    {
        // Must precede the assignment below, so that it cannot act on the new tween.
        scroll.Stop();
        return scroll.ScrollTween = Change(
            scroll.Object,
            () => scroll.Position,
            v => scroll.Position = v,
            Vector2.Lerp,
            position,
            seconds,
            options,
            from
        );
    }
}
