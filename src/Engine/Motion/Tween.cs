using System.Numerics;

namespace Engine;

/// <summary>A handle on a change over time. The default one stands for none; every call on a finished one is harmless.</summary>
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
    ) => Start(new ValueTween<float>(owner, seconds, options, float.Lerp, set, to, from));

    public static Tween Value(
        SceneObject owner,
        Vector2 from,
        Vector2 to,
        float seconds,
        Action<Vector2> set,
        TweenOptions options = default
    ) => Start(new ValueTween<Vector2>(owner, seconds, options, Vector2.Lerp, set, to, from));

    public static Tween Value(
        SceneObject owner,
        Color from,
        Color to,
        float seconds,
        Action<Color> set,
        TweenOptions options = default
    ) => Start(new ValueTween<Color>(owner, seconds, options, Color.Lerp, set, to, from));

    /// <summary>Offsets in random directions that end at zero, also when cancelled.</summary>
    /// <param name="frequency">How many times it changes its direction.</param>
    /// <param name="damping">How much of its strength is gone at the end: 1 = all.</param>
    public static Tween Shake(
        SceneObject owner,
        Vector2 strength,
        float seconds,
        Action<Vector2> set,
        float frequency = 10,
        float damping = 1,
        TweenOptions options = default
    ) => Start(new Swinging(owner, strength, seconds, set, frequency, damping, options, wild: true));

    /// <summary>As <see cref="Shake"/>, but to and fro along its strength.</summary>
    public static Tween Punch(
        SceneObject owner,
        Vector2 strength,
        float seconds,
        Action<Vector2> set,
        float frequency = 10,
        float damping = 1,
        TweenOptions options = default
    ) => Start(new Swinging(owner, strength, seconds, set, frequency, damping, options, wild: false));

    /// <summary>One handle for tweens side by side. It is done when all of them are, and cancelled when one of them was.</summary>
    public static Tween Together(Action? done, params ReadOnlySpan<Tween> parts) => new(new TweenGroup(done, parts));

    public static void CancelAll(SceneObject owner) => App.Current.Shared<Tweens>().CancelAll(owner);

    /// <summary>Leaves the value where it stands.</summary>
    public void Cancel() => Run?.End();

    /// <summary>Ends with the tween. Is cancelled with the tween or its owner; cancelling the token cancels the tween.</summary>
    public Task Finished(CancellationToken ct = default) => Run?.Finished(ct) ?? Task.CompletedTask;

    internal static Tween Start(TimedTween tween)
    {
        tween.Start();
        return new Tween(tween);
    }
}
