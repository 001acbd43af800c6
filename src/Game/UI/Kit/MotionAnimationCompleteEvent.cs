using Engine;

namespace Game;

/// <summary>Calls a method once a motion has run, each time it is switched on.</summary>
public sealed class MotionAnimationCompleteEvent : Component
{
    /// <summary>The one beside it, if none is named.</summary>
    public Motion? TargetAnimation { get; set; }

    public Action? OnComplete { get; set; }

    public override void OnEnable()
    {
        base.OnEnable();
        TargetAnimation ??= Object.Get<Motion>();
        Run(Wait, Until.Inactive);
    }

    private async Task Wait(CancellationToken ct)
    {
        await Frames.Next(ct);
        await Frames.Until(() => TargetAnimation is not { IsPlaying: true }, ct);
        OnComplete?.Invoke();
    }
}
