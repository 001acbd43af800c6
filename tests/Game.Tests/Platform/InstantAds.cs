namespace Game.Tests.Platform;

/// <summary>Advertisements that take no time: the player sees all of them to the end, or skips all.</summary>
internal sealed class InstantAds(bool areSeen) : IRewardedAdService
{
    public Task<bool> Load(CancellationToken ct) => Task.FromResult(true);

    public Task<bool> Show(CancellationToken ct) => Task.FromResult(areSeen);
}
