namespace Engine;

/// <summary>
/// Marks a member that the template sets: to the part with the member's name or the given path ("." is the own object),
/// or from the attribute of that name. Nullable members are optional.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute(string? path = null) : Attribute
{
    public string? Path => path;
}

/// <summary>
/// Marks a string that names content of a kind, such as "term" or "sprite", so that the build checks it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    public string Kind => kind;
}
