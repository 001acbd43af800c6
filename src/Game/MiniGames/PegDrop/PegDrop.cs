using System.Numerics;
using Engine;
using static Game.PegBoard;

namespace Game;

/// <summary>
/// Ten marbles fall through pins into slots that multiply. Some pins split a marble; landings and splits charge a
/// fever, which rains ten more marbles and makes every slot pay five times.
/// </summary>
public sealed class PegDrop : MiniGame
{
    public const int Marbles = 10;
    public const int FeverFactor = 5;
    private const int FeverMarbles = 10;
    private const float FeverIntervalSeconds = 0.12f;
    private const int MostOnBoard = 24;
    private const int SplitPins = 3;
    private const float SplitRestSeconds = 0.6f;
    private const int PointsPerMultiplier = 100;
    private const int SubSteps = 4;
    private const float Gravity = 14;
    private const float PinRestitution = 0.45f;
    private const float WallRestitution = 0.6f;
    private const float LongestFallSeconds = 10;

    /// <summary>Without it a marble is wider than the gap beside the outer pins, and jams there.</summary>
    private const float WallClearance = 0.04f;

    private readonly Random random;
    private readonly Pin[] pins = [.. PegBoard.Pins.Select(pin => new Pin(pin.Row, pin.Position))];
    private readonly List<Ball> balls = [];
    private readonly FeverMeter fever = new();
    private int feverMarblesLeft;
    private float nextFeverMarbleIn;

    public PegDrop(Random random)
    {
        this.random = random;
        var inner = Array.FindAll(pins, pin => pin.Row is > 0 and < PinRows - 1);
        random.Shuffle(inner);
        foreach (var pin in inner[..SplitPins])
            pin.Splits = true;
    }

    public IReadOnlyList<Pin> Pins => pins;
    public IReadOnlyList<Ball> Balls => balls;
    public int MarblesLeft { get; private set; } = Marbles;
    public float FeverCharge => fever.Fill;
    public bool IsFever => feverMarblesLeft > 0 || balls.Exists(ball => ball.IsFever);

    public Signal<Pin> Touched { get; } = new();
    public Signal<Pin> Split { get; } = new();
    public Signal<Landing> Landed { get; } = new();
    public Signal FeverBegan { get; } = new();

    private bool HasRoom => balls.Count < MostOnBoard;

    /// <returns>False without a marble, or without room on the board.</returns>
    public bool Drop(float x)
    {
        if (MarblesLeft == 0 || !HasRoom)
            return false;
        MarblesLeft--;
        Spawn(x, isFever: false);
        return true;
    }

    public override void Step(float seconds)
    {
        RainFeverMarbles(seconds);
        foreach (var pin in pins)
            pin.RestLeft -= seconds;
        for (var i = balls.Count - 1; i >= 0; i--)
        {
            if (!Move(balls[i], seconds))
                continue;
            Land(balls[i]); // while it is listed: the last fever marble still has the fever's factor
            balls.RemoveAt(i);
        }
        IsOver = MarblesLeft == 0 && balls.Count == 0 && feverMarblesLeft == 0;
    }

    private void Spawn(float x, bool isFever)
    {
        var at = new Vector2(Math.Clamp(x, MarbleRadius - HalfWidth, HalfWidth - MarbleRadius), PinTop + 1.6f);
        balls.Add(new Ball(isFever) { Position = at, CanSplit = !isFever });
    }

    // They sweep the board from left to right.
    private void RainFeverMarbles(float seconds)
    {
        if (feverMarblesLeft == 0 || (nextFeverMarbleIn -= seconds) > 0 || !HasRoom)
            return;
        nextFeverMarbleIn = FeverIntervalSeconds;
        var share = (FeverMarbles - feverMarblesLeft + 0.5f) / FeverMarbles;
        Spawn(float.Lerp(0.4f - HalfWidth, HalfWidth - 0.4f, share) + random.Between(-0.25f, 0.25f), isFever: true);
        feverMarblesLeft--;
    }

