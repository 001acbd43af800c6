/*
 * Runs a throw through four phases in order: angle, power, swing and flight. Tap ends the first
 * two, a short timer ends the swing, and Launch then gives the flight its speed. Step moves
 * whichever gauge is running or passes time on to SmashFlight, which does the physics.
 * phaseSeconds restarts with each phase and times the gauges, the swing and the slow motion.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>One tap stops the angle, one the power; then the chestnut flies. The score is its distance.</summary>
public sealed class SmashDistance(Random random) : MiniGame
{
    private const float MinAngle = 10;
    private const float MaxAngle = 70;
    private const float DegreesPerSecond = 35;
    private const float PowerPerSecond = 70;
    private const float PerfectPower = 95;
    private const float SwingSeconds = 0.22f;
    private const float SlowMotionScale = 0.35f;
    private const float SlowMotionSeconds = 0.6f;

    private float phaseSeconds;

    /// <summary>
    /// The order matters: Advance steps to the next value, and Tap and IsPerfect compare phases by
    /// it.
    /// </summary>
    public enum Phase
    {
        Angle,
        Power,
        Swing,
        Flight,
    }

    public Phase Now { get; private set; }
    public SmashFlight Flight { get; } = new(random);

    /// <summary>In degrees.</summary>
    public float Angle { get; private set; } = MinAngle;

    /// <summary>From 0 to 100.</summary>
    public float Power { get; private set; }
    /// <summary>
    /// The phase test keeps a gauge that is merely passing 95 from counting; the power must have
    /// been stopped there.
    /// </summary>
    public bool IsPerfect => Now > Phase.Power && Power >= PerfectPower;
    public Signal Launched { get; } = new();

    /// <summary>
    /// 100 metres, a perfect hit, two used obstacles and 5 seconds in the air give 1000 + 500 + 200
    /// + 50 = 1750.
    /// </summary>
    public override double Points =>
        MathF.Round((float)Score * 10)
        + (IsPerfect ? 500 : 0)
        + 100 * Flight.Obstacles.Count(obstacle => obstacle.IsUsed)
        + MathF.Round(Flight.AirSeconds * 10);

    /// <summary>In metres a second.</summary>
    public static float LaunchSpeed(float power) =>
        Math.Max(0.15f, power / 100) * 25 * (power >= PerfectPower ? 1.15f : 1);

    /// <summary>Stops the gauge that swings, if one does.</summary>
    public bool Tap()
    {
        if (Now > Phase.Power)
            return false;
        Advance();
        return true;
    }

    public override void Step(float seconds)
    {
        // After a perfect hit, the first 0.6 seconds of the flight phase run at 0.35 speed, so the
        // chestnut covers only about 0.21 seconds of flight.
        var isSlow = IsPerfect && phaseSeconds < SlowMotionSeconds;
        phaseSeconds += seconds;
        switch (Now)
        {
            case Phase.Angle:
                Angle = MinAngle + UpAndDown(phaseSeconds * DegreesPerSecond, MaxAngle - MinAngle);
                break;
            case Phase.Power:
                Power = UpAndDown(phaseSeconds * PowerPerSecond, 100);
                break;
            case Phase.Swing when phaseSeconds >= SwingSeconds:
                Launch();
                break;
            case Phase.Flight:
                Flight.Step(isSlow ? seconds * SlowMotionScale : seconds);
                Score = Math.Max(0, Flight.Position.X);
                IsOver = Flight.HasEnded;
                break;
        }
    }

    /// <summary>
    /// A triangle wave from 0 to range and back. With a range of 60, a way of 70 gives 60 - |70 -
    /// 60| = 50, already on the way down.
    /// </summary>
    private static float UpAndDown(float way, float range) => range - Math.Abs(way % (2 * range) - range);

    private void Advance()
    {
        Now++;
        phaseSeconds = 0;
    }

    private void Launch()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle));
        Flight.Velocity = new Vector2(cos, sin) * LaunchSpeed(Power);
        // The phase changes before the signal, so listeners of Launched already find Phase.Flight.
        Advance();
        Launched.Raise();
    }
}
