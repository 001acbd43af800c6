using System.Numerics;

namespace Game;

/// <summary>Tap a slime. It grows through four stages, each worth more for a tap.</summary>
public sealed class SlimeClicker() : TimedGame(duration: 30)
{
    public static readonly Vector2 Center = new(0, -1.6f);

    private static readonly (int FromTaps, int Points, float Size)[] Stages =
    [
        (0, 1, 2.2f),
        (40, 2, 2.8f),
        (100, 3, 3.4f),
        (180, 5, 4.2f),
    ];

    private int taps;

    public int Stage { get; private set; }
    public float Size => Stages[Stage].Size;

    /// <summary>The share of the way to the next stage; 1 on the last.</summary>
    public float Growth =>
        IsGrown ? 1 : (float)(taps - Stages[Stage].FromTaps) / (Stages[Stage + 1].FromTaps - Stages[Stage].FromTaps);

    private bool IsGrown => Stage == Stages.Length - 1;

    /// <returns>Whether it hit the slime.</returns>
    public bool Tap(Vector2 at)
    {
        if (!at.IsInSquare(Center, Size))
            return false;
        taps++;
        Score += Stages[Stage].Points;
        if (!IsGrown && taps >= Stages[Stage + 1].FromTaps)
            Stage++;
        return true;
    }
}
