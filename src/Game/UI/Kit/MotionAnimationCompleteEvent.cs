using Engine;

namespace Game;

/// <summary>Calls a method once a motion has run, each time it is switched on.</summary>
public sealed class MotionAnimationCompleteEvent : Component
{
    [Wired(".")] private Motion? targetAnimation;

    public Action? OnComplete { get; set; }

    public override void OnEnable()
    {
        base.OnEnable();
        Run(Wait, Until.Inactive);
    }

    private async Task Wait(CancellationToken ct)
    {
        await Frames.Next(ct);
        await Frames.Until(() => targetAnimation is not { IsPlaying: true }, ct);
        OnComplete?.Invoke();
    }
}
