using Engine;

namespace Game.Screens;

/// <summary>A row of small pictures: marbles, arrows, spins. Those that are used up turn dark.</summary>
public sealed class StockRow : Component
{
    private static readonly Color Used = new(0.1f, 0.12f, 0.2f, 0.7f);

    [Wired]
    private Image[] piece = null!;

    public void Show(int left)
    {
        for (var i = 0; i < piece.Length; i++)
            piece[i].Color = i < left ? Color.White : Used;
    }
}
