using Engine;

namespace Game;

/// <summary>One saved value of the player, or a group of them.</summary>
public interface ICells
{
    IEnumerable<ICell> Cells { get; }
}

public interface ICell : ICells
{
    string GetKeyName();
}

/// <summary>A cell that holds a whole number.</summary>
public interface IDBPrefNumber : ICell
{
    /// <summary>The value as a long; setting clamps it to the cell's own type.</summary>
    long Value { get; set; }
}

/// <summary>
/// One saved value of the player: read from the save file once, cached, and written through on every set.
/// </summary>
public abstract class DB_Pref<T>(string key, T other) : ICell
    where T : IParsable<T>
{
    private readonly CellCache cache = CellCache.Ins;
    private int readIn = -1; // the cache's state when the value was read
    private (int State, string Text) fullKey = (-1, "");
    private T current = default!;
    private Signal<T>? listeners;

    /// <summary>Raised with the new value on every set, even when it is unchanged.</summary>
    public Signal<T> reporter => listeners ??= new Signal<T>();

    public T Value
    {
        get
        {
            if (readIn != cache.State)
            {
                readIn = cache.State;
                current = DB_Pref.GetPref(key, other);
            }
            return current;
        }
        set
        {
            readIn = cache.State;
            current = value;
            if (fullKey.State != cache.State)
                fullKey = (cache.State, DB_Pref.FullKey(key));
            DB_Pref.SetByFullKey(fullKey.Text, value);
            listeners?.Raise(value);
        }
    }

    IEnumerable<ICell> ICells.Cells => [this];

    public string GetKeyName() => key;

    public override string ToString() => $"{key} = {Value}";
}

/// <summary>Invalidates the cached values of all cells at once when the player changes.</summary>
public sealed class CellCache
{
    public static CellCache Ins => App.Current.Shared<CellCache>();

    public int State { get; private set; }

    public void InvalidateAll() => State++;
}

public sealed class DB_PrefInt(string key, int other = 0) : DB_Pref<int>(key, other), IDBPrefNumber
{
    long IDBPrefNumber.Value
    {
        get => Value;
        set => Value = (int)Math.Clamp(value, int.MinValue, int.MaxValue);
    }
}

public sealed class DB_PrefLong(string key, long other = 0) : DB_Pref<long>(key, other), IDBPrefNumber;

public sealed class DB_PrefFloat(string key, float other = 0) : DB_Pref<float>(key, other);

public sealed class DB_PrefDouble(string key, double other = 0) : DB_Pref<double>(key, other);

public sealed class DB_PrefDecimal(string key, decimal other = 0) : DB_Pref<decimal>(key, other);

public sealed class DB_PrefString(string key, string other = "") : DB_Pref<string>(key, other);
