/*
 * Keeps two lists: the lines as received, and the messages made from them for display. Append
 * fills both and drops from the second what is blocked or empty after filtering. Because the
 * received lines remain, Renew can build the messages again under changed rules.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>The filtered messages of the channel on show, the oldest first.</summary>
public sealed class ChatFeed
{
    private readonly List<ChatLine> lines = [];
    private readonly List<ChatPacket> messages = [];

    public IReadOnlyList<ChatPacket> Messages => messages;
    public Signal Changed { get; } = new();

    public void Add(ChatLine line)
    {
        Append(line);
        Changed.Raise();
    }

    /// <summary>
    /// Takes the place of all earlier lines and raises Changed once. The lists are emptied before
    /// received is read, so it must not be the lines list itself; Renew passes a copy.
    /// </summary>
    public void Replace(IEnumerable<ChatLine> received)
    {
        lines.Clear();
        messages.Clear();
        foreach (var line in received)
            Append(line);
        Changed.Raise();
    }

    /// <summary>Filters the same lines again, for another language or other blocked players.</summary>
    public void Renew() => Replace([.. lines]);

    private void Append(ChatLine line)
    {
        // Kept before any filtering, so a blocked player's lines can return through Renew after
        // unblocking.
        Keep(lines, line);
        var packet = line.Packet;
        // A term's message is a key into the texts; an unknown key becomes empty and is dropped
        // below.
        var text =
            !line.IsTerm ? packet.Message
            : Texts.Has(packet.Message) ? Texts.Get(packet.Message)
            : "";
        text = ChatRules.NormalizeMessage(Filter(text), ChatSettings.MaxMessageLength);
        if (text == "" || BlockList.Ins.IsBlockedUser(packet.UserNum))
            return;
        // A sender without a nickname appears under the user number.
        var nickname = string.IsNullOrEmpty(packet.NickName) ? $"{packet.UserNum}" : Filter(packet.NickName);
        Keep(messages, packet with { NickName = nickname, Message = text });
    }

    private static void Keep<T>(List<T> list, T item)
    {
        list.Add(item);
        // Drops the oldest entries beyond the limit: at 51 entries and a limit of 50, one goes
        // from the front. Below the limit Max gives 0 and nothing is removed.
        list.RemoveRange(0, Math.Max(0, list.Count - ChatSettings.HistoryCount));
    }

    private static string Filter(string? text) => WordFilter.ReplaceBadWords(text ?? "");
}
