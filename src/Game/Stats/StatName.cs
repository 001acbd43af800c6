namespace Game;

/// <summary>What players call a stat.</summary>
public sealed class StatName
{
    public Define.StatString Stat { get; init; }

    [Engine.Names("term")]
    public required string Term { get; init; }
}
