using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A tap pops a group of gems, and large regions that fall together follow it in cascades of doubling worth. A full
/// gauge pops the whole board once the cascades have ended.
/// </summary>
public sealed class MegaChain(Random random) : TimedGame(45)
{
    public const float CellSize = 0.9f;
    private const int GemsPerMegaBoom = 50;
    private const int LastDoubling = 3;

    /// <summary>A mega boom counts as this cascade, which is worth four times.</summary>
    private const int MegaBoomCascade = 2;
    private const int LeastStaggeredGroup = 4;
    private const float StaggerSeconds = 0.018f;
    private const float PopSeconds = 0.22f;
    private const float FallSeconds = 0.3f;

    private static readonly Vector2 BoardCorner = -new Vector2(GemBoard.Columns, GemBoard.Rows) * CellSize / 2;

    /// <summary>The chain that is running. It yields the seconds to wait.</summary>
    private IEnumerator<float>? chain;
    private float waitLeft;
    private int gemsInChain;
    private int gemsInGauge;

    public GemBoard Board { get; } = new(random);

    /// <summary>The latest batch of the running chain; null between chains.</summary>
    public Batch? LatestBatch { get; private set; }
    public int LargestBatch { get; private set; }
    public bool IsResolving => chain != null;

    /// <summary>From 0 to 1.</summary>
    public float Gauge => Math.Min(1, gemsInGauge / (float)GemsPerMegaBoom);

    public Signal<Batch> BatchBegan { get; } = new();
    public Signal<(int Cell, Gem Gem)> Popped { get; } = new();
    public Signal<(int Cell, int Rows)> Dropped { get; } = new();
    public Signal MegaBoomed { get; } = new();

    public static Vector2 PlaceOf(int cell) =>
        BoardCorner + new Vector2(cell % GemBoard.Columns + 0.5f, cell / GemBoard.Columns + 0.5f) * CellSize;

    /// <returns>False beside the board, and while a chain runs.</returns>
    public bool Tap(Vector2 at)
    {
        var place = (at - BoardCorner) / CellSize;
        if (IsResolving || place.X is < 0 or >= GemBoard.Columns || place.Y is < 0 or >= GemBoard.Rows)
            return false;
        chain = Resolve(Board.ExpandGroup((int)place.X + (int)place.Y * GemBoard.Columns)).GetEnumerator();
        waitLeft = 0;
        Advance(0);
        return true;
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        Advance(seconds);
        IsOver &= !IsResolving;
    }

    private void Advance(float seconds)
    {
        waitLeft -= seconds;
        while (chain != null && waitLeft <= 0)
        {
            if (chain.MoveNext())
                waitLeft += chain.Current;
            else
                chain = null;
        }
    }

    private IEnumerable<float> Resolve(List<int> group)
    {
        gemsInChain = 0;
        foreach (var wait in Cascade(group, first: 0, fillsGauge: true))
            yield return wait;
        if (gemsInGauge >= GemsPerMegaBoom)
        {
            gemsInGauge = 0;
            MegaBoomed.Raise();
            foreach (var wait in Cascade([.. GemBoard.AllCells], MegaBoomCascade, fillsGauge: false))
                yield return wait;
        }
        LatestBatch = null;
    }

    private IEnumerable<float> Cascade(List<int> group, int first, bool fillsGauge)
    {
        for (var cascade = first; group.Count > 0; cascade++)
        {
            if (fillsGauge)
                gemsInGauge += group.Count;
            Count(group, cascade);
            foreach (var cell in group)
            {
                Popped.Raise((cell, Board[cell]));
                Board[cell] = Gem.Empty;
                if (group.Count >= LeastStaggeredGroup)
                    yield return StaggerSeconds;
            }
            yield return PopSeconds;
            Board.Refill((cell, rows) => Dropped.Raise((cell, rows)));
            yield return FallSeconds;
            group = Board.FindAutoGroup();
        }
    }

    // Each gem is worth its number in the whole chain.
    private void Count(List<int> group, int cascade)
    {
        var multiplier = 1 << Math.Min(cascade, LastDoubling);
        var points = multiplier * Enumerable.Range(gemsInChain + 1, group.Count).Sum();
        gemsInChain += group.Count;
        Score += points;
        LargestBatch = Math.Max(LargestBatch, group.Count);
        LatestBatch = new Batch(group, cascade, multiplier, points, group.Exists(cell => Board[cell] >= Gem.Cross));
        BatchBegan.Raise(LatestBatch);
    }

    /// <param name="Cascade">0 for the group that was tapped.</param>
    public sealed record Batch(IReadOnlyList<int> Cells, int Cascade, int Multiplier, int Points, bool HasSpecial);
}
