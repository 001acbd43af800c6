using System.Collections.Concurrent;
using System.Threading.Channels;
using Microsoft.AspNetCore.SignalR;
using Protocol;

namespace GameServer;

/// <summary>A connected player, and the channels that this connection hears: at most one of each type.</summary>
internal sealed class ChatListener(ChatLogin login, HubCallerContext connection, IClientProxy client)
{
    private const int MaxWaiting = 200;

    private readonly Channel<(string Method, object Value)> waiting = Channel.CreateBounded<(string, object)>(
        MaxWaiting
    );

    public ChatLogin Login => login;

    public ConcurrentDictionary<ChatChannelType, ChatChannel> Channels { get; } = [];

    /// <summary>Waits for nobody: a listener who has fallen far behind is disconnected.</summary>
    public void Send(string method, object value)
    {
        if (!waiting.Writer.TryWrite((method, value)))
            Disconnect();
    }

    public void Disconnect() => connection.Abort();

    /// <summary>Sends what is waiting, until the connection ends.</summary>
    public async Task Run()
    {
        var end = connection.ConnectionAborted;
        try
        {
            await foreach (var (method, value) in waiting.Reader.ReadAllAsync(end))
                await client.SendAsync(method, value, end);
        }
        catch (OperationCanceledException) { }
    }
}
