/*
 * Draws two fills: the present share, and the share before the loss. Show sets the first at once,
 * and OnUpdate lets the second sink after it. before is never below share, so the pale part is
 * what lies between them.
 */
using Engine;

namespace Game.Battle;

/// <summary>A gauge that keeps what it lost pale for a moment.</summary>
public sealed class LossGauge : Component
{
    private const float WaitSeconds = 0.35f;
    private const float LossPerSecond = 0.7f;

    [Wired]
    private Box fill = null!,
        lost = null!;

    [Wired]
    private Label text = null!;
    private float share = 1;
    private float before = 1;
    private float wait;

    public void Show(float share, bool atOnce = false)
    {
        // Only the first loss starts the wait; further hits while the pale part shows do not
        // prolong it.
        if (share < this.share && before <= this.share)
            wait = WaitSeconds;
        this.share = Math.Clamp(share, 0, 1);
        before = atOnce ? this.share : MathF.Max(before, this.share);
        text.Number("{0:0}%", MathF.Floor(this.share * 100));
        Draw();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        wait -= Time.RealDelta;
        if (wait > 0 || before <= share)
            return;
        // A loss of 0.35 takes half a second to sink.
        before = MathF.Max(share, before - LossPerSecond * Time.RealDelta);
        Draw();
    }

    private void Draw()
    {
        fill.AnchorMax = fill.AnchorMax with { X = share };
        lost.AnchorMax = lost.AnchorMax with { X = before };
    }
}
