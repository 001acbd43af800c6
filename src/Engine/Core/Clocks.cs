namespace Engine;

/// <summary>The clock that a wait, tween or space runs on.</summary>
public enum Clock
{
    /// <summary>Unscaled time since the game's start.</summary>
    Real,

    /// <summary>Time that slows down, stops and speeds up with <see cref="Time.Scale"/>.</summary>
    Game,
}

/// <summary>The game's time, sampled once a frame.</summary>
internal sealed class Clocks(TimeProvider wall)
{
    /// <summary>Caps a step, so that a long frame does not make things jump.</summary>
    private const float MaxStepSeconds = 0.1f;

    public float Delta;
    public float RealDelta;
    public float RealStep;
    public double Now;
    public double RealNow;
    public double RealSteppedTotal;
    public long Frame;
    public float Scale = 1;
    public DateTimeOffset Wall = wall.GetUtcNow();

    public void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        RealNow += seconds;
        RealStep = Math.Min(seconds, MaxStepSeconds);
        RealSteppedTotal += RealStep;
        Delta = RealStep * Scale;
        Now += Delta;
        Wall = wall.GetUtcNow();
    }
}

/// <summary>The running game's clocks.</summary>
public static class Time
{
    /// <summary>The game clock's step in this frame.</summary>
    public static float Delta => Clocks.Delta;
    public static float RealDelta => Clocks.RealDelta;
    public static double Now => Clocks.Now;

    /// <summary>Real seconds since the game's start.</summary>
    public static double RealNow => Clocks.RealNow;
    public static long Frame => Clocks.Frame;
    public static float Scale
    {
        get => Clocks.Scale;
        set => Clocks.Scale = Math.Max(0, value);
    }
    public static DateTimeOffset Wall => Clocks.Wall;

    private static Clocks Clocks => App.Current.Clocks;

    public static double At(Clock clock) => clock == Clock.Game ? Now : RealNow;

    /// <summary>This frame's step for moving things, capped on both clocks.</summary>
    public static float Step(Clock clock) => clock == Clock.Game ? Clocks.Delta : Clocks.RealStep;

    /// <summary>The sum of all capped steps. Subtracting two readings gives an age without per-frame updates.</summary>
    public static double SteppedTotal(Clock clock) => clock == Clock.Game ? Clocks.Now : Clocks.RealSteppedTotal;
}
