/*
 * Draws three stacked rectangles: a dark frame, a pale trail and the health on top. Enemy.ShowHit
 * sets Share, and OnUpdate lets the trail sink towards it, so the strip between the two shows the
 * recent loss.
 */
using Engine;

namespace Game.Battle;

/// <summary>A thin bar over a monster. What it has just lost stays pale for a moment.</summary>
public sealed class HealthBar : Visual
{
    private const float Width = 0.44f;
    private const float Height = 0.065f;
    private const float Border = 0.012f;
    private const float TrailPerSecond = 0.9f;

    private float trailingShare = 1;

    public float Share { get; set; } = 1;

    public override Rect Bounds => new(-Width / 2, -Height / 2, Width, Height);

    public override void OnEnable()
    {
        base.OnEnable();
        trailingShare = 1;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Sinks by 0.9 of the bar a second and stops at Share: after a drop from 1 to 0.55 the
        // strip is gone in half a second. If Share rises, the trail jumps up with it.
        trailingShare = MathF.Max(Share, trailingShare - Time.Delta * TrailPerSecond);
    }

    protected override void Draw(Painter painter)
    {
        var inner = new Rect(-Width / 2 + Border, -Height / 2 + Border, Width - 2 * Border, Height - 2 * Border);
        Fill(painter, Bounds, Palette.SlateDarkest);
        Fill(painter, inner with { Width = inner.Width * trailingShare }, Palette.Cream);
        Fill(painter, inner with { Width = inner.Width * Share }, Palette.Health);
    }

    private void Fill(Painter painter, Rect rect, Color color) =>
        painter.Plain(Quad.Of(rect, Object.Matrix), new Look(color * Color));
}
