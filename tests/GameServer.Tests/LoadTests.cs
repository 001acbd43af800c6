using System.Net.Sockets;
using System.Text;
using Protocol;
using Xunit;

namespace GameServer.Tests;

/// <summary>Who waits for whom when a server has much to do.</summary>
public sealed class LoadTests
{
    /// <summary>Takes half a minute, in which it does nothing.</summary>
    [Fact]
    public async Task A_request_whose_last_byte_never_comes_is_given_up()
    {
        const int Length = 500_000;
        var ct = TestContext.Current.CancellationToken;
        using var server = new TestServer();
        using var client = new TcpClient();
        await client.ConnectAsync(server.Url.Host, server.Url.Port, ct);
        var head =
            $"POST {Wire.ActionPath} HTTP/1.1\r\nHost: game\r\nContent-Length: {Length}\r\n"
            + "Content-Type: application/x-www-form-urlencoded\r\n\r\n";
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head + new string('a', Length - 1)), ct);

        await client.GetStream().ReadAsync(new byte[1], ct).AsTask().WaitAsync(TimeSpan.FromMinutes(10), ct);
    }
}
