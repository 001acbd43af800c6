namespace Engine;

/// <summary>Caches clips by path, including misses.</summary>
internal sealed class SoundCache
{
    private const string Root = "Sound/";

    private readonly Dictionary<string, SoundClip?> clips = [];

    public SoundClip? Get(string path)
    {
        if (clips.TryGetValue(path, out var known))
            return known;
        var name = path.StartsWith(Root, StringComparison.Ordinal) ? path[Root.Length..] : path;
        if (name != path)
            return clips[path] = Get(name);
        var file = Path.Combine(App.Current.Content.Folder, "sounds", name);
        if (File.Exists(file))
            return clips[name] = new SoundClip(name, file);
        Log.Warn("Sound", $"There is no sound '{name}'.");
        return clips[name] = null;
    }
}
