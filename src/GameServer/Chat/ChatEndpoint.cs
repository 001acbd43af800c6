/*
 * Registers the chat services and gives the hub's path its own branch of the request pipeline,
 * open to WebSockets alone. AddChat belongs to service registration and UseChat to building the
 * pipeline, which resolves what AddChat has added. In that branch RequireLogin runs before
 * routing: it opens the sealed login from a request header and leaves a ChatLogin in the
 * HttpContext's items, where ChatHub finds it for as long as the connection lasts.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.Extensions.DependencyInjection;
using Protocol;

namespace GameServer;

/// <summary>Adds the chat hub to the server, behind a check of the login.</summary>
internal static class ChatEndpoint
{
    private const int MaxMessageBytes = 8 << 10;

    public static IServiceCollection AddChat(this IServiceCollection services)
    {
        services.AddRouting().AddSignalR(hub => hub.MaximumReceiveMessageSize = MaxMessageBytes);
        // The factory hands the host the same RivalChatter that the hub receives; registering the
        // hosted service by type would create a second instance.
        return services
            .AddSingleton<ChatListeners>()
            .AddSingleton<ChatModeration>()
            .AddSingleton<RivalChatter>()
            .AddHostedService(provider => provider.GetRequiredService<RivalChatter>());
    }

    public static void UseChat(this IApplicationBuilder web) =>
        web.MapWhen(
            http => http.Request.Path == ChatRules.HubPath,
            chat =>
                chat.Use(RequireLogin)
                    .UseRouting()
                    .UseEndpoints(routes =>
                        routes.MapHub<ChatHub>(ChatRules.HubPath, hub => hub.Transports = HttpTransportType.WebSockets)
                    )
        );

    private static Task RequireLogin(HttpContext http, RequestDelegate next)
    {
        try
        {
            http.Items[typeof(ChatLogin)] = ReadLogin(http);
        }
        catch (Exception refusal) when (refusal is BadEnvelopeException or RefusedException or TooManyRequestsException)
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return Task.CompletedTask;
        }
        return next(http);
    }

    private static ChatLogin ReadLogin(HttpContext http)
    {
        var services = http.RequestServices;
        var (limits, address) = (services.GetRequiredService<RateLimits>(), $"{http.Connection.RemoteIpAddress}");
        var sealedText = $"{http.Request.Headers[ChatRules.LoginHeader]}";
        // Counted by address before the envelope is opened, so a header that turns out to be
        // unreadable has been counted too.
        limits.CountArrival(address, sealedText.Length);
        if (sealedText.Length > MaxMessageBytes) // the other requests of this length take turns
            throw RefusedException.WrongData();
        var fields = services.GetRequiredService<Envelope>().OpenRequest(sealedText);
        var request = new Request(fields, address);
        var login = new ChatLogin(request.Int("userNo"), request.Text("lk"));
        if (
            login.Player(services.GetRequiredService<Logins>()) is not { } player
            || request.Text("action") != ChatRules.LoginAction
        )
            throw RefusedException.NotLoggedIn();
        // The count by player has to wait until the login has told who is asking.
        limits.CountRequest(player);
        return login;
    }
}
