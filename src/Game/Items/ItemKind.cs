using Engine;

namespace Game;

/// <summary>
/// Items that one feature gives and describes, such as gear or companions. Every derived class is found by itself.
/// </summary>
/// <param name="first">The first of its numbers.</param>
/// <param name="last">The last of its numbers.</param>
public abstract class ItemKind(MoneyVisualType first, MoneyVisualType last)
{
    /// <summary>Whether there are many of a type, told apart by an index.</summary>
    public virtual bool NeedsIndex => true;

    /// <summary>Null for items that are held as a number, and for boxes.</summary>
    public static ItemKind? Of(MoneyVisualType type)
    {
        foreach (var kind in App.Current.Shared<Kinds>().All)
        {
            if (kind.Has(type))
                return kind;
        }
        return null;
    }

    /// <summary>False, and nothing changes, for an index that does not exist.</summary>
    public abstract bool Give(MoneyVisualType type, int index, int amount);

    /// <summary>The one item that an index names, or null.</summary>
    public virtual ParticularItem? Find(MoneyVisualType type, int index) => null;

    /// <summary>Draws the index of what a random box holds, without giving it.</summary>
    public virtual int? Draw(MoneyVisualType box) => null;

    /// <summary>For items that are owned or not, each with a cell of its own.</summary>
    protected static bool MarkOwned(DB_PrefInt[] owned, int index, string kind)
    {
        if (index < 0 || index >= owned.Length)
            return Unknown($"{kind} {index}, only 0 to {owned.Length - 1}");
        if (owned[index].Value == 0)
        {
            owned[index].Value = 1;
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // a skin or costume gives its stat by being owned
        }
        return true;
    }

    /// <summary>Reports it and refuses.</summary>
    internal static bool Unknown(string item)
    {
        Log.Error(nameof(ItemKind), $"There is no {item}.");
        return false;
    }

    private bool Has(MoneyVisualType type) => type >= first && type <= last;

    private sealed class Kinds
    {
        public ItemKind[] All { get; } = Discover.All<ItemKind>();
    }
}

/// <summary>A bow, castle part, skill, companion, skin, frame or costume.</summary>
/// <param name="Info">What owning it gives, or how it is obtained, in place of its kind's description.</param>
public sealed record ParticularItem(Sprite? Picture, Rank Rank, string Name, int Stars = 0, string? Info = null);
