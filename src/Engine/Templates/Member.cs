using System.Reflection;

namespace Engine;

/// <summary>Something of a component that a template fills.</summary>
internal sealed class Member
{
    private readonly Action<object, object?> set;
    private readonly Func<object, object?>? get;

    public Member(string name, Type type, Action<object, object?> set)
    {
        (Name, Type, this.set) = (name, type, set);
        Item = type.IsArray ? type.GetElementType()! : type;
        IsPart = TakesPart(Item);
    }

    public Member(MemberInfo info, Type type, Action<object, object?> set, Func<object, object?>? get, bool optional)
        : this(Key(info.Name), type, set)
    {
        this.get = get;
        var wired = info.GetCustomAttribute<WiredAttribute>();
        IsWired = wired != null;
        IsOptional = optional;
        if (wired?.Path is not { } path)
            return;
        if (IsPart)
            Path = path;
        else
            (Name, IsClaimed) = (path, true);
    }

    /// <summary>As attributes and objects are called: leading underscores and the first letter's case do not count.</summary>
    public string Name { get; }
    public Type Type { get; }

    /// <summary>The type, or that of an array's items.</summary>
    public Type Item { get; }

    /// <summary>Takes objects, components or templates of the tree, not a value.</summary>
    public bool IsPart { get; }

    /// <summary>Wants parts in a collection that is no array: templates do not fill those.</summary>
    public bool IsPartList =>
        Type.IsGenericType
        && Type.IsAssignableTo(typeof(System.Collections.IEnumerable))
        && TakesPart(Type.GenericTypeArguments[0]);
    public bool IsWired { get; }
    public bool IsOptional { get; }
    public string? Path { get; }

    /// <summary>Asks for its attribute by name, before the object's box does.</summary>
    public bool IsClaimed { get; }

    /// <summary>What its text names, if the build can look it up.</summary>
    public string? Names { get; init; }

    public void Set(object on, object? value) => set(on, value);

    public object? Get(object of) => get?.Invoke(of);

    public static string Key(string name)
    {
        name = name.TrimStart('_');
        return name.Length == 0 || char.IsLower(name[0]) ? name : char.ToLowerInvariant(name[0]) + name[1..];
    }

    private static bool TakesPart(Type type) =>
        type == typeof(SceneObject)
        || type == typeof(Template)
        || type.IsAssignableTo(typeof(Component))
        || type.IsInterface;
}
