using Engine;

namespace Game;

/// <summary>Keeps a row that is shorter than its window in the middle; a longer one scrolls from its beginning.</summary>
public sealed class CenterShortRow : Component
{
    [Wired(".")]
    private Scroll scroll = null!;

    [Wired("content")]
    private Row row = null!;
    private float usual;

    public override void OnWake()
    {
        base.OnWake();
        usual = row.Padding.X;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var items = scroll.Content.Size.X - row.Padding.X - row.Padding.Z;
        var room = Math.Max(usual, (scroll.View.Size.X - items) / 2);
        if (MathF.Abs(room - row.Padding.X) > 0.5f)
            row.Padding = row.Padding with { X = room, Z = room };
    }
}
