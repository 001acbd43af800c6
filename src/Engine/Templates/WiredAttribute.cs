namespace Engine;

/// <summary>
/// Filled by the template: with the part of its tree that has the member's name or the given path, "." for its own object,
/// or with the attribute of that name. What may be null is optional.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute(string? path = null) : Attribute
{
    public string? Path => path;
}

/// <summary>Marks a text that names something which the build can look up: a "term", a "sprite" …</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    public string Kind => kind;
}
