namespace Engine;

/// <summary>Plain objects filled from the files in <c>content/data</c>.</summary>
public static class Assets
{
    /// <summary>The one of exactly that class or, with a name, one of several.</summary>
    public static T Get<T>(string? name = null)
        where T : class =>
        (T?)Shelf.Find(typeof(T), name)
        ?? throw new InvalidOperationException(
            $"There is no data asset {typeof(T).Name}{(name == null ? "" : $" \"{name}\"")}."
        );

    /// <summary>The rows of the table <c>T.csv</c> or, with a name, <c>T/name.csv</c>.</summary>
    public static IReadOnlyList<T> Table<T>(string? name = null) => Shelf.Table<T>(name);

    /// <summary>Forgets the assets that nobody holds, and frees their memory.</summary>
    public static void ReleaseUnused() => Shelf.ReleaseUnused();

    internal static object? Find(Type type, string? name) => Shelf.Find(type, name);

    internal static void Forget(object asset) => Shelf.Forget(asset);

    private static AssetShelf Shelf => App.Current.Shared<AssetShelf>();
}
