using Microsoft.Extensions.Hosting;

namespace GameServer;

/// <summary>Renews the database's backup after every hour in which something has changed.</summary>
internal sealed class HourlyBackup(Database database, ServerOptions options) : BackgroundService
{
    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(TimeSpan.FromHours(1), options.Time);
        while (await timer.WaitForNextTickAsync(stoppingToken))
            database.RenewBackup();
    }
}
