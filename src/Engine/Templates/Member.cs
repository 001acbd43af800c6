using System.Reflection;

namespace Engine;

/// <summary>A field or property that a template can set.</summary>
internal sealed class Member
{
    private readonly Action<object, object?> set;
    private readonly Func<object, object?>? get;

    public Member(string name, Type type, Action<object, object?> set)
    {
        Name = name;
        Type = Nullable.GetUnderlyingType(type) ?? type;
        this.set = set;
        Item = Type.IsArray ? Type.GetElementType()! : Type;
        IsPart = TakesPart(Item);
    }

    public Member(
        MemberInfo info,
        Type type,
        Action<object, object?> set,
        Func<object, object?>? get,
        NullabilityInfo nullability
    )
        : this(Key(info.Name), type, set)
    {
        this.get = get;
        var wired = info.GetCustomAttribute<WiredAttribute>();
        IsWired = wired != null;
        IsOptional = nullability.WriteState == NullabilityState.Nullable;
        Names = info.GetCustomAttribute<NamesAttribute>()?.Kind;
        if (wired?.Path is not { } path)
            return;
        if (IsPart)
            Path = path;
        else
        {
            Name = path;
            IsClaimed = true;
        }
    }

    /// <summary>The name used in templates: without leading underscores and with a lower-case first letter.</summary>
    public string Name { get; }

    /// <summary>The underlying type where the value is nullable.</summary>
    public Type Type { get; }

    /// <summary>The type, or that of an array's items.</summary>
    public Type Item { get; }

    /// <summary>Whether it refers to an object, component or template of the tree rather than a value.</summary>
    public bool IsPart { get; }

    /// <summary>Whether it is a non-array collection of parts, which templates cannot fill.</summary>
    public bool IsPartList =>
        Type.IsGenericType
        && Type.IsAssignableTo(typeof(System.Collections.IEnumerable))
        && TakesPart(Type.GenericTypeArguments[0]);
    public bool IsWired { get; }
    public bool IsOptional { get; }
    public string? Path { get; }

    /// <summary>Whether it explicitly claims its attribute name, ahead of the object's box.</summary>
    public bool IsClaimed { get; }

    /// <summary>The kind of content that its string value names, for the build to check.</summary>
    public string? Names { get; }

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
