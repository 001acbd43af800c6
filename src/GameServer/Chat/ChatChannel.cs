using Protocol;

namespace GameServer;

/// <summary>A channel. It follows from the player's account, so nobody can ask for another guild's.</summary>
/// <param name="Number">The server's or the guild's number, or that of the global channel.</param>
internal sealed record ChatChannel(ChatChannelType Type, int Region, int Number)
{
    /// <summary>A guild's has no region, since its members may be of several.</summary>
    public string Name { get; } =
        Type switch
        {
            ChatChannelType.Guild => $"GUILD - {Number}",
            ChatChannelType.Region => $"{Regions.NameOf(Region)} - {Number}",
            _ => Regions.NameOf(Region) + (Number > 1 ? $" - GLOBAL - {Number}" : ""),
        };

    /// <summary>Null when the player has no channel of that type.</summary>
    public static ChatChannel? Of(Account player, ChatChannelType type, Config config) =>
        type switch
        {
            ChatChannelType.Global => new(type, player.Region, config.Int("i_chat_global_num", 1)),
            ChatChannelType.Region => new(type, player.Region, player.Server),
            ChatChannelType.Guild when player.Guild > 0 => new(type, player.Region, player.Guild),
            _ => null,
        };

    /// <summary>False once the player has left this guild.</summary>
    public bool Admits(Account player) => Type != ChatChannelType.Guild || player.Guild == Number;
}
