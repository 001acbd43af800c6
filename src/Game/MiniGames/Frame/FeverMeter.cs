namespace Game;

/// <summary>A gauge that starts a fever when it is full, and takes no charge while that lasts.</summary>
/// <param name="feverSeconds">Zero for a game that ends its fever by other means.</param>
public sealed class FeverMeter(float feverSeconds = 0)
{
    /// <summary>Fifty steps of 0.02 add up to a little less than 1.</summary>
    private const float Full = 0.9999f;

    private float charge;
    private float secondsLeft;

    public bool IsActive => secondsLeft > 0;

    /// <summary>From 0 to 1: the charge, or in a fever the share of it that is left.</summary>
    public float Fill => IsActive ? secondsLeft / feverSeconds : charge;

    /// <returns>Whether this started the fever.</returns>
    public bool Charge(float amount)
    {
        if (IsActive)
            return false;
        charge = Math.Max(0, charge + amount);
        if (charge < Full)
            return false;
        charge = 0;
        secondsLeft = feverSeconds;
        return true;
    }

    public void Step(float seconds) => secondsLeft = Math.Max(0, secondsLeft - seconds);
}
