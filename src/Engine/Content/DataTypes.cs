using System.Collections.Concurrent;

namespace Engine;

/// <summary>What data files need to know of classes, found out once.</summary>
internal sealed class DataTypes
{
    private readonly ConcurrentDictionary<Type, Members> members = new();
    private readonly ConcurrentDictionary<(Type, string), Type?> derived = new();

    public Members Members(Type type) => members.GetOrAdd(type, static t => new Members(t));

    /// <summary>The class of that name which is a kind of another one.</summary>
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
