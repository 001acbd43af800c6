using System.Text.Json;
using Protocol;

namespace GameServer;

/// <summary>The stored history of every channel.</summary>
internal static class ChatLines
{
    /// <summary>Stores a line, and drops the channel's oldest beyond the longest history.</summary>
    public static ChatLine Add(Statements db, ChatChannel channel, ChatPacket packet, long time)
    {
        var id = db.One<long>(
            $"""
            INSERT INTO chat_lines (channel, user, time, packet)
            VALUES ({channel.Name}, {packet.UserNum}, {time}, {JsonSerializer.Serialize(packet)}) RETURNING id
            """
        );
        db.Do(
            $"""
            DELETE FROM chat_lines WHERE id IN (
                SELECT id FROM chat_lines WHERE channel = {channel.Name}
                ORDER BY id DESC LIMIT -1 OFFSET {ChatRules.MaxHistory})
            """
        );
        return Line(id, channel, packet);
    }

    /// <summary>The oldest first.</summary>
    public static ChatLine[] Latest(Statements db, ChatChannel channel, int count, bool withRivals) =>
        [
            .. db.All(
                    $"""
                    SELECT id, packet FROM chat_lines
                    WHERE channel = {channel.Name} AND ({withRivals} OR user < {Rival.FirstUser}) AND json_valid(packet)
                    ORDER BY id DESC LIMIT {count}
                    """,
                    row => Line(row.GetInt64(0), channel, JsonSerializer.Deserialize<ChatPacket>(row.GetString(1))!)
                )
                .OrderBy(line => line.Id),
        ];

    /// <summary>0 for an empty channel. A later time than now comes from a clock that was ahead.</summary>
    public static long LatestTime(Statements db, ChatChannel channel, long now) =>
        db.One<long>(
            $"SELECT time FROM chat_lines WHERE channel = {channel.Name} AND time <= {now} ORDER BY id DESC LIMIT 1"
        );

    private static ChatLine Line(long id, ChatChannel channel, ChatPacket packet) =>
        new(id, channel.Name, packet, IsTerm: packet.UserNum >= Rival.FirstUser);
}
