/*
 * Buys a hundred levels at a time while some line can be paid for, then ten.
 */
using Game;

namespace Autoplay;

/// <summary>Spends the gold, always on the cheapest line, in ever smaller steps.</summary>
internal sealed class GoldErrand(Hand hand) : Errand(hand)
{
    private const int MostPurchases = 30;

    private static readonly (string Tab, int Levels)[] Steps = [("amount2", 100), ("amount1", 10)];

    protected override void Do()
    {
        foreach (var (tab, levels) in Steps)
        {
            // The cheapest line is sought again before each purchase, since buying may change the
            // prices. None left ends the step.
            if (Cheapest(levels) != null && Open("popupButtonController/character", "goldTab", tab))
                Repeat(MostPurchases, () => Cheapest(levels) is { } line && Click($"{line.Stat}/buy"));
        }
    }

    private static GoldLine? Cheapest(int levels) =>
        GoldUpgrades
            .Lines.ToArray()
            .Where(line => GoldUpgrades.Quote(line, levels) is { Levels: > 0, Cost.CanPay: true })
            .MinBy(line => GoldUpgrades.Quote(line, levels).Price);
}
