/*
 * Builds tweens that write to a scene object's transform. The absolute ones go through Change,
 * which takes either a given start or one that is read when the delay is over. Shake and Punch
 * instead add the difference between successive offsets to the live value, so what other code adds
 * in the meantime is kept.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tween shorthands for scene objects. Without a start value they start from the current one.</summary>
public static class TweenShorthands
{
    /// <summary>Tweens the local position.</summary>
    public static Tween MoveTo(
        this SceneObject target,
        Vector2 to,
        float seconds,
        TweenOptions options = default,
        Vector2? from = null
    ) =>
        Change(
            target,
            () => target.LocalPosition,
            v => target.LocalPosition = v,
            Vector2.Lerp,
            to,
            seconds,
            options,
            from
        );

    /// <summary>
    /// Tweens the local scale, each axis on its own. Without a start, the scale is read when the
    /// delay is over, not when this is called.
    /// </summary>
    public static Tween ScaleTo(
        this SceneObject target,
        Vector2 to,
        float seconds,
        TweenOptions options = default,
        Vector2? from = null
    ) => Change(target, () => target.LocalScale, v => target.LocalScale = v, Vector2.Lerp, to, seconds, options, from);

    /// <summary>
    /// Scales both axes to the same number, so 2 becomes (2, 2). A missing start is passed on as
    /// null rather than as a number, so an uneven current scale is still the start.
    /// </summary>
    public static Tween ScaleTo(
        this SceneObject target,
        float to,
        float seconds,
        TweenOptions options = default,
        float? from = null
    ) => target.ScaleTo(new Vector2(to), seconds, options, from is { } start ? new Vector2(start) : null);

    /// <summary>Tweens the local angle, in degrees.</summary>
    public static Tween TurnTo(
        this SceneObject target,
        float to,
        float seconds,
        TweenOptions options = default,
        float? from = null
    ) => Change(target, () => target.LocalAngle, v => target.LocalAngle = v, float.Lerp, to, seconds, options, from);

    /// <summary>Shakes the position additively, so the object may move meanwhile.</summary>
    public static Tween Shake(
        this SceneObject target,
        Vector2 strength,
        float seconds,
        float frequency = 10,
        float damping = 1,
        TweenOptions options = default
    )
    {
        // The offset that is in the position at present. The callback captures it, so each call of
        // Shake keeps its own and several shakes can overlap.
        var now = Vector2.Zero;
        return Tween.Shake(
            target,
            strength,
            seconds,
            offset =>
            {
                // Adds only the change since the last call: offsets of 3 and then 5 move the
                // object by 3 and then by 2. An offset of zero therefore takes back all that was
                // added.
                target.LocalPosition += offset - now;
                now = offset;
            },
            frequency,
            damping,
            options
        );
    }

    /// <summary>Pulses the scale additively, so the object may be scaled meanwhile.</summary>
    public static Tween Punch(
        this SceneObject target,
        float strength,
        float seconds,
        float frequency = 3,
        float damping = 0.5f,
        TweenOptions options = default
    )
    {
        // The part of the scale that comes from this punch, kept separately for each call.
        var now = Vector2.Zero;
        return Tween.Punch(
            target,
            new Vector2(strength),
            seconds,
            offset =>
            {
                // The additions sum up to the latest offset: from a scale of 1, offsets of 0.2 and
                // then 0 give 1.2 and then 1 again.
                target.LocalScale += offset - now;
                now = offset;
            },
            frequency,
            damping,
            options
        );
    }

    /// <summary>Tweens any property, from a given start or from its current value.</summary>
    internal static Tween Change<T>(
        SceneObject owner,
        Func<T> read,
        Action<T> set,
        Func<T, T, float, T> lerp,
        T to,
        float seconds,
        TweenOptions options,
        T? from
    )
        where T : struct =>
        from is { } start
            ? Tween.Between(owner, start, to, seconds, set, lerp, options)
            : Tween.Start(new ValueTween<T>(owner, seconds, options, lerp, set, default, to, read));
}
