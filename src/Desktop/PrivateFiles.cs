using System.Runtime.InteropServices;
using Protocol;

namespace Desktop;

/// <summary>
/// Keeps the game's files from the other users of the computer, who could play as this player with what they hold.
/// </summary>
internal static class PrivateFiles
{
    /// <summary>The rights of the group and of all others, which no new file gets.</summary>
    private const uint AllButOwner = 0b_000_111_111;

    /// <param name="folder">Its files may be older than this rule.</param>
    public static void Begin(string folder)
    {
        if (OperatingSystem.IsWindows()) // where a user's own folders are private
            return;
        _ = umask(AllButOwner);
        if (Directory.Exists(folder))
            PrivateFile.Protect(folder);
    }

    [DllImport("libc")]
    private static extern uint umask(uint mask);
}
