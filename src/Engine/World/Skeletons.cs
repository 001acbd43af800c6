namespace Engine;

/// <summary>The figures of the game's content. An unknown name returns null and logs one warning.</summary>
public static class Skeletons
{
    public static SkeletonData? Get(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var cache = App.Current.Shared<Cache>();
        return cache.TryGetValue(name, out var known) ? known : cache[name] = Load(name);
    }

    private static SkeletonData? Load(string name)
    {
        var data = App.Current.Content.Read($"skeletons/{name}.skeleton", file => SkeletonFile.Read(name, file));
        if (data == null)
            Log.WarnOnce("Skeletons", $"there is no skeleton \"{name}\"");
        return data;
    }

    private sealed class Cache : Dictionary<string, SkeletonData?>;
}
