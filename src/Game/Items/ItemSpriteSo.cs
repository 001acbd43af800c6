using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>One row of the item catalogue.</summary>
public sealed class ItemSpriteEntry
{
    public required MoneyVisualType Type { get; init; }
    public required Sprite Picture { get; init; }
    public required Rank Rank { get; init; }

    /// <summary>Of the gear in a box, unless an index names that gear.</summary>
    public int Stars { get; init; }

    [Names("term")]
    public required string Name { get; init; }

    /// <summary>Its {0} is the rank, its {1} the stars; for gear and skills see <see cref="ItemTexts"/>.</summary>
    [Names("term")]
    public required string Info { get; init; }

    /// <summary>Where the item can be obtained.</summary>
    [Names("term")]
    public string[] Sources { get; init; } = [];
}

/// <summary>How every item looks. An index that names no particular item falls back to the row of its kind.</summary>
public static class ItemSpriteSo
{
    /// <summary>A number that is no item gets the row of Null.</summary>
    public static ItemSpriteEntry Entry(MoneyVisualType type)
    {
        var rows = App.Current.Shared<Catalogue>().Rows;
        return rows.GetValueOrDefault(type) ?? rows[Null];
    }

    public static Sprite GetItemSprite(MoneyVisualType type, int index = -1) =>
        Particular(type, index)?.Picture ?? Entry(type).Picture;

    public static Rank GetItemRank(MoneyVisualType type, int index = -1) =>
        Particular(type, index)?.Rank ?? Entry(type).Rank;

    /// <summary>Of the item that an index names, or of the gear that a box with an index stands for.</summary>
    public static int GetItemStars(MoneyVisualType type, int index) =>
        (Particular(type, index) ?? Particular(Core, index))?.Stars ?? 0;

    /// <summary>The term of the kind's name.</summary>
    public static string GetItemString(MoneyVisualType type) => Entry(type).Name;

    internal static ParticularItem? Particular(MoneyVisualType type, int index) =>
        index < 0 ? null : ItemKind.Of(type)?.Find(type, index);

    private sealed class Catalogue
    {
        public Dictionary<MoneyVisualType, ItemSpriteEntry> Rows { get; } =
            Assets.Table<ItemSpriteEntry>().ToDictionary(row => row.Type);
    }
}
