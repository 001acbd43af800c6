/*
 * Carries the chat over a SignalR connection. Connect builds the hub connection, hooks up its
 * events and starts it; Subscribe, Unsubscribe and Publish then invoke hub methods on it. These
 * calls run through Call, which moves them off the main thread and turns exceptions into default
 * values, while incoming events are posted back through App. Dispose completes a task on which
 * each connection's closing waits.
 */
using Engine;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Protocol;

namespace Game;

/// <summary>Connects to the hub of the game's server. All network work happens off the main thread.</summary>
internal sealed class SignalRChatClient : IChatClient
{
    private readonly App app = App.Current;
    /// <summary>
    /// The asynchronous option keeps the closing of connections from running inside Dispose, on its
    /// caller's thread.
    /// </summary>
    private readonly TaskCompletionSource disposed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    /// <summary>
    /// Volatile because Connect sets it off the main thread while CanChat may be read from another.
    /// It stays null until a start has succeeded.
    /// </summary>
    private volatile HubConnection? hub;

    public bool CanChat => hub?.State == HubConnectionState.Connected;
    public Signal<ChatLine> Received { get; } = new();
    public Signal<ChatChannelType> Unsubscribed { get; } = new();

    /// <summary>
    /// A failed attempt does not fault the task, because Call swallows the exception; CanChat tells
    /// whether the connection stands.
    /// </summary>
    public Task Connect(CancellationToken ct)
    {
        // The address, the version and the login are gathered here, on the caller's thread,
        // because the delegate below runs elsewhere.
        var (server, version) = (ServerAddress.Ins, app.Device.Version);
        var login = QVServerAction.Ins.MakeSendingJsonClass(ChatRules.LoginAction, "chat");
        return Call(
            async end =>
            {
                var endpoint = await server.Endpoint.WaitAsync(end);
                var connection = Build(endpoint.Url, new Envelope(endpoint.Keys).SealRequest(login, version));
                // Both handlers are registered before the start, so that no early message finds
                // them missing.
                connection.On<ChatLine>(ChatRules.Received, line => app.Post(() => Received.Raise(line)));
                connection.On<ChatChannelType>(
                    ChatRules.Unsubscribed,
                    type => app.Post(() => Unsubscribed.Raise(type))
                );
                // Begun before the start, so that a Dispose during a slow start, or after a failed
                // one, still closes this connection. It is not awaited, as it ends only after
                // Dispose.
                _ = CloseWhenDisposed(connection);
                await connection.StartAsync(end);
                return hub = connection;
            },
            ct
        );
    }

    /// <summary>
    /// Without a connection hub is null, and the exception this raises inside the delegate becomes
    /// a null history in Call. The same path serves the two methods below.
    /// </summary>
    public Task<ChatHistory?> Subscribe(ChatChannelType type, int historyCount, CancellationToken ct) =>
        Call(end => hub!.InvokeAsync<ChatHistory?>(ChatRules.Subscribe, type, historyCount, end), ct);

    public Task Unsubscribe(ChatChannelType type, CancellationToken ct) =>
        Call(end => hub!.InvokeAsync<object>(ChatRules.Unsubscribe, type, end), ct);

    public Task<PublishResult> Publish(ChatChannelType type, ChatPacket packet, CancellationToken ct) =>
        Call(end => hub!.InvokeAsync<PublishResult>(ChatRules.Publish, type, packet, end), ct);

    public void Dispose()
    {
        Received.Clear();
        Unsubscribed.Clear();
        // TrySetResult lets Dispose be called twice, where SetResult would throw.
        disposed.TrySetResult();
    }

    public static HubConnection Build(Uri server, string sealedLogin) =>
        new HubConnectionBuilder()
            .WithUrl(
                new Uri(server, ChatRules.HubPath),
                HttpTransportType.WebSockets,
                options =>
                {
                    // SignalR can skip the negotiation only when WebSockets is the sole transport,
                    // as set above; allowing another transport means removing this.
                    options.SkipNegotiation = true;
                    options.Headers[ChatRules.LoginHeader] = sealedLogin;
                    // Without this the socket would use the system's default proxy; null makes it
                    // connect directly.
                    options.WebSocketConfiguration = socket => socket.Proxy = null;
                }
            )
            .Build();

    private async Task CloseWhenDisposed(HubConnection connection)
    {
        await disposed.Task;
        await connection.DisposeAsync();
    }

    /// <summary>Any failure gives the default value, which means a refusal.</summary>
    private Task<T?> Call<T>(Func<CancellationToken, Task<T>> call, CancellationToken ct) =>
        app.Outside(
            async end =>
            {
                try
                {
                    return await call(end);
                }
                catch (Exception) // also when there is no server
                {
                    return default(T?);
                }
            },
            ct
        );
}
