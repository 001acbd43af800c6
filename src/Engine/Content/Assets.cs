namespace Engine;

/// <summary>Plain objects filled from the files in <c>content/data</c>.</summary>
public static class Assets
{
    /// <summary>The asset of exactly this class; a name selects one of several.</summary>
    public static T Get<T>(string? name = null)
        where T : class =>
        (T?)Cache.Find(typeof(T), name)
        ?? throw new InvalidOperationException(
            $"There is no data asset {typeof(T).Name}{(name == null ? "" : $" \"{name}\"")}."
        );

    /// <summary>The rows of the table <c>T.csv</c> or, with a name, <c>T/name.csv</c>.</summary>
    public static IReadOnlyList<T> Table<T>(string? name = null) => Cache.Table<T>(name);

    internal static object? Find(Type type, string? name) => Cache.Find(type, name);

    internal static void Evict(object asset) => Cache.Evict(asset);

    private static AssetCache Cache => App.Current.Shared<AssetCache>();
}
