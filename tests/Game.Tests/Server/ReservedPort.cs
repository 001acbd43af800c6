using System.Net;
using System.Net.Sockets;

namespace Game.Tests.Server;

/// <summary>
/// A free port for a server that stops and starts again. The socket is bound but never listens: the server can, and no
/// other program gets the port meanwhile.
/// </summary>
internal sealed class ReservedPort : IDisposable
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public ReservedPort() => socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));

    public int Number => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();
}
