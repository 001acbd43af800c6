/*
 * Answers what the chat allows from the server's settings, the player's own switch and guild
 * membership. Values are worked out at each read, so a changed setting counts from the next call.
 * Showing and entering a channel both rest on TabSetting, and ResolveEnterableChannel finds a
 * substitute for a closed channel. The player's switch is the only thing written here.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>What the server's settings and the player's choice allow in the chat.</summary>
public static class ChatSettings
{
    public static bool IsChatAvailableByServer => Settings.i_chat_available == 1;

    /// <summary>Stored for each account on this device.</summary>
    public static bool IsChatEnabledByUser
    {
        // With nothing stored the default of 1 leaves the chat on until the player switches it
        // off.
        get => SaveFile.Values.Get(EnabledKey, 1) == 1;
        set => SaveFile.Values.Set(EnabledKey, value ? 1 : 0);
    }

    public static bool CanUseChat => IsChatAvailableByServer && IsChatEnabledByUser;
    public static bool IsInGuild => DB_PlayerGameData.Ins.guildNo.Value > 0;
    /// <summary>
    /// A setting of 0 or less still keeps one line, and a large one stops at MaxHistory.
    /// </summary>
    public static int HistoryCount => Math.Clamp(Settings.i_chat_line_limit, 1, ChatRules.MaxHistory);
    public static int MaxMessageLength => Settings.i_chat_message_length_limit;
    public static string Notice => Settings.s_chat_notice is { Length: > 0 } text ? text : Texts.Get("ChatNoticeMsg");

    public static ChatChannelType StartChannel =>
        ResolveEnterableChannel(
            Settings.i_chat_all_chanel_start != 0 ? ChatChannelType.Region : ChatChannelType.Global
        );

    private static QVGameSetting Settings => QVGameSetting.Ins;
    /// <summary>
    /// Built at each access, so after a change of account the switch of the new one is read.
    /// </summary>
    private static string EnabledKey => $"CHAT_ENABLED_{Identity.Ins.ServerNumber}_{QVServerAction.OwnUser}";

    public static bool IsChannelButtonVisible(ChatChannelType type) =>
        TabSetting(type) != 0 && (type != ChatChannelType.Guild || IsInGuild);

    /// <summary>
    /// Does not look at guild membership; ChangeChatChannel tests that separately.
    /// </summary>
    public static bool IsChannelEnterable(ChatChannelType type) => TabSetting(type) == 1;

    /// <summary>
    /// Tries the requested channel, then Region, then Global: a closed Guild and a closed Region
    /// give Global. When all are closed the result is Region nonetheless, so a result is no proof
    /// that the channel can be entered.
    /// </summary>
    public static ChatChannelType ResolveEnterableChannel(ChatChannelType requested) =>
        new[] { requested, ChatChannelType.Region, ChatChannelType.Global }.FirstOrDefault(
            IsChannelEnterable,
            ChatChannelType.Region
        );

    public static string GetChannelDisplayName(ChatChannelType type) =>
        Texts.Get(
            type switch
            {
                ChatChannelType.Global => "AllChanel",
                ChatChannelType.Region => "RegionChanel",
                _ => "Guild",
            }
        );

    /// <summary>0 hides the tab, 1 opens the channel, and any other value shows a tab that cannot be entered.</summary>
    private static int TabSetting(ChatChannelType type) =>
        type switch
        {
            ChatChannelType.Global => Settings.i_chat_global,
            ChatChannelType.Region => Settings.i_chat_region,
            _ => Settings.i_chat_guild,
        };
}
