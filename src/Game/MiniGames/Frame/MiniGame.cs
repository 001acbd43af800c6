namespace Game;

/// <summary>
/// One play of a mini-game, in its own world units with y up. It knows no screen: it is stepped with real seconds,
/// draws from the random source that it was given, and raises signals. Every play is a new object.
/// </summary>
public abstract class MiniGame
{
    /// <summary>Longer frames are played in several steps, so that a slow computer plays the same game.</summary>
    private const float LongestStepSeconds = 1 / 60f;

    public bool IsOver { get; protected set; }

    /// <summary>What the record counts: points, or metres.</summary>
    public double Score { get; protected set; }

    /// <summary>The result in points, before the bonus for a new record.</summary>
    public virtual double Points => Score;

    /// <summary>Multiplies what the game pays by <see cref="MiniGameInfo.GoldPerPoint"/>.</summary>
    public virtual decimal GoldFactor => 1;

    /// <summary>Plays on for a frame of any length.</summary>
    public void Play(float seconds)
    {
        var steps = MathF.Ceiling(seconds / LongestStepSeconds);
        for (var i = 0; i < steps && !IsOver; i++)
            Step(seconds / steps);
    }

    public abstract void Step(float seconds);
}

/// <summary>A game that ends when its time is up. Its screen shows the clock.</summary>
public abstract class TimedGame(float duration) : MiniGame
{
    public float SecondsLeft { get; private set; } = duration;

    /// <summary>The elapsed share of the time, from 0 to 1.</summary>
    public float Progress => 1 - SecondsLeft / Duration;

    private float Duration { get; } = duration;

    public override void Step(float seconds)
    {
        SecondsLeft = Math.Max(0, SecondsLeft - seconds);
        IsOver |= SecondsLeft == 0;
    }
}
