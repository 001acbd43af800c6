namespace Game;

/// <summary>Words that a failing server or gateway writes in plain text, and what the player is told.</summary>
/// <param name="Term">None = nothing.</param>
internal sealed record PlainError(string Words, string? Term, string Addition = "", bool LeadsToForum = false)
{
    public const string Mark = "SERVER_ERROR";

    // The first that fits counts: some contain others.
    private static readonly PlainError[] known =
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
        new("", "MESSAGE_NETWORK_UNKNOWN_ERROR"),
    ];

    public static PlainError In(string body) =>
        Array.Find(known, error => body.Contains(error.Words, StringComparison.Ordinal))!;
}
