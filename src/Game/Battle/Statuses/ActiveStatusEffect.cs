namespace Game.Battle;

/// <summary>One status effect on one unit. The records are pooled: do not keep one over a frame.</summary>
public sealed class ActiveStatusEffect
{
    /// <summary>Keeps a quotient such as 2.9999 from losing a tick.</summary>
    private const float TickTolerance = 0.001f;

    /// <summary>How long an effect waits for ticks that are late.</summary>
    private const float GraceSeconds = 1;

    private float tickTimer;
    private int ticksDealt;

    public StatusEffectData data { get; private set; } = null!;
    public float duration { get; private set; }
    public float remainingTime { get; private set; }

    /// <summary>The rate of the first debuff; for a Slow the caller gives it.</summary>
    public float Rate1 { get; private set; }

    public StatusEffectType Type => data.statusEffectType;

    /// <summary>The first tick falls at once, so 3 seconds at an interval of 1 make four.</summary>
    public int MaxTickCount => data.tickInterval > 0 ? (int)(duration / data.tickInterval + TickTolerance) + 1 : 0;

    internal bool IsStrongest { get; set; }

    internal bool IsExpired => !IsEndless && remainingTime <= 0 && (!HasTicksLeft || remainingTime <= -GraceSeconds);

    private bool IsEndless => Type == StatusEffectType.Ignite;

    /// <summary>Every Bleed and Poison ticks; of the other types only the strongest.</summary>
    private bool HasTicksLeft =>
        data.tickDamage > 0
        && (IsStrongest || Type is StatusEffectType.Bleed or StatusEffectType.Poison)
        && (IsEndless || ticksDealt < MaxTickCount);

    internal void Start(StatusEffectData effect, float seconds, float value)
    {
        data = effect;
        duration = remainingTime = seconds;
        tickTimer = ticksDealt = 0;
        Rate1 = Type == StatusEffectType.Slow ? value : effect.statusRate1;
    }

    internal void Renew(StatusEffectData effect, float seconds)
    {
        data = effect;
        Rate1 = effect.statusRate1;
        duration = MathF.Max(duration, seconds);
        remainingTime = MathF.Max(remainingTime, seconds);
    }

    /// <summary>Lets time pass and tells whether a tick falls.</summary>
    internal bool Advance(float seconds)
    {
        if (!IsEndless)
            remainingTime -= seconds;
        tickTimer -= seconds;
        if (tickTimer > 0 || !HasTicksLeft)
            return false;
        tickTimer = data.tickInterval;
        ticksDealt++;
        return true;
    }

    internal bool HasSourceOf(StatusEffectData other) =>
        Type == other.statusEffectType && data.effectName == other.effectName;

    internal bool IsStrongerThan(ActiveStatusEffect other) => Strength.CompareTo(other.Strength) > 0;

    private (float, float, float) Strength => (data.tickDamage, MathF.Abs(Rate1), remainingTime);
}
