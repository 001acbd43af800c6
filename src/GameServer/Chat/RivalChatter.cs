using Microsoft.Extensions.Hosting;
using Protocol;

namespace GameServer;

/// <summary>
/// Lets rivals say a line now and then. Time is divided into turns, and who says what in a turn follows from its
/// number, so a channel that nobody listens to costs nothing and is filled in when somebody comes.
/// </summary>
internal sealed class RivalChatter(
    Database database,
    Calendar calendar,
    Rivals rivals,
    Leaderboards boards,
    ChatListeners listeners,
    ChatModeration moderation,
    ServerOptions options
) : BackgroundService
{
    private const int TurnSeconds = 10;

    /// <summary>About so many lines are filled in after a long silence.</summary>
    private const int CatchUpLines = 6;

    /// <summary>A guild with fewer rivals is that much quieter.</summary>
    private const int FullGuild = 20;

    private static readonly Topic Public = new(ReadTerms("RivalChat"), TurnsPerLine: 18);
    private static readonly Topic InGuild = new(ReadTerms("RivalGuildChat"), TurnsPerLine: 90);

    /// <summary>Publishes what the rivals have said since the channel's last line.</summary>
    public void CatchUp(ChatChannel channel)
    {
        if (rivals.All.Count == 0 || database.Read(db => DueLines(db, channel).ToList()) is not { Count: > 0 } due)
            return;
        var lines = database.Write(db =>
        {
            var last = ChatLines.LatestTime(db, channel, calendar.Epoch); // another thread may have added them
            return due.Where(line => line.Time > last)
                .Select(line => ChatLines.Add(db, channel, line.Packet, line.Time))
                .ToList();
        });
        foreach (var line in lines)
            listeners.Broadcast(channel, line);
    }

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(TimeSpan.FromSeconds(TurnSeconds), options.Time);
        var isFailing = false;
        while (await timer.WaitForNextTickAsync(stoppingToken))
        {
            try
            {
                foreach (var channel in listeners.OccupiedChannels)
                    CatchUp(channel);
                isFailing = false;
            }
            catch (Exception failure) // which would otherwise stop the server
            {
                if (!isFailing) // a full disk would fill the log every turn
                    options.Log(failure.ToString());
                isFailing = true;
            }
        }
    }

    private IEnumerable<(ChatPacket Packet, long Time)> DueLines(Statements db, ChatChannel channel)
    {
        var topic = channel.Type == ChatChannelType.Guild ? InGuild : Public;
        var now = calendar.Epoch / TurnSeconds;
        var last = Math.Max(
            ChatLines.LatestTime(db, channel, calendar.Epoch) / TurnSeconds,
            now - CatchUpLines * topic.TurnsPerLine
        );
        var channelSeed = 3 * channel.Number + (int)channel.Type;
        for (var turn = last + 1; turn <= now; turn++)
        {
            // Each stretch of turns has one line, and the next stretch the next term, so none is soon repeated.
            var (stretch, turnInStretch) = Math.DivRem(turn, topic.TurnsPerLine);
            if (turnInStretch != (int)(Rival.Chance((int)stretch, channelSeed) * topic.TurnsPerLine))
                continue;
            var speakers = Speakers(db, channel);
            var seat = (int)(Rival.Chance((int)stretch, ~channelSeed) * Math.Max(speakers.Count, FullGuild));
            if (speakers.ElementAtOrDefault(seat) is not { } speaker)
                continue;
            var term = topic.Terms[(stretch + 7 * channelSeed & int.MaxValue) % topic.Terms.Length];
            yield return (Packet(db, channel, speaker, term), turn * TurnSeconds);
        }
    }

    private IReadOnlyList<Rival> Speakers(Statements db, ChatChannel channel) =>
        channel.Type switch
        {
            ChatChannelType.Global => rivals.All,
            ChatChannelType.Region => [.. rivals.All.Where(rival => rival.Server == channel.Number)],
            _ =>
            [
                .. db.All($"SELECT user FROM guild_members WHERE guild = {channel.Number}", row => row.GetInt32(0))
                    .Select(rivals.Find)
                    .OfType<Rival>(),
            ],
        };

    private ChatPacket Packet(Statements db, ChatChannel channel, Rival speaker, string term)
    {
        var rival = speaker.ProfileOn(calendar.Days.Number);
        var rank = moderation.ShownRank(boards.StageRankOf(db, channel.Region, rival));
        return new(rival.Server, rival.User, rival.Nickname, term, rank, rival.Portrait, rival.Gender, rival.Frame);
    }

    private static string[] ReadTerms(string prefix) =>
        [
            .. GameTable
                .ReadCsv("chat-rivals.csv")
                .Select(row => row[0])
                .Where(term => term.StartsWith(prefix, StringComparison.Ordinal)),
        ];

    private sealed record Topic(string[] Terms, int TurnsPerLine);
}
