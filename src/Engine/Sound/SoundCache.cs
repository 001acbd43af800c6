/*
 * Turns a path under the sounds folder into a clip, created on the first request and shared by
 * later ones.
 */
namespace Engine;

/// <summary>Caches clips by path, including misses.</summary>
internal sealed class SoundCache
{
    private readonly Dictionary<string, SoundClip?> clips = [];

    public SoundClip? Get(string path)
    {
        if (clips.TryGetValue(path, out var known))
            return known;
        var file = Path.Combine(App.Current.Content.Folder, "sounds", path);
        if (File.Exists(file))
            return clips[path] = new SoundClip(path, file);
        Log.Warn("Sound", $"There is no sound '{path}'.");
        // Remembering the miss avoids another file check and warning.
        return clips[path] = null;
    }
}
