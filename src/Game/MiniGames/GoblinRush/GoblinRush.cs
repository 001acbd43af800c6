using System.Numerics;
using Engine;

namespace Game;

/// <param name="Lifetime">Seconds for which it runs about before it escapes.</param>
public sealed record GoblinRushGoblinType(
    string TypeName,
    int SpawnWeight,
    int Score,
    float Lifetime,
    float MoveSpeedScale,
    float SizeScale
);

/// <summary>A minute of thieves who run about a vault, ever more of them, and escape unless they are caught.</summary>
public sealed class GoblinRush(Random random, IReadOnlyList<GoblinRushGoblinType> kinds) : TimedGame(60)
{
    private const int MostThieves = 6;

    private static readonly Rect Vault = new(-5.6f, -3.3f, 11.2f, 5.6f);

    private readonly List<Thief> thieves = [];
    private float sinceSpawn;
    private int spawnCount;

    public enum ThiefState
    {
        Running,
        Caught,
        Escaping,
    }

    /// <summary>From the oldest to the newest, which is drawn in front.</summary>
    public IReadOnlyList<Thief> Thieves => thieves;

    /// <summary>Catches the running thief in front at that place, if there is one.</summary>
    public Thief? Catch(Vector2 at)
    {
        if (thieves.FindLast(thief => thief.State == ThiefState.Running && thief.Covers(at)) is not { } caught)
            return null;
        caught.Catch();
        Score += caught.Kind.Score;
        return caught;
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (thieves.Count < MostThieves && (sinceSpawn += seconds) >= float.Lerp(1.2f, 0.45f, Progress))
            Spawn();
        foreach (var thief in thieves)
            thief.Step(seconds);
        thieves.RemoveAll(thief => thief.IsGone);
        if (IsOver)
            thieves.Clear();
    }

    private void Spawn()
    {
        sinceSpawn = 0;
        if (kinds.Count > 0)
            thieves.Add(new Thief(DrawKind(), spawnCount++, random));
    }

    private GoblinRushGoblinType DrawKind()
    {
        var draw = random.Next(kinds.Sum(kind => Math.Max(0, kind.SpawnWeight)));
        return kinds.FirstOrDefault(kind => (draw -= Math.Max(0, kind.SpawnWeight)) < 0) ?? kinds[0];
    }

    public sealed class Thief
    {
        /// <summary>The side of the hit box at size 1.</summary>
        private const float BoxSide = 1.28f;
        private const float RunSpeed = 2;
        private const float EscapeFactor = 2.5f;
        private const float ShrinkSeconds = 0.15f;

        /// <summary>Until it escapes, or after a catch until it is gone.</summary>
        private float secondsLeft;

        internal Thief(GoblinRushGoblinType kind, int number, Random random)
        {
            Kind = kind;
            Number = number;
            secondsLeft = kind.Lifetime;
            Direction = random.NextSingle() < 0.5f ? -1 : 1;
            var y = random.Between(Vault.Bottom + HalfBox, Vault.Top - HalfBox);
            Position = new Vector2(random.Between(-Reach, Reach), y);
        }

        public GoblinRushGoblinType Kind { get; }

        /// <summary>How many came before it.</summary>
        public int Number { get; }
        public ThiefState State { get; private set; }
        public Vector2 Position { get; private set; }

        /// <summary>-1 to the left, 1 to the right.</summary>
        public int Direction { get; private set; }
        public float Size => Kind.SizeScale * (State == ThiefState.Caught ? secondsLeft / ShrinkSeconds : 1);

        /// <summary>It fades while it crosses the vault's edge.</summary>
        public float Alpha => Math.Clamp(1 - (Math.Abs(Position.X) - Reach) / (2 * HalfBox), 0, 1);
        internal bool IsGone => State == ThiefState.Caught ? secondsLeft <= 0 : Alpha == 0;
        private float HalfBox => Kind.SizeScale * BoxSide / 2;

        /// <summary>How far from the middle it turns round.</summary>
        private float Reach => Vault.Right - HalfBox;

        internal bool Covers(Vector2 at) => at.IsInSquare(Position, 2 * HalfBox);

        internal void Catch()
        {
            State = ThiefState.Caught;
            secondsLeft = ShrinkSeconds;
        }

        internal void Step(float seconds)
        {
            secondsLeft -= seconds;
            var stride = Direction * RunSpeed * Kind.MoveSpeedScale * seconds;
            if (State == ThiefState.Running)
                RunTo(Position.X + stride);
            else if (State == ThiefState.Escaping)
                Position += new Vector2(stride * EscapeFactor, 0);
        }

        private void RunTo(float x)
        {
            Position = Position with { X = Math.Clamp(x, -Reach, Reach) };
            if (Math.Abs(x) > Reach)
                Direction = -Math.Sign(x);
            if (secondsLeft > 0)
                return;
            State = ThiefState.Escaping;
            Direction = Position.X >= 0 ? 1 : -1;
        }
    }
}
