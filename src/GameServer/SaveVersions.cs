namespace GameServer;

/// <summary>
/// The numbers that tell whose progress is newer. A device numbers each save that it tries, also those that never arrive.
/// So whoever goes on from the server's progress leaves a gap that is wider than a device can fill: all that the device
/// before has left is then older.
/// </summary>
internal static class SaveVersions
{
    public const int Gap = 10_000;

    /// <summary>The number from which a device counts on that loads the server's progress.</summary>
    public static int AfterLoading(int server) => server > 0 ? Math.Min(server, int.MaxValue - Gap) + Gap : server;

    /// <param name="device">The last save that the device has tried; -1 for none.</param>
    /// <param name="atTakeover">
    /// The server's number when another game took over from this device, or <see cref="GameStarts.NoVersion"/>. Whoever has
    /// only looked in there has not raised it.
    /// </param>
    public static bool IsServerNewer(int server, int device, int atTakeover) => Math.Min(device, atTakeover) < server;

    /// <summary>
    /// Whether saves of the device were lost before the other game took over. One that had loaded the server's progress, and
    /// had not saved since, is ahead by exactly the gap.
    /// </summary>
    public static bool HasLostSaves(int device, int atTakeover) => device - atTakeover is > 0 and not Gap;
}
