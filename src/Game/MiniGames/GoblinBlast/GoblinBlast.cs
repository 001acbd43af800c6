using System.Numerics;
using Engine;

namespace Game;

/// <summary>One bomb a round: each goblin that a blast touches bursts too, and the chain must reach a target.</summary>
public sealed class GoblinBlast : MiniGame
{
    private const float GoblinRadius = 0.3f;
    private const int PointsPerLink = 100;
    private const float PauseSeconds = 1.4f;

    /// <summary>They make the place and the moment of the bomb count: a good one waits until two gangs meet.</summary>
    private const int Gangs = 4;
    private const float GangRadius = 1;
    private const float StraySpeed = 0.15f;

    private static readonly Vector2 FieldMin = new(-3.3f, -11.6f);
    private static readonly Vector2 FieldMax = new(3.3f, -2.6f);
    private static readonly Vector2 WalkMin = FieldMin + new Vector2(GoblinRadius);
    private static readonly Vector2 WalkMax = FieldMax - new Vector2(GoblinRadius);

    private readonly Random random;
    private readonly List<Goblin> goblins = [];
    private readonly List<Blast> blasts = [];
    private float pauseLeft;

    public GoblinBlast(Random random)
    {
        this.random = random;
        SpawnWave();
    }

    public IReadOnlyList<Goblin> Goblins => goblins;
    public IReadOnlyList<Blast> Blasts => blasts;
    public int Round { get; private set; } = 1;
    public int Chain { get; private set; }
    public int Target { get; private set; }
    public bool HasBomb { get; private set; }

    public Signal<Vector2> Popped { get; } = new();
    public Signal RoundCleared { get; } = new();

    public static (int Goblins, int Target) WaveOf(int round)
    {
        var count = Math.Min(46, 18 + 4 * (round - 1));
        var share = Math.Min(0.9f, 0.3f + 0.07f * (round - 1));
        return (count, (int)MathF.Ceiling(share * count));
    }

    /// <returns>False when this round's bomb is used.</returns>
    public bool DropBomb(Vector2 at)
    {
        if (!HasBomb)
            return false;
        HasBomb = false;
        blasts.Add(new Blast(Vector2.Clamp(at, FieldMin, FieldMax), Link: 0));
        return true;
    }

    public override void Step(float seconds)
    {
        foreach (var goblin in goblins)
            goblin.Walk(seconds);
        if (blasts.Count > 0)
            StepBlasts(seconds);
        else if (pauseLeft > 0 && (pauseLeft -= seconds) <= 0)
            SpawnWave();
    }

    private void SpawnWave()
    {
        (var count, Target) = WaveOf(Round);
        Chain = 0;
        HasBomb = true;
        goblins.Clear();
        for (var i = 0; i < count; i++)
            goblins.Add(i < Gangs ? NewLeader() : NewFollower(goblins[i % Gangs]));
    }

    private Goblin NewLeader()
    {
        var at = new Vector2(random.Between(WalkMin.X, WalkMax.X), random.Between(WalkMin.Y, WalkMax.Y));
        return new Goblin(at, random.Direction() * random.Between(0.6f, 1.3f));
    }

    private Goblin NewFollower(Goblin leader)
    {
        var at = leader.Position + random.Direction() * random.Between(0, GangRadius);
        return new Goblin(Vector2.Clamp(at, WalkMin, WalkMax), leader.Velocity + StraySpeed * random.Direction());
    }

    // From last to first, so that the blasts which this one sets off wait for the next step.
    private void StepBlasts(float seconds)
    {
        for (var i = blasts.Count - 1; i >= 0; i--)
        {
            var blast = blasts[i];
            blast.Age += seconds;
            for (var j = goblins.Count - 1; j >= 0; j--)
            {
                if (blast.Touches(goblins[j]))
                    Pop(goblins[j]);
            }
            if (blast.IsOver)
                blasts.RemoveAt(i);
        }
        if (blasts.Count == 0)
            EndRound();
    }

    private void Pop(Goblin goblin)
    {
        goblins.Remove(goblin);
        Chain++;
        Score += PointsPerLink * Chain;
        blasts.Add(new Blast(goblin.Position, Chain));
        Popped.Raise(goblin.Position);
    }

    private void EndRound()
    {
        IsOver = Chain < Target;
        if (IsOver)
            return;
        Round++;
        pauseLeft = PauseSeconds;
        RoundCleared.Raise();
    }

    public sealed class Goblin(Vector2 position, Vector2 velocity)
    {
        public Vector2 Position { get; private set; } = position;
        public Vector2 Velocity { get; private set; } = velocity;

        internal void Walk(float seconds)
        {
            var wanted = Position + Velocity * seconds;
            Position = Vector2.Clamp(wanted, WalkMin, WalkMax);
            Velocity *= new Vector2(wanted.X == Position.X ? 1 : -1, wanted.Y == Position.Y ? 1 : -1);
        }
    }

    /// <param name="Link">Its place in the chain; the bomb is 0.</param>
    public sealed record Blast(Vector2 Position, int Link)
    {
        public const float FullRadius = 1.15f;
        private const float GrowSeconds = 0.28f;
        private const float HoldSeconds = 0.75f;
        private const float ShrinkSeconds = 0.3f;

        public float Age { get; internal set; }

        /// <summary>1 until it shrinks, 0 at its end.</summary>
        public float Strength => Math.Clamp(1 - (Age - GrowSeconds - HoldSeconds) / ShrinkSeconds, 0, 1);
        public float Radius => FullRadius * Math.Min(Age / GrowSeconds, Strength);
        internal bool IsOver => Strength == 0;

        internal bool Touches(Goblin goblin) =>
            Radius > 0.01f && Vector2.Distance(Position, goblin.Position) <= Radius + GoblinRadius;
    }
}
