using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One of the player's companions, strolling to and fro along a path of the map.</summary>
public sealed class MapWalker : Component
{
    private const float MinSpeed = 20;
    private const float MaxSpeed = 30;
    private const float MinPauseSeconds = 0.5f;
    private const float MaxPauseSeconds = 1.8f;
    private const float MinWalkSeconds = 0.2f;
    private const float MaxBend = 10;

    private static readonly Vector2 Scatter = new(15, 8);

    [Wired(".")]
    private Box feet = null!;

    [Wired]
    private Skeleton figure = null!;

    /// <summary>The path's points as x and y, from the book's upper left corner.</summary>
    [Wired]
    private float[] path = [];

    /// <summary>The index of the point at which it begins.</summary>
    [Wired]
    private int start;

    /// <summary>The companion that is shown; null while there are more walkers than companions.</summary>
    public int? Companion { get; private set; }

    /// <summary>The owned companions that like a stroll.</summary>
    public static IEnumerable<int> Candidates()
    {
        var owned = DB_PlayerGameData.Ins.zirerEvolution;
        return Enumerable.Range(0, owned.Length).Where(number => owned[number].Value >= 0 && Strolls(number));
    }

    public void Show(int? companion)
    {
        Companion = companion;
        Object.StopAll();
        Object.SetActive(companion != null);
        if (companion is not { } number)
            return;
        figure.Skin = $"{(int)ZirerDatabase.GetZirerRank(number) + 1}";
        figure.Data = Skeletons.Get($"z{ZirerDatabase.GetGroupNumber(number):00}");
        feet.Place = Near(start);
        Run(Stroll);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Object.StopAll();
    }

    private static bool Strolls(int number) =>
        number is 9 or 74 or 113 or 114 or 174
        || ZirerDatabase.GetGroupNumber(number)
            is 0
                or 2
                or 4
                or 5
                or 8
                or (>= 11 and <= 13)
                or 15
                or (>= 18 and <= 21)
                or (>= 23 and <= 31)
                or 35;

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

    private Vector2 Near(int point) =>
        new Vector2(path[2 * point], -path[2 * point + 1])
        + Scatter * new Vector2(Chance.Float(-1, 1), Chance.Float(-1, 1));
}
