namespace ContentBuilder;

/// <summary>
/// Baked files by the fingerprint of their inputs, shared by all working copies of a machine. A cache that cannot be
/// read or written only costs time.
/// </summary>
public sealed class BakeCache(string folder)
{
    private const long MaxBytes = 1L << 30;

    /// <summary>Writes the cached file, if there is one.</summary>
    public bool TryRead(string fingerprint, Stream target)
    {
        byte[]? bytes = null;
        Attempt(() =>
        {
            var path = Path.Combine(folder, fingerprint);
            bytes = File.ReadAllBytes(path);
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
        });
        target.Write(bytes);
        return bytes != null;
    }

    /// <summary>The file gets its name last, so that another build never reads half of it.</summary>
    public void Add(string fingerprint, string file) =>
        Attempt(() =>
        {
            Directory.CreateDirectory(folder);
            var partial = Path.Combine(folder, Path.GetRandomFileName());
            File.Copy(file, partial);
            File.Move(partial, Path.Combine(folder, fingerprint), overwrite: true);
        });

    /// <summary>Deletes the least recently used files beyond the size limit.</summary>
    public void Trim() =>
        Attempt(() =>
        {
            var bytes = 0L;
            foreach (var file in new DirectoryInfo(folder).GetFiles().OrderByDescending(f => f.LastWriteTimeUtc))
            {
                bytes += file.Length;
                if (bytes > MaxBytes)
                    file.Delete();
            }
        });

    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }
}
