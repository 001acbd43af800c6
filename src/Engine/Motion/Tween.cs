using System.Numerics;

namespace Engine;

/// <summary>
/// A handle to a tween. The default value means no tween; calls on it or on a finished tween do nothing.
/// </summary>
public readonly struct Tween
{
    internal readonly TweenRun? Run;

    internal Tween(TweenRun? run) => Run = run;

    public bool IsActive => Run is { IsOver: false };

    public static Tween Value(
        SceneObject owner,
        float from,
        float to,
        float seconds,
        Action<float> set,
        TweenOptions options = default
    ) => Between(owner, from, to, seconds, set, float.Lerp, options);

    public static Tween Value(
        SceneObject owner,
        Vector2 from,
        Vector2 to,
        float seconds,
        Action<Vector2> set,
        TweenOptions options = default
    ) => Between(owner, from, to, seconds, set, Vector2.Lerp, options);

    public static Tween Value(
        SceneObject owner,
        Color from,
        Color to,
        float seconds,
        Action<Color> set,
        TweenOptions options = default
    ) => Between(owner, from, to, seconds, set, Color.Lerp, options);

    /// <summary>Produces random offsets that end at zero, also when cancelled.</summary>
    /// <param name="frequency">The number of direction changes.</param>
    /// <param name="damping">The fraction of the strength lost by the end.</param>
    public static Tween Shake(
        SceneObject owner,
        Vector2 strength,
        float seconds,
        Action<Vector2> set,
        float frequency = 10,
        float damping = 1,
        TweenOptions options = default
    ) => Start(new OscillationTween(owner, strength, seconds, set, frequency, damping, options, isRandom: true));

    /// <summary>Like <see cref="Shake"/>, but back and forth along the strength vector.</summary>
    public static Tween Punch(
        SceneObject owner,
        Vector2 strength,
        float seconds,
        Action<Vector2> set,
        float frequency = 10,
        float damping = 1,
        TweenOptions options = default
    ) => Start(new OscillationTween(owner, strength, seconds, set, frequency, damping, options, isRandom: false));

    /// <summary>
    /// Combines parallel tweens into one handle. It ends with the last of them, as cancelled if any was.
    /// </summary>
    public static Tween Together(Action? done, params ReadOnlySpan<Tween> parts) => new(new TweenGroup(done, parts));

    public static void CancelAll(SceneObject owner) => App.Current.Shared<TweenScheduler>().CancelAll(owner);

    /// <summary>Stops the tween at its current value.</summary>
    public void Cancel() => Run?.End();

    /// <summary>
    /// A task that completes with the tween, or is cancelled with it or its owner. Cancelling the token cancels the
    /// tween.
    /// </summary>
    public Task Finished(CancellationToken ct = default) => Run?.Finished(ct) ?? Task.CompletedTask;

    /// <summary>Writes the start value at once, even if there is a delay.</summary>
    internal static Tween Between<T>(
        SceneObject owner,
        T from,
        T to,
        float seconds,
        Action<T> set,
        Func<T, T, float, T> lerp,
        TweenOptions options
    )
        where T : struct
    {
        if (!owner.IsDestroyed)
            set(from);
        return Start(new ValueTween<T>(owner, seconds, options, lerp, set, from, to));
    }

    internal static Tween Start(TimedTween tween)
    {
        tween.Start();
        return new Tween(tween);
    }
}
