using Engine;

namespace Game;

/// <summary>A multiplier grows until the player cashes out, or until the rocket bursts at a hidden point.</summary>
/// <param name="draw">From 0 to 1. A flight reaches the multiplier m with the chance 0.97 / m.</param>
public sealed class RocketCrash(float draw) : MiniGame
{
    private const float MaxMultiplier = 100;
    private const float GrowthRate = 0.4f;
    private const float HouseEdge = 0.03f;
    private const float CrashHoldSeconds = 1.3f;

    private float secondsSinceCrash;

    public float CrashPoint { get; } = Math.Clamp((1 - HouseEdge) / Math.Max(0.0001f, 1 - draw), 1, MaxMultiplier);
    public float FlightSeconds { get; private set; }
    public float Multiplier => Math.Min(MaxMultiplier, MathF.Exp(GrowthRate * FlightSeconds));
    public bool HasCrashed { get; private set; }
    public bool IsFlying => !HasCrashed && !IsOver;

    /// <summary>Only what the flight has added to the stake is paid, so nobody earns by leaving at once.</summary>
    public override decimal GoldFactor => Score > 0 ? 1 - 1 / (decimal)Score : 0;

    public Signal Crashed { get; } = new();

    public void CashOut()
    {
        if (!IsFlying)
            return;
        Score = Multiplier;
        IsOver = true;
    }

    public override void Step(float seconds)
    {
        if (HasCrashed)
        {
            IsOver = (secondsSinceCrash += seconds) >= CrashHoldSeconds;
            return;
        }
        FlightSeconds += seconds;
        if (Multiplier < CrashPoint)
            return;
        HasCrashed = CrashPoint < MaxMultiplier;
        if (HasCrashed)
            Crashed.Raise();
        else
            CashOut();
    }
}
