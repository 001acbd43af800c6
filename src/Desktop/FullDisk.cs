using System.Data.Common;

namespace Desktop;

/// <summary>Tells a full disk, which the player can make room on, from a folder that takes no changes.</summary>
internal static class FullDisk
{
    /// <summary>Less than the game's own server needs to start.</summary>
    private const long LeastBytes = 1 << 20;

    /// <summary>Whether that is why a file in the folder could not be written.</summary>
    public static bool Caused(Exception failure, string folder) =>
        failure switch
        {
            // "No space left" and "quota exceeded" on Linux, macOS and Windows.
            IOException { HResult: 28 or 69 or 122 or unchecked((int)0x80070070) or unchecked((int)0x8007050F) } =>
                true,
            DbException => IsOn(folder), // SQLite mostly speaks of an I/O error
            _ => false,
        };

    private static bool IsOn(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace < LeastBytes;
        }
        catch (Exception unknown) when (unknown is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }
}
