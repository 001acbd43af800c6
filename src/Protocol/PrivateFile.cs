using System.Runtime.InteropServices;

namespace Protocol;

/// <summary>
/// Files that only their owner can read: with what they hold, others could play as this player. On Windows a user's own
/// folders are private by themselves.
/// </summary>
public static class PrivateFile
{
    public const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>The rights of the group and of all others.</summary>
    private const uint AllButOwner = 0b_000_111_111;

    /// <summary>Closes all files to others that this process makes from now on.</summary>
    public static void MakeAllPrivate()
    {
        if (!OperatingSystem.IsWindows())
            _ = umask(AllButOwner);
    }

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
        if (OperatingSystem.IsWindows() || !Directory.Exists(folder))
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

    [DllImport("libc")]
    private static extern uint umask(uint mask);
}
