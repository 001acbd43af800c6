namespace Game;

/// <summary>Interpolates exponentially between anchor points, and is constant outside them.</summary>
public sealed class GrowthCurve
{
    /// <summary>The anchors' steps, in ascending order.</summary>
    public required int[] Steps { get; init; }

    /// <summary>The value at each step; all are above zero.</summary>
    public required double[] Values { get; init; }

    public double At(double step)
    {
        var after = Array.FindIndex(Steps, anchor => anchor >= step);
        if (after <= 0)
            return after == 0 ? Values[0] : Values[^1];
        var before = after - 1;
        var share = (step - Steps[before]) / (Steps[after] - Steps[before]);
        return Values[before] * Math.Pow(Values[after] / Values[before], share);
    }
}
