using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game;

/// <summary>
/// An amount of one item: what is paid to the player, and what a slot shows. Tables may write it as "Diamond:300", or
/// with an index as "Zirer:1:24".
/// </summary>
/// <param name="Index">
/// Which bow, castle part, skill, companion, skin, frame or costume. A box or a drop that stands for random gear has the
/// number of that gear. -1 for other items.
/// </param>
public readonly record struct Reward(MoneyVisualType Type, decimal Amount, int Index = -1) : IParsable<Reward>
{
    /// <summary>For data files, which leave out the index of most items.</summary>
    public Reward()
        : this(MoneyVisualType.Null, 0) { }

    /// <summary>Each of the amount is drawn, and comes with this chance. Null for what is certain.</summary>
    public decimal? Chance { get; init; }

    public Reward Times(int count) => this with { Amount = Amount * count };

    public static Reward Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var reward) ? reward : throw new FormatException($"\"{text}\" is no reward");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Reward reward)
    {
        reward = default;
        if (
            text?.Split(':') is not { Length: 2 or 3 } parts
            || !Enum.TryParse(parts[0], out MoneyVisualType type)
            || !decimal.TryParse(parts[1], CultureInfo.InvariantCulture, out var amount)
            || !int.TryParse(parts.ElementAtOrDefault(2) ?? "-1", CultureInfo.InvariantCulture, out var index)
        )
            return false;
        reward = new(type, amount, index);
        return true;
    }
}
