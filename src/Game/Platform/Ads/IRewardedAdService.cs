namespace Game;

/// <summary>Loads and shows rewarded advertisements, one at a time.</summary>
public interface IRewardedAdService
{
    /// <summary>False when no advertisement could be had.</summary>
    Task<bool> Load(CancellationToken ct);

    /// <summary>Shows the loaded advertisement until it closes. True when it was seen to its end.</summary>
    Task<bool> Show(CancellationToken ct);
}
