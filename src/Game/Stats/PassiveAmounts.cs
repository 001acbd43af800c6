namespace Game;

/// <summary>A layer in which each companion passive sets its own amount, without knowing of the others.</summary>
public sealed class PassiveAmounts
{
    private Dictionary<int, double>? amounts;

    public double Sum { get; private set; }

    /// <param name="passive">Any number that is the passive's own, usually its companion's.</param>
    public void Set(int passive, double amount)
    {
        (amounts ??= [])[passive] = amount;
        Sum = 0;
        foreach (var each in amounts.Values)
            Sum += each;
    }

    public void Clear()
    {
        amounts?.Clear();
        Sum = 0;
    }
}
