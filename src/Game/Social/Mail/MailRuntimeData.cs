using System.Globalization;
using Engine;

namespace Game;

/// <summary>A mail as the server lists it.</summary>
public readonly record struct ListedMail(long Number, int Type, long Value, string Message, string End);

/// <summary>A mail in the player's mailbox.</summary>
public sealed class MailRuntimeData(ListedMail listed)
{
    public long MailNo => listed.Number;
    public long Value => listed.Value;

    /// <summary>Null for a code that this version of the game does not know.</summary>
    public MailItemEntry? Entry => MailItemDatabase.Ins.GetOrNull(listed.Type); // a product's name follows the language

    /// <summary>Null for a mail that never expires.</summary>
    public DateTimeOffset? Expiration { get; } = NormalizeExpiration(listed.End);

    /// <summary>Whether its claim is on its way.</summary>
    public bool IsLocked { get; set; }

    public bool IsExpired => Time.Wall >= Expiration;
    public bool IsReceivable => Entry != null && !IsLocked && !IsExpired;

    public string Description
    {
        get
        {
            var text = Entry is { UseServerMessage: false, MailMessage: { } term } ? term : listed.Message;
            text = text != "" && Texts.Has(text) ? Texts.Get(text) : text;
            var isSeveral = Entry?.AmountMode == Protocol.MailAmountMode.FixedMultiplied && Value > 1;
            return isSeveral && text != "" ? $"{text} x{Value}" : text;
        }
    }

    /// <summary>The server sends the seconds from now, or a date and time on the device's clock.</summary>
    private static DateTimeOffset? NormalizeExpiration(string text)
    {
        var culture = CultureInfo.InvariantCulture;
        if (long.TryParse(text, culture, out var seconds))
            return seconds > 0 ? Time.Wall.AddSeconds(Math.Min(seconds, int.MaxValue)) : null;
        return DateTimeOffset.TryParseExact(text, "yyyy-MM-dd HH:mm:ss", culture, DateTimeStyles.None, out var time)
            ? time
            : null;
    }
}
