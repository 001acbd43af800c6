namespace Game;

/// <summary>The price of level n of each gold upgrade. Prices are exact, fractions included.</summary>
public static class GoldPrices
{
    public const int BlockLevels = 100;

    public static decimal Main(int n) => 1 + (n + 1m) * ((n + 1) / 10 + 1) * ((n + 1) / 100 + 1) * ((n + 1) / 500 + 1);

    /// <summary>The price that the badge reckons with: over ten levels more than <see cref="Main"/>.</summary>
    public static decimal MainForBadge(int n) => 1 + (decimal)n * (n / 5 + 1) * (n / 100 + 1) * (2 * (n / 500) + 1);

    /// <summary>
    /// The sum of <see cref="Main"/> over the hundred levels from n on, where n ends in 99. Two of its three factors
    /// are constant there, and the rest sums to a quadratic.
    /// </summary>
    public static decimal MainBlock(int n)
    {
        long hundreds = (n + 1) / 100;
        var sum = 100_000 * hundreds * hundreds + 104_500 * hundreds + 35_475;
        return BlockLevels + (decimal)sum * ((hundreds + 1) * (hundreds / 5 + 1));
    }

    public static bool StartsBlock(int n) => (n + 1) % BlockLevels == 0;

    public static decimal Speed(int n) => 300 + 10 * Square(n + 1) - 0.5m * n * (n + 1);

    public static decimal CriticalRate(int n) => 10_000 + 30 * Cube(n) - 0.005m * Square(n);

    public static decimal CriticalDamage(int n) => 1.2m * (5000 + 20 * Square(n + 1) - 1.2m * Square(n));

    public static decimal Cooldown(int n) => 300 + 15 * Cube(n + 1) - 0.7m * Cube(n);

    public static decimal Reduction(int n) => 100_000 + 100m * n * Square(n + 1) * Square(n + 11) * (n + n / 5);

    public static decimal Gain(int n) => 1000 + 10 * Cube(n + 1) - 1.2m * Square(n) * (n + 1);

    private static long Square(long n) => n * n;

    private static long Cube(long n) => n * n * n;
}
