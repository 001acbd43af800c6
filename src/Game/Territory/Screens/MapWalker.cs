using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One of the player's companions, strolling to and fro along a path of the map, or standing.</summary>
public sealed class MapWalker : Component
{
    private const float MinSpeed = 20;
    private const float MaxSpeed = 30;
    private const float MinPauseSeconds = 0.5f;
    private const float MaxPauseSeconds = 1.8f;
    private const float MinWalkSeconds = 0.2f;
    private const float MaxBend = 10;

    private static readonly Vector2 Scatter = new(15, 8);
    private static readonly int[] StrollingSingles = [9, 74, 113, 114, 174];

    // csharpier-ignore
    private static readonly int[] StrollingSpecies =
        [0, 2, 4, 5, 8, 11, 12, 13, 15, 18, 19, 20, 21, 23, 24, 25, 26, 27, 28, 29, 30, 31, 35];

    [Wired(".")]
    private Box feet = null!;

    [Wired]
    private Skeleton figure = null!;

    /// <summary>The path's points as x and y, from the book's upper left corner. With one point it stands.</summary>
    [Wired]
    private float[] path = [];

    /// <summary>The index of the point at which it begins.</summary>
    [Wired]
    private int start;

    /// <summary>The companion that is shown; null while there are more walkers than companions.</summary>
    public int? Companion { get; private set; }

    public bool Stands => path.Length == 2;

    /// <summary>Shows the first of the companions that suits it, and takes that one off the list.</summary>
    public void ShowOneOf(List<int> free)
    {
        var index = free.FindIndex(number => Stands || Strolls(number));
        Companion = index < 0 ? null : free[index];
        Object.StopAll();
        Object.SetActive(Companion != null);
        if (Companion is not { } number)
            return;
        free.RemoveAt(index);
        ZirerImageDataSO.Dress(figure, number);
        feet.Place = Stands ? Point(start) : Near(start);
        if (Stands)
            figure.Play("idle", loop: true);
        else
            Run(Stroll);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Object.StopAll();
    }

    private static bool Strolls(int number) =>
        StrollingSingles.Contains(number) || StrollingSpecies.Contains(ZirerDatabase.GetGroupNumber(number));

    private async Task Stroll(CancellationToken ct)
    {
        var point = start;
        var direction = Chance.Int(0, 2) * 2 - 1;
        while (true)
        {
            figure.Play("idle", loop: true);
            await Frames.Delay(Clock.Game, Chance.Float(MinPauseSeconds, MaxPauseSeconds), ct);
            if (point + direction < 0 || point + direction >= path.Length / 2)
                direction = -direction;
            point += direction;
            await WalkTo(Near(point)).Finished(ct);
        }
    }

    private Tween WalkTo(Vector2 end)
    {
        var from = feet.Place;
        var way = end - from;
        var length = Math.Max(way.Length(), 1);
        var bend = (from + end) / 2 + new Vector2(-way.Y, way.X) / length * Chance.Float(-MaxBend, MaxBend);
        if (Math.Abs(way.X) > 1)
            figure.Mirrored = way.X < 0;
        figure.Play("move", loop: true);
        return Tween.Value(
            Object,
            0f,
            1f,
            Math.Max(length / Chance.Float(MinSpeed, MaxSpeed), MinWalkSeconds),
            t => feet.Place = Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, end, t), t),
            new TweenOptions(Ease.Smooth, Clock.Game)
        );
    }

    private Vector2 Point(int index) => new(path[2 * index], -path[2 * index + 1]);

    private Vector2 Near(int point) => Point(point) + Scatter * new Vector2(Chance.Float(-1, 1), Chance.Float(-1, 1));
}
