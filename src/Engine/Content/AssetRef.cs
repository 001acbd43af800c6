using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A reference to content that is loaded on demand and released afterwards.</summary>
public sealed class AssetRef<T>(string id) : IParsable<AssetRef<T>>, IAssetReference
    where T : class
{
    public string Id => id;
    public bool IsValid => id != "";

    Value IAssetReference.Value => Value.Read(typeof(T), id);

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

/// <summary>Names content without loading it.</summary>
internal interface IAssetReference
{
    Value Value { get; }
}
