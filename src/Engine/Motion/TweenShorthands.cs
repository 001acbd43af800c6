using System.Numerics;

namespace Engine;

/// <summary>The usual tweens. Without a start they go from where things stand when they begin.</summary>
public static class TweenShorthands
{
    /// <summary>Changes its local position.</summary>
    public static Tween MoveTo(
        this SceneObject thing,
        Vector2 to,
        float seconds,
        How how = default,
        Vector2? from = null
    ) => Change(thing, () => thing.LocalPosition, v => thing.LocalPosition = v, Vector2.Lerp, to, seconds, how, from);

    public static Tween ScaleTo(
        this SceneObject thing,
        Vector2 to,
        float seconds,
        How how = default,
        Vector2? from = null
    ) => Change(thing, () => thing.LocalScale, v => thing.LocalScale = v, Vector2.Lerp, to, seconds, how, from);

    public static Tween ScaleTo(
        this SceneObject thing,
        float to,
        float seconds,
        How how = default,
        float? from = null
    ) => thing.ScaleTo(new Vector2(to), seconds, how, from is { } start ? new Vector2(start) : null);

    /// <summary>Changes its local angle, in degrees.</summary>
    public static Tween TurnTo(
        this SceneObject thing,
        float to,
        float seconds,
        How how = default,
        float? from = null
    ) => Change(thing, () => thing.LocalAngle, v => thing.LocalAngle = v, float.Lerp, to, seconds, how, from);

    /// <summary>Shakes its place, wherever it goes meanwhile.</summary>
    public static Tween Shake(
        this SceneObject thing,
        Vector2 strength,
        float seconds,
        float frequency = 10,
        float damping = 1,
        How how = default
    )
    {
        var now = Vector2.Zero;
        return Tween.Shake(
            thing,
            strength,
            seconds,
            offset =>
            {
                thing.LocalPosition += offset - now;
                now = offset;
            },
            frequency,
            damping,
            how
        );
    }

    /// <summary>Swells and shrinks it, whatever its size is meanwhile.</summary>
    public static Tween Punch(
        this SceneObject thing,
        float strength,
        float seconds,
        float frequency = 3,
        float damping = 0.5f,
        How how = default
    )
    {
        var now = Vector2.Zero;
        return Tween.Punch(
            thing,
            new Vector2(strength),
            seconds,
            offset =>
            {
                thing.LocalScale += offset - now;
                now = offset;
            },
            frequency,
            damping,
            how
        );
    }

    /// <summary>A tween of any property, from a given start or from where it stands.</summary>
    internal static Tween Change<T>(
        SceneObject owner,
        Func<T> read,
        Action<T> set,
        Func<T, T, float, T> lerp,
        T to,
        float seconds,
        How how,
        T? from
    )
        where T : struct =>
        Tween.Start(
            from is { } start
                ? new ValueTween<T>(owner, seconds, how, lerp, set, to, start)
                : new ValueTween<T>(owner, seconds, how, lerp, set, to, read)
        );
}
