using System.Collections.Concurrent;

namespace ContentBuilder;

/// <summary>Remembers from what each file of the baked folder was made.</summary>
internal sealed class BuildManifest
{
    private readonly string folder;
    private readonly string file;
    private readonly ConcurrentDictionary<string, string> made = [];

    public BuildManifest(string folder)
    {
        this.folder = folder;
        file = Path.Combine(folder, ".made");
        if (!File.Exists(file))
            return;
        foreach (var line in File.ReadLines(file))
            if (line.Split('\t') is [var path, var fingerprint])
                made[path] = fingerprint;
    }

    public bool IsMade(string path, string fingerprint) =>
        made.TryGetValue(path, out var old) && old == fingerprint && File.Exists(Full(path));

    /// <summary>
    /// Takes files off the saved list before they are made again. A build that is stopped has replaced some of them, and
    /// they would count as made from the old sources.
    /// </summary>
    public void Forget(IEnumerable<string> paths)
    {
        foreach (var path in paths)
            made.TryRemove(path, out _);
        Save();
    }

    /// <summary>A file that fails leaves its older version in place, so that the last good game still runs.</summary>
    public void Make(string path, string fingerprint, Action<Stream> write, Mistakes mistakes)
    {
        var fresh = Full(path) + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(fresh)!);
        using (var stream = File.Create(fresh))
            write(stream);
        if (mistakes.Any)
        {
            File.Delete(fresh);
            return;
        }
        File.Move(fresh, Full(path), overwrite: true);
        made[path] = fingerprint;
    }

    /// <summary>Deletes everything else, also what a broken build left behind.</summary>
    public void KeepOnly(IEnumerable<string> paths)
    {
        var kept = paths.ToHashSet();
        foreach (var gone in made.Keys.Except(kept))
            made.TryRemove(gone, out _);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (path[0] != '.' && !kept.Contains(path))
                File.Delete(file);
        }
    }

    public void Save() =>
        File.WriteAllLines(file, made.OrderBy(m => m.Key, StringComparer.Ordinal).Select(m => $"{m.Key}\t{m.Value}"));

    private string Full(string path) => Path.Combine(folder, path);
}
