namespace Engine;

/// <summary>Interpolates a value from a start to an end.</summary>
/// <param name="read">Gives the start when the delay is over, in place of <paramref name="from"/>.</param>
internal sealed class ValueTween<T>(
    SceneObject owner,
    float seconds,
    TweenOptions options,
    Func<T, T, float, T> lerp,
    Action<T> set,
    T from,
    T to,
    Func<T>? read = null
) : TimedTween(owner, seconds, options)
    where T : struct
{
    private readonly Ease ease = options.Ease;

    protected override void Begin()
    {
        if (read != null)
            from = read();
    }

    protected override void Apply(float t) =>
        set(
            t switch
            {
                0 => from,
                1 => to,
                _ => lerp(from, to, ease.At(t)),
            }
        );
}
