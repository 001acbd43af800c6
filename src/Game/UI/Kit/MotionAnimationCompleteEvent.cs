using Engine;

namespace Game;

/// <summary>Calls a method when a motion has finished, once per activation.</summary>
public sealed class MotionAnimationCompleteEvent : Component
{
    /// <summary>Defaults to the motion on the same object.</summary>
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
