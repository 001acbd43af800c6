using System.Net;

namespace GameServer;

/// <summary>What a server needs to know to start.</summary>
public sealed record ServerOptions(string DataFolder)
{
    /// <summary>The address to listen on. Only this machine reaches the default one.</summary>
    public IPAddress Host { get; init; } = IPAddress.Loopback;

    /// <summary>The port to listen on; 0 picks a free one.</summary>
    public int Port { get; init; }

    /// <summary>The proxies that are believed whose requests they forward.</summary>
    public IReadOnlyList<IPAddress> Proxies { get; init; } = [];

    /// <summary>The limit for each player. An address may send as much as five of them.</summary>
    public int RequestsPerSecond { get; init; } = 20;

    /// <summary>The limit for each network address.</summary>
    public int NewAccountsPerHour { get; init; } = 30;

    /// <summary>How long the requests that run at the server's end may still take.</summary>
    public TimeSpan StopTimeout { get; init; } = TimeSpan.FromSeconds(2);

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Receives failure messages, on any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
