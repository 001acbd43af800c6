namespace Engine;

/// <summary>Interpolates a value from a start to an end.</summary>
internal sealed class ValueTween<T> : TimedTween
    where T : struct
{
    private readonly Ease ease;
    private readonly Func<T, T, float, T> lerp;
    private readonly Action<T> set;
    private readonly Func<T>? read;
    private readonly T to;
    private T from;

    /// <summary>Starts from a given value, which is written immediately.</summary>
    public ValueTween(
        SceneObject owner,
        float seconds,
        TweenOptions options,
        Func<T, T, float, T> lerp,
        Action<T> set,
        T to,
        T from
    )
        : base(owner, seconds, options)
    {
        ease = options.Ease;
        this.lerp = lerp;
        this.set = set;
        this.to = to;
        this.from = from;
        if (!owner.IsDestroyed)
            set(from);
    }

    /// <summary>Starts from the value read when the delay is over.</summary>
    public ValueTween(
        SceneObject owner,
        float seconds,
        TweenOptions options,
        Func<T, T, float, T> lerp,
        Action<T> set,
        T to,
        Func<T> read
    )
        : base(owner, seconds, options)
    {
        ease = options.Ease;
        this.lerp = lerp;
        this.set = set;
        this.to = to;
        this.read = read;
    }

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
