namespace Protocol;

/// <summary>What game and server agree on about the claims of mails.</summary>
public static class MailRules
{
    /// <summary>How many numbers of claimed mails a game keeps in its save, the last ones.</summary>
    public const int RingSize = 50;

    /// <summary>The most mails that one claim of all takes. The ring must have room for them.</summary>
    public const int MaxClaimed = 40;
}
