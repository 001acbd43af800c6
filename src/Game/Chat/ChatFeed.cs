using Engine;
using Protocol;

namespace Game;

/// <summary>The filtered messages of the channel on show, the oldest first.</summary>
public sealed class ChatFeed
{
    private readonly List<ChatPacket> messages = [];

    public IReadOnlyList<ChatPacket> Messages => messages;
    public Signal Changed { get; } = new();

    public void Add(ChatLine line)
    {
        Append(line);
        Changed.Raise();
    }

    public void Replace(IEnumerable<ChatLine> lines)
    {
        messages.Clear();
        foreach (var line in lines)
            Append(line);
        Changed.Raise();
    }

    private void Append(ChatLine line)
    {
        var packet = line.Packet;
        var text =
            !line.IsTerm ? packet.Message
            : Texts.Has(packet.Message) ? Texts.Get(packet.Message)
            : "";
        text = ChatRules.NormalizeMessage(Filter(text), ChatSettings.MaxMessageLength);
        if (text == "" || BlockList.Ins.IsBlockedUser(packet.UserNum))
            return;
        var nickname = string.IsNullOrEmpty(packet.NickName) ? $"{packet.UserNum}" : Filter(packet.NickName);
        messages.Add(packet with { NickName = nickname, Message = text });
        messages.RemoveRange(0, Math.Max(0, messages.Count - ChatSettings.HistoryCount));
    }

    private static string Filter(string? text) => WordFilter.ReplaceBadWords(text ?? "");
}
