/*
 * Runs the rules of a timed tapping game on a grid of holes. Step counts down the targets that are
 * showing, raises Escaped for those whose time is up, and fills a free hole whenever the spawn
 * timer runs out. Tap empties a hole and scores it without raising a signal; its caller learns of
 * the catch from the result.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Thirty seconds of goblins and bombs that pop out of nine holes, ever faster.</summary>
public sealed class GoblinCatch(Random random) : TimedGame(30)
{
    private const int HolesPerSide = 3;
    private const float HoleSpacing = 2.4f;
    /// <summary>
    /// Less than half of HoleSpacing (1.2), so circles of this radius round neighbouring centres do
    /// not overlap.
    /// </summary>
    private const float TapRadius = 1.15f;
    private const float BombChance = 0.15f;
    private const float GoldenChance = 0.12f;

    /// <summary>
    /// Column and row run from -1 to 1 round the middle hole: index 5 gives (1, 0), which is placed
    /// at (2.4, 0).
    /// </summary>
    private readonly Burrow[] holes =
    [
        .. Enumerable
            .Range(0, HolesPerSide * HolesPerSide)
            .Select(i => new Burrow(new Vector2(i % HolesPerSide - 1, i / HolesPerSide - 1) * HoleSpacing)),
    ];
    /// <summary>
    /// Starts at zero, so the first Step already fills a hole.
    /// </summary>
    private float nextTargetIn;

    public enum Target
    {
        None,
        Goblin,
        Golden,
        Bomb,
    }

    /// <summary>From the bottom left, row by row.</summary>
    public IReadOnlyList<Burrow> Holes => holes;

    public Signal<Burrow> Appeared { get; } = new();
    public Signal<Burrow> Escaped { get; } = new();

    public static int PointsOf(Target target) =>
        target switch
        {
            Target.Golden => 5,
            Target.Bomb => -3,
            _ => 1,
        };

    /// <summary>Catches the nearest target within reach, if there is one.</summary>
    public (Burrow Burrow, Target Target)? Tap(Vector2 at)
    {
        var hit = holes.Where(hole => hole.Target != Target.None).NearestTo(at, TapRadius, hole => hole.Center);
        if (hit == null)
            return null;
        var target = hit.Target;
        hit.Target = Target.None;
        // A bomb can't push the score below zero: 2 - 3 counts as 0.
        Score = Math.Max(0, Score + PointsOf(target));
        return (hit, target);
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        foreach (var hole in holes)
        {
            // The empty check comes first, so StayLeft runs down only in filled holes.
            if (hole.Target == Target.None || (hole.StayLeft -= seconds) > 0)
                continue;
            hole.Target = Target.None;
            Escaped.Raise(hole);
        }
        if ((nextTargetIn -= seconds) > 0)
            return;
        nextTargetIn = float.Lerp(0.9f, 0.45f, Progress);
        // Searches from a random hole and wraps round: 7 gives the order 7, 8, 0 to 6. If all are
        // full, nothing appears until the timer runs out again.
        var first = random.Next(holes.Length);
        if (holes[first..].Concat(holes[..first]).FirstOrDefault(hole => hole.Target == Target.None) is { } free)
            Fill(free);
    }

    private void Fill(Burrow hole)
    {
        // The limits add up: below 0.15 is a bomb, from there to 0.27 golden, the rest goblins.
        hole.Target = random.NextSingle() switch
        {
            < BombChance => Target.Bomb,
            < BombChance + GoldenChance => Target.Golden,
            _ => Target.Goblin,
        };
        hole.StayLeft = float.Lerp(1.3f, 0.8f, Progress) * (hole.Target == Target.Golden ? 0.8f : 1);
        Appeared.Raise(hole);
    }

    public sealed class Burrow(Vector2 position)
    {
        public Vector2 Position => position;

        /// <summary>The middle of what stands in it.</summary>
        public Vector2 Center => position + new Vector2(0, 0.55f);
        public Target Target { get; internal set; }
        internal float StayLeft { get; set; }
    }
}
