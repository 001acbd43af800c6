using System.Numerics;
using Engine;

namespace Game;

/// <summary>Thirty seconds of goblins who walk down three lanes. Each one that crosses the line costs a life.</summary>
public sealed class GoblinDefense(Random random) : TimedGame(30)
{
    public static readonly Kind Shield = new("shield", Hits: 2, SpeedFactor: 0.75f, Points: 3);

    private const float ShieldChance = 0.2f;
    private const float SlingChance = 0.18f;
    private const float SpawnX = 7.3f;
    private const float LineX = -3.6f;
    private const float CorpseSeconds = 0.9f;

    private static readonly Kind Club = new("club", Hits: 1, SpeedFactor: 1, Points: 1);
    private static readonly Kind Sling = new("sling", Hits: 1, SpeedFactor: 1.45f, Points: 2);

    /// <summary>As far apart as a goblin is high, or one place would hit all three.</summary>
    private static readonly float[] LaneYs = [-1.4f, -2.3f, -3.2f];

    /// <summary>From a walker's feet.</summary>
    private static readonly Rect HitBox = new(-0.7f, -0.09f, 1.4f, 1.8f);

    private readonly List<Walker> walkers = [];
    private float nextSpawnIn = 0.4f;
    private int spawnCount;

    public IReadOnlyList<Walker> Walkers => walkers;
    public int Lives { get; private set; } = 3;

    public Signal<Walker> Crossed { get; } = new();

    /// <summary>Hits the living walker in front at that place, if there is one.</summary>
    public Walker? Shoot(Vector2 at)
    {
        var hit = walkers.Where(each => !each.IsDead && HitBox.Contains(at - each.Position)).MaxBy(each => each.Order);
        if (hit != null && --hit.HitsLeft == 0)
            Score += hit.Kind.Points;
        return hit;
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        for (var i = walkers.Count - 1; i >= 0 && Lives > 0; i--)
            Move(walkers[i], seconds);
        IsOver |= Lives == 0;
        if (!IsOver && (nextSpawnIn -= seconds) <= 0)
            Spawn();
    }

    private void Move(Walker walker, float seconds)
    {
        if (walker.IsDead)
        {
            if ((walker.DeadSeconds += seconds) >= CorpseSeconds)
                walkers.Remove(walker);
            return;
        }
        walker.Position -= new Vector2(walker.Speed * seconds, 0);
        if (walker.Position.X > LineX)
            return;
        walkers.Remove(walker);
        Lives--;
        Crossed.Raise(walker);
    }

    private void Spawn()
    {
        nextSpawnIn = float.Lerp(1.2f, 0.55f, Progress);
        var kind = random.NextSingle() switch
        {
            < ShieldChance => Shield,
            < ShieldChance + SlingChance => Sling,
            _ => Club,
        };
        var lane = random.Next(LaneYs.Length);
        var speed = kind.SpeedFactor * float.Lerp(1.4f, 2.1f, Progress);
        var order = 3 * lane + spawnCount++ % 3;
        walkers.Add(new Walker(kind, speed, order) { Position = new Vector2(SpawnX, LaneYs[lane]) });
    }

    /// <param name="Figure">The ending of its skeleton's name.</param>
    public sealed record Kind(string Figure, int Hits, float SpeedFactor, int Points);

    public sealed class Walker(Kind kind, float speed, int order)
    {
        public Kind Kind { get; } = kind;
        public float Speed => speed;

        /// <summary>The higher one is in front.</summary>
        public int Order => order;

        /// <summary>Of its feet.</summary>
        public Vector2 Position { get; internal set; }
        public Vector2 Center => Position + HitBox.Center;
        public bool IsDead => HitsLeft == 0;

        /// <summary>A corpse fades in its last third.</summary>
        public float Alpha => Math.Min(1, 3 * (1 - DeadSeconds / CorpseSeconds));
        internal int HitsLeft { get; set; } = kind.Hits;
        internal float DeadSeconds { get; set; }
    }
}
