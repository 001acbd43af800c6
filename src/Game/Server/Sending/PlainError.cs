namespace Game;

/// <summary>A plain-text error from a server or gateway, and the message for the player.</summary>
/// <param name="Term">Null shows no message.</param>
/// <param name="Suffix">What follows the message; null for the answer itself.</param>
/// <param name="IsUnreadable">An answer came, but the game's keys don't open it.</param>
internal sealed record PlainError(
    string Marker,
    string? Term,
    string? Suffix = "",
    bool LeadsToForum = false,
    bool IsUnreadable = false
)
{
    public const string Mark = "SERVER_ERROR";

    // The first match wins, because some markers contain others.
    private static readonly PlainError[] Known =
    [
        new("Cannot resolve destination host", "MESSAGE_INTERNET_CONNECTION_ERROR"),
        new("Connect failed : Too many connections", "MESSAGE_SERVER_TOO_MANY_CONNECTION"),
        new("Can't connect to MySQL server", "MESSAGE_SERVER_DB_CONNECTION_FAIL", LeadsToForum: true),
        new("Connect failed", "MESSAGE_SERVER_CONNECTION_FAIL"),
        new("Could not resolve host", "MESSAGE_INTERNET_CONNECTION_ERROR"),
        new("504 Gateway Time-out", "MESSAGE_NETWORK_501_GATEWAY_TIMEOUT", LeadsToForum: true),
        new("couldn't connect to host", "MESSAGE_HOST_ERROR", LeadsToForum: true),
        new("SERVER_ERROR500", "MESSAGE_INTERNAL_SERVER_ERROR", "_1"),
        new(Mark, null),
        new("", "MESSAGE_NETWORK_UNKNOWN_ERROR", Suffix: null),
    ];

    public static PlainError In(string body) =>
        Array.Find(Known, error => body.Contains(error.Marker, StringComparison.Ordinal))!;
}
