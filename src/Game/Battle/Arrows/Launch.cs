namespace Game.Battle;

/// <summary>What one shot adds to its arrow's template. The default is a plain main shot.</summary>
public readonly record struct Launch
{
    /// <summary>An extra arrow: it drains no health and triggers no perk.</summary>
    public bool IsAuxiliary { get; init; }

    /// <summary>Any monster that it touches counts, not only its target.</summary>
    public bool MustHit { get; init; }

    /// <summary>How often it may still bounce to another monster.</summary>
    public int Bounces { get; init; }
    public bool IsBounce { get; init; }

    /// <summary>Its place in a chain from monster to monster; 0 for the first arrow.</summary>
    public int ChainCount { get; init; }

    /// <summary>Its place in a series of follow-up arrows; 0 for the first.</summary>
    public int MultiCount { get; init; }

    /// <summary>The skill that lands where it hits, in place of its own damage.</summary>
    public Cast? Cast { get; init; }

    /// <summary>Of its picture and its contacts; null for 1.</summary>
    public float? Scale { get; init; }

    /// <summary>Its row in the damage meter, where that is not the one of its kind.</summary>
    public MeterSource? Meter { get; init; }
}
