using Engine;

namespace Game;

/// <summary>Centres a row that is shorter than its viewport; a longer one scrolls from its start.</summary>
public sealed class CenterShortRow : Component
{
    [Wired(".")]
    private Scroll scroll = null!;

    [Wired("content")]
    private Row row = null!;
    private float minPadding;

    public override void OnWake()
    {
        base.OnWake();
        minPadding = row.Padding.X;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var items = scroll.Content.Size.X - row.Padding.X - row.Padding.Z;
        var padding = Math.Max(minPadding, (scroll.View.Size.X - items) / 2);
        if (MathF.Abs(padding - row.Padding.X) > 0.5f)
            row.Padding = row.Padding with { X = padding, Z = padding };
    }
}
