namespace Protocol;

public enum ChatChannelType
{
    /// <summary>All servers of a region.</summary>
    Global,

    /// <summary>The player's own server.</summary>
    Region,
    Guild,
}

/// <summary>A chat message with its sender. The server fills in who that is, whether an operator, and the rank.</summary>
/// <param name="RankingOrder">The sender's stage rank; below 1 when unranked.</param>
public sealed record ChatPacket(
    int ServerNum,
    int UserNum,
    string NickName,
    string Message,
    int RankingOrder = -1,
    int ProfileCharKey = 0,
    int Gender = -1,
    int ProfileFrameKey = 0,
    bool IsOperator = false
);

/// <summary>A published message.</summary>
/// <param name="Id">Grows with every line of the server.</param>
/// <param name="IsTerm">The message is a term, to be shown in the reader's language. Only rivals send these.</param>
public sealed record ChatLine(long Id, string Channel, ChatPacket Packet, bool IsTerm = false);

/// <summary>The answer to a subscription: the channel's name and its latest lines, the oldest first.</summary>
public sealed record ChatHistory(string Channel, ChatLine[] Lines);

public enum PublishResult
{
    Refused,
    Published,
    TooSoon,
    Banned,
}

/// <summary>What game and server agree on about the chat.</summary>
public static class ChatRules
{
    public const string HubPath = "/game_tarnwickello/chat";

    /// <summary>Carries a sealed request for <see cref="LoginAction"/>, so the login key never travels openly.</summary>
    public const string LoginHeader = "X-Chat-Login";
    public const string LoginAction = "chat_connect";

    // Methods of the hub.
    public const string Subscribe = nameof(Subscribe);
    public const string Unsubscribe = nameof(Unsubscribe);
    public const string Publish = nameof(Publish);

    // Methods of the client.
    public const string Received = nameof(Received);
    public const string Unsubscribed = nameof(Unsubscribed);

    public const int MaxHistory = 100;
    public const string OperatorMark = "[GM]";

    /// <param name="scope">One bit for each channel type; 0 covers all.</param>
    public static bool BanCovers(int scope, ChatChannelType type) => scope == 0 || (scope >> (int)type & 1) != 0;

    /// <summary>One trimmed line of at most that many UTF-16 units, never cut within a surrogate pair.</summary>
    public static string NormalizeMessage(string? text, int maxLength)
    {
        var line = string.Concat((text ?? "").Select(c => char.IsControl(c) ? ' ' : c)).Trim();
        var length = Math.Clamp(maxLength, 0, line.Length);
        return line[..(length > 0 && char.IsHighSurrogate(line[length - 1]) ? length - 1 : length)];
    }
}
