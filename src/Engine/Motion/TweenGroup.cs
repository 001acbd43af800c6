/*
 * Counts down its parts and closes when the last one is over; End only ends the parts, whose
 * callbacks then close the group.
 */
namespace Engine;

/// <summary>Tweens that run in parallel under one handle.</summary>
internal sealed class TweenGroup : TweenRun
{
    private readonly Action? done;
    private readonly List<TweenRun> parts = [];
    private int left;

    public TweenGroup(Action? done, ReadOnlySpan<Tween> parts)
    {
        this.done = done;
        foreach (var part in parts)
        {
            if (part.Run != null)
                this.parts.Add(part.Run);
        }
        // Must be set before subscribing, because a part that is already over calls back
        // immediately.
        left = this.parts.Count;
        if (left == 0)
            Close(cancelled: false, done);
        foreach (var part in this.parts)
            part.WhenOver(OnPartOver);
    }

    public override void End()
    {
        foreach (var part in parts)
            part.End();
    }

    private void OnPartOver()
    {
        // One cancelled part makes the whole group cancelled, so done is not called.
        if (--left == 0)
            Close(parts.Exists(p => p.WasCancelled), done);
    }
}
