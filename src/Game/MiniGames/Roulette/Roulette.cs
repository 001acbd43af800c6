/*
 * Models a wheel game as a small state machine driven by Step. The wheel turns at full speed until
 * Stop succeeds, slows until its timer runs out, and is then scored by Rest, which raises Stopped.
 * After a pause Step either spins it again or ends the game. One timer, secondsLeft, serves both
 * the slowing and the pause.
 */
using Engine;

namespace Game;

/// <summary>Five spins of a wheel that the player stops; the multipliers add up. Only timing decides.</summary>
/// <param name="angle">Where the last game left the wheel.</param>
public sealed class Roulette(float angle) : MiniGame
{
    public const float SegmentDegrees = 45;
    private const int JackpotSegment = 7;
    private const float DegreesPerSecond = 420;
    private const float StopSeconds = 2.2f;

    private float secondsLeft;

    public enum WheelState
    {
        Spinning,
        Stopping,
        Resting,
    }

    /// <summary>Clockwise from the top.</summary>
    public static IReadOnlyList<int> Multipliers { get; } = [1, 2, 1, 5, 1, 10, 2, 50];

    /// <summary>Degrees counter-clockwise.</summary>
    public float Angle { get; private set; } = angle % 360;
    public WheelState Wheel { get; private set; }
    public int SpinsLeft { get; private set; } = 5;

    public Signal<Spin> Stopped { get; } = new();

    /// <summary>
    /// Each segment is centred on a multiple of 45 degrees. 350 / 45 rounds to 8, and the last
    /// remainder brings that back to segment 0. Expects an angle from 0 up.
    /// </summary>
    public static Spin SpinAt(float angle) => new((int)MathF.Round(angle % 360 / SegmentDegrees) % Multipliers.Count);

    /// <returns>False unless the wheel was at full speed.</returns>
    public bool Stop()
    {
        if (Wheel != WheelState.Spinning)
            return false;
        Wheel = WheelState.Stopping;
        secondsLeft = StopSeconds;
        return true;
    }

    public override void Step(float seconds)
    {
        secondsLeft = Math.Max(0, secondsLeft - seconds);
        switch (Wheel)
        {
            case WheelState.Spinning:
                Turn(1, seconds);
                break;
            case WheelState.Stopping when secondsLeft > 0:
                // The square of the time left makes the wheel ease out: halfway through, it turns
                // at a quarter of full speed.
                Turn(MathF.Pow(secondsLeft / StopSeconds, 2), seconds);
                break;
            case WheelState.Stopping:
                Rest();
                break;
            case WheelState.Resting when secondsLeft == 0:
                IsOver = SpinsLeft == 0;
                Wheel = IsOver ? WheelState.Resting : WheelState.Spinning;
                break;
        }
    }

    private void Turn(float speedShare, float seconds) =>
        Angle = (Angle + DegreesPerSecond * speedShare * seconds) % 360;

    private void Rest()
    {
        var spin = SpinAt(Angle);
        SpinsLeft--;
        // The count, score and state are all set before Stopped is raised, so listeners see the
        // finished spin.
        Score += spin.Multiplier;
        Wheel = WheelState.Resting;
        secondsLeft = spin.IsJackpot ? 1.6f : 1;
        Stopped.Raise(spin);
    }

    public readonly record struct Spin(int Segment)
    {
        public int Multiplier => Multipliers[Segment];
        public bool IsJackpot => Segment == JackpotSegment;
        /// <summary>
        /// Segments 6 and 0 lie on either side of segment 7; the difference of 7 covers the wrap.
        /// </summary>
        public bool IsNearMiss => Math.Abs(Segment - JackpotSegment) is 1 or 7;
    }
}
