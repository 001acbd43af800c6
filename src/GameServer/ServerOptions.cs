namespace GameServer;

/// <summary>What a server needs to know to start.</summary>
public sealed record ServerOptions(string DataFolder)
{
    /// <summary>0 = any free one.</summary>
    public int Port { get; init; }

    /// <summary>For each player, and for each address without a login. A game asks a few times a minute, and faster when the player hurries through screens.</summary>
    public int RequestsPerSecond { get; init; } = 20;

    /// <summary>For each network address.</summary>
    public int NewAccountsPerHour { get; init; } = 30;

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Hears of failures, on any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
