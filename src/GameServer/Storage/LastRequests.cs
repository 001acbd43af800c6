namespace GameServer;

/// <summary>
/// The number of each player's last request of a kind. A game raises it with every request, so that one which arrives
/// late, or once more, cannot undo or repeat anything.
/// </summary>
internal static class LastRequests
{
    /// <summary>False when a newer one has come already.</summary>
    public static bool TryAdd(Statements db, int user, string kind, int number) =>
        db.Do(
            $"""
            INSERT INTO last_requests VALUES ({user}, {kind}, {number})
            ON CONFLICT DO UPDATE SET number = excluded.number WHERE number <= excluded.number
            """
        ) > 0;

    /// <summary>0 when there was none.</summary>
    public static int Last(Statements db, int user, string kind) =>
        db.One<int>($"SELECT number FROM last_requests WHERE user = {user} AND kind = {kind}");
}
