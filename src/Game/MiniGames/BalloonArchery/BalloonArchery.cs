/*
 * Holds the rules of the balloon game and draws nothing. Step moves the balloons, drops those that
 * are finished and adds new ones, while Tap pops one and changes the score. A popped balloon stays
 * in the list for PopSeconds, so that a view can show it vanish, and Tap passes over it meanwhile.
 * As Progress grows, balloons come more often and rise faster.
 */
using System.Numerics;

namespace Game;

/// <summary>Thirty seconds of balloons that rise ever faster: plain ones, stars and bombs.</summary>
public sealed class BalloonArchery(Random random) : TimedGame(30)
{
    public const float PopSeconds = 0.15f;

    private const float HalfWidth = 5.4f;
    private const float HalfHeight = 5;
    private const float Size = 1.5f;

    /// <summary>Just hidden by the counter, which covers the foot of the field.</summary>
    private const float StartY = -4.95f;
    /// <summary>
    /// This is 0.9, a little more than half of Size, so a near miss still counts.
    /// </summary>
    private const float TapRadius = 0.6f * Size;
    private const float SwayWidth = 0.45f;
    private const float BombChance = 0.15f;
    private const float GoldChance = 0.12f;
    private const float GoldSpeedFactor = 1.4f;

    /// <summary>The speeds are those of a field 19.2 high. On this lower one a balloon is in sight as long.</summary>
    private const float SpeedScale = HalfHeight / 9.6f;

    private readonly List<Balloon> balloons = [];
    private float nextBalloonIn;

    /// <summary>
    /// The order matters: NewBalloon takes the numbers below Gold as the plain kinds, and the popup
    /// picks its pop effects by number. It also builds sprite names from the member names.
    /// </summary>
    public enum Kind
    {
        Red,
        Green,
        Violet,
        Gold,
        Bomb,
    }

    public IReadOnlyList<Balloon> Balloons => balloons;

    /// <summary>Pops the nearest balloon within reach, if there is one.</summary>
    public Balloon? Tap(Vector2 at)
    {
        var hit = balloons.Where(each => !each.IsPopped).NearestTo(at, TapRadius, each => each.Position);
        if (hit == null)
            return null;
        hit.IsPopped = true;
        // A bomb takes 3 points, but the score stops at 0: from 2 it goes to 0 and not to -1.
        Score = Math.Max(0, Score + hit.Points);
        return hit;
    }

    public override void Step(float seconds)
    {
        foreach (var balloon in balloons)
            balloon.Step(seconds);
        balloons.RemoveAll(each => each.SecondsSincePop >= PopSeconds || each.Position.Y > HalfHeight + Size);
        base.Step(seconds);
        // The countdown begins at 0, so the first step already adds a balloon. The interval is set
        // and not added to the remainder, so a step adds one balloon at most.
        if ((nextBalloonIn -= seconds) > 0)
            return;
        nextBalloonIn = float.Lerp(0.8f, 0.4f, Progress);
        balloons.Add(NewBalloon());
    }

    private Balloon NewBalloon()
    {
        // Keeps the middle line within 5.4 - 1.05 = 4.35 of the centre. The sway adds up to 0.45,
        // so a balloon's position stays within 4.8.
        var x = random.Between(-1, 1) * (HalfWidth - 0.7f * Size);
        // One roll decides: below 0.15 it is a bomb, below 0.27 gold, and the rest is shared
        // evenly among the three plain kinds. A roll of 0.2 gives gold.
        var kind = random.NextSingle() switch
        {
            < BombChance => Kind.Bomb,
            < BombChance + GoldChance => Kind.Gold,
            _ => (Kind)random.Next((int)Kind.Gold),
        };
        // About 1.35 units a second at Progress 0 and 2.24 at 1, before the factor for gold.
        var speed = SpeedScale * float.Lerp(2.6f, 4.3f, Progress) * (kind == Kind.Gold ? GoldSpeedFactor : 1);
        return new Balloon(kind, x, speed, random.Between(0.8f, 1.6f), random.Between(0, MathF.Tau));
    }

    public sealed class Balloon(Kind kind, float x, float riseSpeed, float swayRate, float swayTime)
    {
        private float y = StartY;

        public Kind Kind => kind;
        public Vector2 Position => new(x + SwayWidth * Sway, y);

        /// <summary>From -1, left, to 1.</summary>
        public float Sway => MathF.Sin(swayTime * swayRate);
        public bool IsPopped { get; internal set; }
        public float SecondsSincePop { get; private set; }

        public int Points =>
            kind switch
            {
                Kind.Gold => 5,
                Kind.Bomb => -3,
                _ => 1,
            };

        internal void Step(float seconds)
        {
            // Once popped, a balloon stands still and only its pop time runs, which is what gets
            // it removed.
            if (IsPopped)
            {
                SecondsSincePop += seconds;
                return;
            }
            swayTime += seconds;
            y += riseSpeed * seconds;
        }
    }
}
