namespace Protocol;

/// <summary>Files that only their owner can read. On Windows a user's own folders are private by themselves.</summary>
public static class PrivateFile
{
    public const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Makes an empty file, for a library that would make one which everybody can read.</summary>
    public static void Make(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        new FileStream(path, options).Dispose();
    }

    /// <summary>Closes existing files of a folder to others.</summary>
    public static void Protect(string folder, string pattern = "*")
    {
        if (OperatingSystem.IsWindows())
            return;
        foreach (var path in Directory.EnumerateFiles(folder, pattern))
        {
            try
            {
                File.SetUnixFileMode(path, OwnerOnly);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // It belongs to somebody else, or the disk knows no rights.
            }
        }
    }
}
