/*
 * Runs the rules of a peg shooting game. Fire launches the ball if CanAim allows it, and Step
 * moves it until it is caught, falls out, gets stuck or takes too long. Pegs it touches are lit,
 * scored and queued at once but stay solid; after the shot, Pop removes them one by one. Only when
 * the queue is empty can the next shot be aimed, or the round end because the goblins or the
 * arrows are gone.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Eight aimed shots into a board of gems and goblins. What a shot touches lights up, and pops when the shot ends.
/// </summary>
public sealed class GoblinPegs : MiniGame
{
    public const int ClearBonus = 5000;
    public const float BucketY = -12.35f;

    private const int Rows = 8;
    private const int Columns = 6;
    private const int PegCount = 30;
    private const int GoblinCount = 10;
    private const float Jitter = 0.15f;
    private const float HalfWidth = 3.4f;
    private const float Ceiling = 0.4f;
    private const float Floor = -12.8f;
    private const float BallRadius = 0.22f;
    private const float LaunchSpeed = 15;
    private const float Gravity = 17;
    private const float WallRestitution = 0.92f;
    private const float PegRestitution = 0.85f;
    private const float HighestAim = 0.25f;
    /// <summary>
    /// At launch speed, a step of 1/60 second covers 0.25, more than the ball's radius. Four parts
    /// of about 0.06 make it harder to skip through a peg.
    /// </summary>
    private const int SubSteps = 4;
    private const float LongestShotSeconds = 12;
    /// <summary>
    /// A ball slower than this for StuckSeconds on end counts as stuck, and its shot ends.
    /// </summary>
    private const float StuckSpeed = 1.5f;
    private const float StuckSeconds = 1.2f;
    private const float BucketHalfWidth = 0.8f;
    private const float BucketRange = 2.5f;
    private const int HitsPerComboStep = 5;
    private const float PopIntervalSeconds = 0.06f;
    private const float SlowMotionScale = 0.25f;
    private const float SlowMotionSeconds = 0.9f;

    public static readonly Vector2 Shooter = new(0, -0.7f);

    private readonly List<Peg> pegs;
    /// <summary>
    /// In the order they were touched, which is also the order they pop in.
    /// </summary>
    private readonly Queue<Peg> lit = [];
    private float bucketSpeed = 1.7f;
    private float shotSeconds;
    private float slowSeconds;
    private float slowMotionLeft;
    private float nextPopIn;
    private bool isPopping;

    public GoblinPegs(Random random)
    {
        var places = Enumerable
            .Range(0, Rows * Columns)
            .Select(i => PlaceOf(i / Columns, i % Columns) + new Vector2(Offset(), Offset()))
            .ToArray();
        // The shuffle makes both choices below random: the first 30 of the 48 places get pegs, and
        // the first 10 of those are goblins.
        random.Shuffle(places);
        pegs = [.. places.Take(PegCount).Select((place, i) => new Peg(place, isGoblin: i < GoblinCount))];

        float Offset() => random.Between(-Jitter, Jitter);
    }

    public IReadOnlyList<Peg> Pegs => pegs;

    /// <summary>Null unless a shot flies.</summary>
    public Marble? Ball { get; private set; }
    public float BucketX { get; private set; }
    public int ArrowsLeft { get; private set; } = 8;
    public int GoblinsLeft { get; private set; } = GoblinCount;
    public int HitsInShot { get; private set; }
    /// <summary>
    /// Hits 0 to 4 give 1, 5 to 9 give 2, and so on.
    /// </summary>
    public int Combo => HitsInShot / HitsPerComboStep + 1;
    public bool IsCleared => GoblinsLeft == 0;
    public override decimal GoldFactor => IsCleared ? 2 : 1;
    public bool CanAim => !IsOver && Ball == null && !isPopping;

    public Signal<(Peg Peg, int Points)> Hit { get; } = new();
    public Signal<Peg> Popped { get; } = new();
    public Signal Caught { get; } = new();

    /// <summary>The direction of a shot toward a place; null if that is too near to tell.</summary>
    public static Vector2? Aim(Vector2 at)
    {
        if (Vector2.DistanceSquared(at, Shooter) < 0.01f)
            return null;
        var direction = Vector2.Normalize(at - Shooter);
        // Capping Y shortens the vector, so it is normalised again to keep the launch speed the
        // same: (0.6, 0.8) becomes (0.6, 0.25) and then about (0.92, 0.38).
        return Vector2.Normalize(direction with { Y = Math.Min(direction.Y, HighestAim) });
    }

    /// <summary>Points of a shot's free flight, for as long as it stays on the board.</summary>
    public static IEnumerable<Vector2> Preview(Vector2 direction)
    {
        // Uses the same launch as a real shot but leaves out pegs and bounces; the line stops at
        // the first wall or the floor.
        var ball = Launch(direction);
        while (true)
        {
            ball.Fall(Gravity, 0.045f);
            if (ball.Position.Y <= Floor || Math.Abs(ball.Position.X) >= HalfWidth)
                yield break;
            yield return ball.Position;
        }
    }

    public bool Fire(Vector2 at)
    {
        // The arrows need no check, because Pop ends the round when none are left after a shot.
        if (!CanAim || Aim(at) is not { } direction)
            return false;
        ArrowsLeft--;
        shotSeconds = slowSeconds = 0;
        Ball = Launch(direction);
        return true;
    }

    /// <summary>Ends the round as it stands; also how the player gives up.</summary>
    public void End()
    {
        // A second call must not add the bonus again.
        if (IsOver)
            return;
        Ball = null;
        IsOver = true;
        Score += IsCleared ? ClearBonus : 0;
    }

    public override void Step(float seconds)
    {
        // Slow motion runs out in real seconds, and only the ball and the bucket are slowed by it.
        slowMotionLeft -= seconds;
        var moveSeconds = seconds * (slowMotionLeft > 0 ? SlowMotionScale : 1);
        BucketX = Math.Clamp(BucketX + bucketSpeed * moveSeconds, -BucketRange, BucketRange);
        // The clamp sets the bucket exactly on the edge, so comparing for equality works. CopySign
        // picks the edge it is heading for, so it doesn't turn again while leaving that edge.
        if (BucketX == MathF.CopySign(BucketRange, bucketSpeed))
            bucketSpeed = -bucketSpeed;
        if (isPopping)
            Pop(seconds);
        else if (Ball != null && !FliesOn(Ball, moveSeconds, seconds))
            EndShot();
    }

    /// <summary>
    /// Odd rows are shifted by half a column. X runs from -2.85 to 2.65 and Y from -3 down to
    /// -10.7, before jitter.
    /// </summary>
    private static Vector2 PlaceOf(int row, int column) =>
        new(0.55f - HalfWidth + column + row % 2 * 0.5f, -3 - 1.1f * row);

    private static Marble Launch(Vector2 direction) =>
        new(BallRadius) { Position = Shooter, Velocity = direction * LaunchSpeed };

    /// <summary>
    /// Returns false when the shot is over. The time limits count real seconds, so slow motion
    /// doesn't prolong them.
    /// </summary>
    private bool FliesOn(Marble ball, float moveSeconds, float seconds)
    {
        if ((shotSeconds += seconds) > LongestShotSeconds)
            return false;
        for (var i = 0; i < SubSteps; i++)
        {
            Move(ball, moveSeconds / SubSteps);
            if (IsInBucket(ball))
            {
                // Gives back the arrow that Fire took, so a caught shot costs nothing.
                ArrowsLeft++;
                Caught.Raise();
                return false;
            }
            if (ball.Position.Y < Floor)
                return false;
        }
        // One step at a higher speed starts the count afresh, so a brief slow moment at the top of
        // an arc doesn't end the shot.
        slowSeconds = ball.Velocity.Length() < StuckSpeed ? slowSeconds + seconds : 0;
        return slowSeconds < StuckSeconds;
    }

    private void Move(Marble ball, float seconds)
    {
        ball.Fall(Gravity, seconds);
        ball.BounceOffWalls(HalfWidth, WallRestitution);
        if (ball.Position.Y > Ceiling - BallRadius)
        {
            // Put back below the ceiling and always sent downward, whichever way it was moving, so
            // it can't stick there.
            ball.Position.Y = Ceiling - BallRadius;
            ball.Velocity.Y = -Math.Abs(ball.Velocity.Y) * WallRestitution;
        }
        foreach (var peg in pegs)
        {
            // The bounce is tested first, so a lit peg still deflects the ball but scores only
            // once.
            if (ball.BounceOffPeg(peg.Position, peg.Radius, PegRestitution) != null && !peg.IsLit)
                Light(peg);
        }
    }

    /// <summary>
    /// Only a falling ball counts, below -12.1 and with its middle within 0.8 of the bucket's.
    /// FliesOn asks this before it checks the floor at -12.8.
    /// </summary>
    private bool IsInBucket(Marble ball) =>
        ball.Velocity.Y < 0
        && ball.Position.Y < BucketY + 0.25f
        && Math.Abs(ball.Position.X - BucketX) < BucketHalfWidth;

    private void Light(Peg peg)
    {
        peg.IsLit = true;
        lit.Enqueue(peg);
        // Counted before the points, so the fifth hit already has a combo of 2 and a goblin there
        // brings 600.
        HitsInShot++;
        var points = (peg.IsGoblin ? 300 : 100) * Combo;
        Score += points;
        if (peg.IsGoblin && --GoblinsLeft == 0)
            slowMotionLeft = SlowMotionSeconds;
        Hit.Raise((peg, points));
    }

    private void EndShot()
    {
        Ball = null;
        isPopping = true;
        slowMotionLeft = nextPopIn = 0;
    }

    private void Pop(float seconds)
    {
        // The first peg pops at once, since the timer starts at zero. A long step pops several:
        // 0.1 seconds gives -0.1, then -0.04, then 0.02, which is two pegs.
        for (nextPopIn -= seconds; nextPopIn <= 0 && lit.TryDequeue(out var peg); nextPopIn += PopIntervalSeconds)
        {
            pegs.Remove(peg);
            Popped.Raise(peg);
        }
        // Still waiting for the next pop. A timer at or below zero here means that the queue is
        // empty.
        if (nextPopIn > 0)
            return;
        isPopping = false;
        // Reset only now, so HitsInShot and Combo keep the shot's values while its pegs pop.
        HitsInShot = 0;
        if (IsCleared || ArrowsLeft == 0)
            End();
    }

    public sealed class Peg(Vector2 position, bool isGoblin)
    {
        public Vector2 Position => position;
        public bool IsGoblin => isGoblin;
        public float Radius => isGoblin ? 0.42f : 0.32f;
        public bool IsLit { get; internal set; }
    }
}
