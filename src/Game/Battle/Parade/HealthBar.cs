using Engine;

namespace Game.Battle.Parade;

/// <summary>A thin bar over a monster. What it just lost stays pale for a moment.</summary>
public sealed class HealthBar : Visual
{
    private const float Width = 0.48f,
        Height = 0.07f,
        Edge = 0.012f;
    private static readonly Color Ground = Color.Parse("#141a26"),
        Paper = Color.Parse("#e5594b"),
        Lost = Color.Parse("#ffe9c4");
    private float share = 1,
        before = 1;

    public float Share
    {
        get => share;
        set => share = Math.Clamp(value, 0, 1);
    }

    public override Rect Bounds => new(-Width / 2, -Height / 2, Width, Height);

    public override void OnEnable()
    {
        base.OnEnable();
        share = before = 1;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        before = MathF.Max(share, before - Time.Delta * 0.9f);
    }

    protected override void Draw(Painter painter)
    {
        Box(painter, Bounds, Ground);
        var inner = new Rect(-Width / 2 + Edge, -Height / 2 + Edge, Width - 2 * Edge, Height - 2 * Edge);
        Box(painter, inner with { Width = inner.Width * before }, Lost);
        Box(painter, inner with { Width = inner.Width * share }, Paper);
    }

    private void Box(Painter painter, Rect rect, Color color) =>
        painter.Plain(Quad.Of(rect, Object.Matrix), new Look(color * Color));
}
