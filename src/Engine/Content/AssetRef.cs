using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Names content that is loaded when it is needed, and given back after.</summary>
public sealed class AssetRef<T>(string id) : IParsable<AssetRef<T>>, IReference
    where T : class
{
    public string Id => id;
    public bool IsValid => id != "";

    Value IReference.Value => Value.Read(typeof(T), id);

    public static AssetRef<T> Parse(string text, IFormatProvider? provider) => new(text);

    public static bool TryParse(
        [NotNullWhen(true)] string? text,
        IFormatProvider? provider,
        [MaybeNullWhen(false)] out AssetRef<T> reference
    )
    {
        reference = text == null ? null : new(text);
        return text != null;
    }

    public override string ToString() => id;
}

/// <summary>Something that names content without holding it.</summary>
internal interface IReference
{
    Value Value { get; }
}
