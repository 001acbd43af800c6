using Xunit;

namespace Libraries.Tests.Settings;

/// <summary>Plays with a store, remembers what it did, and after a restart finds every value that should be there.</summary>
sealed class Witness(Random chance)
{
    // of each key: the value that was last known to be safe, and all that were set since (none = deleted)
    readonly Dictionary<string, List<string?>> values = [];

    public Random Chance { get; set; } = chance;

    public int Checked { get; private set; }

    public void Act(SettingsStore store)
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

    public void IsSafe()
    {
        foreach (var all in values.Values)
            all.RemoveRange(0, all.Count - 1);
    }

    /// <summary>Every key has its safe value or a newer one; that is where it goes on from.</summary>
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

    List<string?> Of(string key) => values.TryGetValue(key, out var all) ? all : values[key] = [null];
}
