namespace Engine;

/// <summary>The clips that the running game has asked for, and those that do not exist.</summary>
internal sealed class SoundShelf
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
