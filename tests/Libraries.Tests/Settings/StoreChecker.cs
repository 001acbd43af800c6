using Xunit;

namespace Libraries.Tests.Settings;

/// <summary>
/// Makes random changes to a store, records them, and checks after a restart that no durable value was lost.
/// </summary>
internal sealed class StoreChecker(Random chance)
{
    // For each key: the last value known to be durable, then all values set since. Null means deleted.
    private readonly Dictionary<string, List<string?>> values = [];

    public Random Chance { get; set; } = chance;

    public int Checked { get; private set; }

    public void ChangeRandomly(SettingsStore store)
    {
        var key = $"3U123cell{Chance.Next(50)}";
        switch (Chance.Next(100))
        {
            case 0:
                store.DeleteAll();
                foreach (var all in values.Values)
                    all.Add(null);
                break;
            case < 6:
                store.Delete(key);
                Of(key).Add(null);
                break;
            default:
                var value = $"{Chance.Next()}{new string('ä', Chance.Next(20))}";
                store.Set(key, value);
                Of(key).Add(value);
                break;
        }
    }

    public void MarkDurable()
    {
        foreach (var all in values.Values)
            all.RemoveRange(0, all.Count - 1);
    }

    /// <summary>
    /// Asserts that every key has its durable value or a newer one, and continues from the values found.
    /// </summary>
    public void Check(SettingsStore store)
    {
        foreach (var (key, all) in values)
        {
            var found = store.Has(key) ? store.Get(key, "") : null;
            Assert.True(
                all.Contains(found),
                $"{key} is {found ?? "gone"}, not one of {string.Join(", ", all.Select(value => value ?? "gone"))}"
            );
            all.Clear();
            all.Add(found);
            Checked++;
        }
    }

    private List<string?> Of(string key) => values.TryGetValue(key, out var all) ? all : values[key] = [null];
}
