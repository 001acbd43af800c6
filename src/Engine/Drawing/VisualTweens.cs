/*
 * Animates a visual's colour or its alpha alone by handing a getter, a setter and a lerp to the
 * shared tween helper.
 */
using static Engine.TweenShorthands;

namespace Engine;

/// <summary>Tween shorthands for visuals.</summary>
public static class VisualTweens
{
    /// <summary>
    /// Each step reads the colour again and replaces only its alpha, so changes made to red, green
    /// and blue meanwhile survive.
    /// </summary>
    public static Tween FadeTo(
        this Visual visual,
        float alpha,
        float seconds,
        TweenOptions options = default,
        float? from = null
    ) =>
        Change(
            visual.Object,
            () => visual.Color.A,
            v => visual.Color = visual.Color with { A = v },
            float.Lerp,
            alpha,
            seconds,
            options,
            from
        );

    /// <summary>
    /// Each step writes all of the colour, alpha included.
    /// </summary>
    public static Tween ColorTo(
        this Visual visual,
        Color to,
        float seconds,
        TweenOptions options = default,
        Color? from = null
    ) => Change(visual.Object, () => visual.Color, v => visual.Color = v, Color.Lerp, to, seconds, options, from);
}
