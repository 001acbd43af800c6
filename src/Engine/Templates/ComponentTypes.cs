using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The component classes that templates may name: the engine's as elements, any as scripts.</summary>
internal sealed class ComponentTypes
{
    private readonly ConcurrentDictionary<Type, Members> members = new();
    private readonly ConcurrentDictionary<(Type Type, string Text, string? Names), Value> values = new();
    private readonly Dictionary<string, Type> elements = Of(typeof(Component).Assembly)
        .Where(t => t.IsPublic)
        .ToDictionary(t => t.Name);
    private ILookup<string, Type>? scripts;
    private int assemblies;

    public ComponentTypes() => Box = elements.Values.FirstOrDefault(t => t.IsAssignableTo(typeof(IPlacing)));

    /// <summary>The type of the box component.</summary>
    public Type? Box { get; }

    public Members Members(Type type) => members.GetOrAdd(type, static t => new Members(t));

    /// <summary>The value of an attribute. Templates repeat most of theirs, so equal ones are read once.</summary>
    public Value Read(Member member, string text) =>
        values.GetOrAdd((member.Type, text, member.Names), static key => Value.Read(key.Type, key.Text, key.Names));

    public Type? Element(string name) => elements.GetValueOrDefault(name);

    /// <summary>Finds scripts by class name, or by a longer suffix of the full name where that is ambiguous.</summary>
    public IReadOnlyList<Type> Scripts(string name)
    {
        if (Find(name) is { Count: > 0 } known)
            return known;
        // Assemblies load lazily, so a missing class may be in a new one.
        var loaded = AppDomain.CurrentDomain.GetAssemblies().Length;
        if (loaded != assemblies)
        {
            scripts = GameAssemblies.Assemblies.SelectMany(Of).ToLookup(t => t.Name);
            assemblies = loaded;
        }
        return Find(name);
    }

    private List<Type> Find(string name) =>
        [
            .. (scripts?[name[(name.LastIndexOf('.') + 1)..]] ?? []).Where(t =>
                ("." + t.FullName!.Replace('+', '.')).EndsWith("." + name, StringComparison.Ordinal)
            ),
        ];

    private static IEnumerable<Type> Of(Assembly assembly) =>
        assembly
            .GetTypes()
            .Where(t =>
                t is { IsAbstract: false, IsGenericTypeDefinition: false } && t.IsAssignableTo(typeof(Component))
            );
}
