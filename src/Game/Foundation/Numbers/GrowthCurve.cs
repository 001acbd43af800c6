namespace Game;

/// <summary>Interpolates exponentially between anchor points, and is constant outside them.</summary>
public sealed class GrowthCurve
{
    /// <summary>The anchors' steps, in ascending order.</summary>
    public required int[] Steps { get; init; }

    /// <summary>The value at each step; all are above zero.</summary>
    public required double[] Values { get; init; }

    public double At(int step)
    {
        var found = Array.BinarySearch(Steps, Math.Clamp(step, Steps[0], Steps[^1]));
        if (found >= 0)
            return Values[found];
        var before = ~found - 1;
        var after = ~found;
        var share = (double)(step - Steps[before]) / (Steps[after] - Steps[before]);
        return Values[before] * Math.Pow(Values[after] / Values[before], share);
    }
}
