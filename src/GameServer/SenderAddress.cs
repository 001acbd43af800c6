using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.HttpOverrides;

namespace GameServer;

/// <summary>Makes the remote address of every request the one that its sender is counted by.</summary>
internal static class SenderAddress
{
    private const int NetworkBytes = 7;

    /// <param name="proxies">Only these are believed when they say whose request they forward.</param>
    public static void UseSenderAddress(this IApplicationBuilder web, IReadOnlyList<IPAddress> proxies)
    {
        if (proxies.Count > 0)
        {
            var forwarded = new ForwardedHeadersOptions
            {
                ForwardedHeaders = ForwardedHeaders.XForwardedFor,
                ForwardLimit = null, // one proxy may stand behind another
            };
            forwarded.KnownIPNetworks.Clear();
            forwarded.KnownProxies.Clear();
            foreach (var proxy in proxies)
                forwarded.KnownProxies.Add(proxy);
            web.UseForwardedHeaders(forwarded);
        }
        web.Use(
            (http, next) =>
            {
                http.Connection.RemoteIpAddress = NetworkOf(http.Connection.RemoteIpAddress);
                return next(http);
            }
        );
    }

    /// <summary>A home line can have 256 IPv6 networks of its own, a whole /56, which counts as one address.</summary>
    public static IPAddress? NetworkOf(IPAddress? address)
    {
        if (address is not { AddressFamily: AddressFamily.InterNetworkV6 })
            return address;
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(NetworkBytes).Clear();
        return new IPAddress(bytes);
    }
}
