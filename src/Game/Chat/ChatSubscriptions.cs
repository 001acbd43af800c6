using Protocol;

namespace Game;

/// <summary>The channels that one connection has subscribed, with their latest lines.</summary>
internal sealed class ChatSubscriptions(IChatClient client)
{
    private readonly Dictionary<ChatChannelType, string> names = [];

    /// <summary>By channel name, since a line can arrive before the answer that says which type has that name.</summary>
    private readonly Dictionary<string, List<ChatLine>> lines = [];

    public IChatClient Client => client;

    /// <summary>Null while the type is not subscribed.</summary>
    public string? NameOf(ChatChannelType type) => names.GetValueOrDefault(type);

    public IReadOnlyList<ChatLine> LinesOf(ChatChannelType type) => NameOf(type) is { } name ? lines[name] : [];

    public async Task<bool> Subscribe(ChatChannelType type, CancellationToken ct)
    {
        if (await client.Subscribe(type, ChatSettings.HistoryCount, ct) is not { } history)
            return false;
        names[type] = history.Channel;
        lines.Remove(history.Channel, out var early);
        lines[history.Channel] = [.. history.Lines.UnionBy(early ?? [], line => line.Id).OrderBy(line => line.Id)];
        return true;
    }

    public Task Unsubscribe(ChatChannelType type, CancellationToken ct) =>
        Forget(type) ? client.Unsubscribe(type, ct) : Task.CompletedTask;

    public bool Forget(ChatChannelType type) => names.Remove(type, out var name) && lines.Remove(name);

    /// <summary>False for a line that the history has already brought.</summary>
    public bool Keep(ChatLine line)
    {
        if (!lines.TryGetValue(line.Channel, out var kept))
            lines[line.Channel] = kept = [];
        if (kept.Exists(known => known.Id == line.Id))
            return false;
        kept.Add(line);
        kept.RemoveRange(0, Math.Max(0, kept.Count - ChatSettings.HistoryCount));
        return true;
    }
}
