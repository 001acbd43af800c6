using System.Collections.Concurrent;

namespace Engine;

/// <summary>Caches reflection results for the classes of data assets.</summary>
internal sealed class DataTypes
{
    private readonly ConcurrentDictionary<Type, Members> members = new();
    private readonly ConcurrentDictionary<(Type, string), Type?> derived = new();

    public Members Members(Type type) => members.GetOrAdd(type, static t => new Members(t));

    /// <summary>The subclass of <paramref name="type"/> with this name, or null.</summary>
    public Type? Derived(Type type, string name) =>
        derived.GetOrAdd(
            (type, name),
            static k =>
                Array.Find(
                    k.Item1.Assembly.GetTypes(),
                    t => t.Name == k.Item2 && t.IsAssignableTo(k.Item1) && !t.IsAbstract
                )
        );
}
