namespace Engine;

/// <summary>Leads a value from a start to an end.</summary>
internal sealed class ValueTween<T> : TimedTween
    where T : struct
{
    private readonly Ease ease;
    private readonly Func<T, T, float, T> lerp;
    private readonly Action<T> set;
    private readonly Func<T>? read;
    private readonly T to;
    private T from;

    /// <summary>From a given start, which is written at once.</summary>
    public ValueTween(
        SceneObject owner,
        float seconds,
        TweenOptions how,
        Func<T, T, float, T> lerp,
        Action<T> set,
        T to,
        T from
    )
        : base(owner, seconds, how)
    {
        (ease, this.lerp, this.set, this.to, this.from) = (how.Ease, lerp, set, to, from);
        if (!owner.IsDestroyed)
            set(from);
    }

    /// <summary>From where it stands when its delay is over.</summary>
    public ValueTween(
        SceneObject owner,
        float seconds,
        TweenOptions how,
        Func<T, T, float, T> lerp,
        Action<T> set,
        T to,
        Func<T> read
    )
        : base(owner, seconds, how) =>
        (ease, this.lerp, this.set, this.to, this.read) = (how.Ease, lerp, set, to, read);

    protected override void Begin()
    {
        if (read != null)
            from = read();
    }

    protected override void Show(float t) =>
        set(
            t switch
            {
                0 => from,
                1 => to,
                _ => lerp(from, to, ease.At(t)),
            }
        );
}
