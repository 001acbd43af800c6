using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>What is written about an item, in the player's language.</summary>
public static class ItemTexts
{
    private const decimal LongestInFull = 9_999_999;

    public static string Name(MoneyVisualType type, int index = -1) =>
        ItemSpriteSo.Particular(type, index)?.Name ?? Texts.Get(ItemSpriteSo.GetItemString(type));

    public static string Description(MoneyVisualType type, int index = -1)
    {
        var entry = ItemSpriteSo.Entry(type);
        var info = Texts.Format(
            entry.Info,
            entry.Rank,
            index < 0 ? entry.Stars : ItemSpriteSo.GetItemStars(type, index)
        );
        return ItemSpriteSo.Particular(type, index) is { } item
            ? $"{Texts.Format("ItemKindAndRank", item.Rank, Texts.Get(entry.Name))}\n{item.Info ?? info}"
            : info;
    }

    /// <summary>Why what the player lacks can't be used.</summary>
    public static string Missing(bool isDeveloping) => Texts.Get(isDeveloping ? "Developing" : "NotOwned");

    /// <summary>"Source: Mine, Shop"; empty when the catalogue names none.</summary>
    public static string Sources(MoneyVisualType type) =>
        ItemSpriteSo.Entry(type).Sources is { Length: > 0 } sources
            ? Phrases.Labelled(Texts.Get("Source"), Phrases.List(sources.Select(Texts.Get)))
            : "";

    /// <summary>An amount as slots, prices and counters write it: in short for what is earned by the million.</summary>
    public static string Amount(MoneyVisualType type, decimal amount) =>
        IsShort(type, amount) ? Short(amount) : NumberText.Full(amount);

    /// <summary>"Diamond +30", behind its picture.</summary>
    public static string Gain(Reward gained) =>
        $"<sprite name=\"{ItemSpriteSo.GetItemSprite(gained.Type, gained.Index).Name}\"> "
        + $"{Name(gained.Type, gained.Index)} +{Amount(gained.Type, gained.Amount)}";

    /// <summary>"1%" for one draw, "999 × 1%" for several.</summary>
    public static string Draws(decimal count, decimal chance) =>
        (count > 1 ? $"{Full(count)} × " : "") + NumberText.Percent((double)(100 * chance));

    /// <summary>All digits, while they fit: "1,860".</summary>
    public static string Full(decimal amount) => amount > LongestInFull ? Short(amount) : NumberText.Full(amount);

    /// <summary>What the player holds; empty for an item without a cell.</summary>
    public static string Held(MoneyVisualType type) => Items.Of(type) is { } item ? Amount(type, item.Amount) : "";

    /// <summary>Whether <see cref="Amount"/> writes the letter of a unit instead of all digits.</summary>
    public static bool IsShort(MoneyVisualType type, decimal amount) => ComesInBulk(type) || amount > LongestInFull;

    /// <summary>A whole amount with the letter of its unit: "1.86A".</summary>
    public static string Short(decimal amount, int decimals = 2) =>
        (amount < 0 ? "-" : "") + NumberText.Short((double)Math.Truncate(Math.Abs(amount)), decimals);

    private static bool ComesInBulk(MoneyVisualType type) =>
        type
            is Gold
                or Exp
                or EnchantStone
                or HeroStone
                or Part
                or SpiritStone
                or CastleStone
                or BeyondStone
                or FightingCost
                or SubArrowCost
                or (>= MaterialHelmet and <= MaterialBoots);
}
