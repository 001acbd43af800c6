using Engine;

namespace Game;

/// <summary>A mail as the server lists it.</summary>
public readonly record struct ListedMail(long Number, int Type, long Value, string Message, string End);

/// <summary>A reward that came with a mail.</summary>
public readonly record struct MailReceipt(long Number, int Type, long Value);

public sealed partial class DB_PlayerGameData
{
    /// <summary>How many mails the last list had.</summary>
    public int mailCount { get; set; }

    /// <summary>Raised for every listed mail.</summary>
    public Signal<ListedMail> mailAction { get; } = new();

    /// <summary>Raised for every reward received.</summary>
    public Signal<MailReceipt> receiptAction { get; } = new();
}
