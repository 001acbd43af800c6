namespace Game;

public static class Amounts
{
    /// <summary>Negative numbers and NaN become 0, and what is too large the largest decimal.</summary>
    public static decimal SafeToDecimal(double value) =>
        value >= 7.9e28 ? decimal.MaxValue
        : value > 0 ? (decimal)value
        : 0;
}
