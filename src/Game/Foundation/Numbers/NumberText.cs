using System.Numerics;
using Engine;

namespace Game;

/// <summary>Numbers as the player's language writes them; the examples are English.</summary>
public static class NumberText
{
    private const int MostDecimals = 4;
    private static readonly string[] Formats =
    [
        .. Enumerable.Range(0, MostDecimals + 1).Select(decimals => "#,0." + new string('#', decimals)),
    ];

    /// <summary>All digits of a whole number: "18,450".</summary>
    public static string Full<T>(T number)
        where T : INumber<T> => number.ToString("N0", Texts.Numbers);

    /// <summary>A number that may have decimals: "0.75", "28.6", "3".</summary>
    public static string Decimal(double number, int decimals = MostDecimals)
    {
        if (Math.Abs(number) < 1e7)
            number = (double)(decimal)(float)number; // seven digits keep 28.6 from showing as 28.599998
        return number.ToString(Formats[decimals], Texts.Numbers);
    }

    /// <summary>"13%".</summary>
    public static string Percent(double percent, int decimals = MostDecimals) => Decimal(percent, decimals) + "%";

    /// <summary>A change: "+13%", "-5%".</summary>
    public static string SignedPercent(double percent, int decimals = MostDecimals) =>
        (percent < 0 ? "" : "+") + Percent(percent, decimals);

    /// <summary>With the letter of its unit, and decimals cut off: "1.86A".</summary>
    public static string Short(double number, int decimals = 2) =>
        App.Current.Shared<ChangeUnit>().GetShortString(number, decimals);
}