    /// <returns>Whether it has landed.</returns>
    private bool Move(Ball ball, float seconds)
    {
        ball.Age += seconds;
        if (ball.Age > LongestFallSeconds)
            return true;
        for (var i = 0; i < SubSteps; i++)
        {
            ball.Fall(Gravity, seconds / SubSteps);
            ball.BounceOffWalls(HalfWidth + WallClearance, WallRestitution);
            foreach (var pin in pins)
                BounceOff(pin, ball);
            if (ball.Position.Y < SlotTop)
                BounceOffDividers(ball);
            if (ball.Position.Y < Floor + MarbleRadius)
                return true;
        }
        Unstick(ball, seconds);
        return false;
    }

    private void BounceOff(Pin pin, Ball ball)
    {
        if (ball.BounceOffPeg(pin.Position, PinRadius, PinRestitution) is not { } normal)
            return;
        if (Math.Abs(normal.X) < 0.25f)
            ball.Velocity.X += random.Between(-0.4f, 0.4f); // or it would balance on top
        Touched.Raise(pin);
        if (pin is { Splits: true, RestLeft: <= 0 } && ball.CanSplit && HasRoom)
            SplitAt(pin, ball);
    }

    private static void BounceOffDividers(Ball ball)
    {
        for (var slot = 1; slot < Multipliers.Count; slot++)
        {
            var offset = ball.Position.X - LeftOf(slot);
            if (Math.Abs(offset) >= MarbleRadius + 0.04f)
                continue;
            var side = offset < 0 ? -1 : 1;
            ball.Position.X = LeftOf(slot) + side * (MarbleRadius + 0.05f);
            ball.Velocity.X = side * Math.Abs(ball.Velocity.X) * WallRestitution;
        }
    }

    private void Unstick(Ball ball, float seconds)
    {
        ball.StuckSeconds = ball.Velocity.Length() < 0.45f ? ball.StuckSeconds + seconds : 0;
        if (ball.StuckSeconds < 0.8f)
            return;
        ball.StuckSeconds = 0;
        ball.Velocity += new Vector2(random.NextSingle() < 0.5f ? -1.4f : 1.4f, 0.5f);
    }

    // The copy leaps up and away to the other side.
    private void SplitAt(Pin pin, Ball ball)
    {
        ball.CanSplit = false;
        pin.RestLeft = SplitRestSeconds;
        var side = ball.Velocity.X < 0 ? -1 : 1;
        var leap = new Vector2(-ball.Velocity.X - 0.8f * side, Math.Max(0.4f * ball.Velocity.Y, 0) + 2.2f);
        balls.Add(
            new Ball(isFever: false)
            {
                Position = ball.Position,
                Velocity = leap,
                Age = ball.Age,
            }
        );
        Charge(0.08f);
        Split.Raise(pin);
    }

    private void Land(Ball ball)
    {
        var landing = new Landing(SlotAt(ball.Position.X), IsFever);
        Score += landing.Points;
        Charge(0.13f);
        Landed.Raise(landing);
    }

    private void Charge(float amount)
    {
        if (IsFever || !fever.Charge(amount))
            return;
        feverMarblesLeft = FeverMarbles;
        nextFeverMarbleIn = 0;
        FeverBegan.Raise();
    }

    public readonly record struct Landing(int Slot, bool InFever)
    {
        public float Multiplier => Multipliers[Slot] * (InFever ? FeverFactor : 1);
        public int Points => (int)MathF.Round(Multiplier * PointsPerMultiplier);
    }

    public sealed record Pin(int Row, Vector2 Position)
    {
        public bool Splits { get; internal set; }
        internal float RestLeft { get; set; }
    }

    public sealed class Ball(bool isFever) : Marble(MarbleRadius)
    {
        public bool IsFever => isFever;
        internal bool CanSplit { get; set; }
        internal float Age { get; set; }
        internal float StuckSeconds { get; set; }
    }
}
