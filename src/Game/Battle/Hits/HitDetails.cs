namespace Game.Battle;

/// <summary>What a unit needs to know of a hit besides its amount and kind. The default is an ordinary blow.</summary>
public readonly record struct HitDetails
{
    /// <summary>Its number is smaller, and stands beside those of the main hits.</summary>
    public bool IsSub { get; init; }

    /// <summary>A tick of damage over time, at which nobody flinches.</summary>
    public bool IsTick { get; init; }

    /// <summary>The status effect whose icon stands before the number.</summary>
    public StatusEffectType Dot { get; init; }
}
