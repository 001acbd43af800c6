using Engine;

namespace Game;

// Settings that are read by number, or parsed from a text.
public sealed partial class QVGameSetting
{
    private const string NoBannerTime = "2025-07-14 23:10:00";

    private readonly HashSet<int> chatForceLogUserNoSet = [];
    private bool chatForceLogAllUser;

    /// <summary>Whether the title's server wants analytics at all.</summary>
    public int i_firebase_analytics_log_on { get; set; } = 1;

    /// <summary>Seven switches of the notification question: which step is shown. The server may change them.</summary>
    public string s_alarm_agree_popup_process { get; set; } = "0100111";

    public DateTimeOffset dt_chat_ban_end { get; set; } = DateTimeOffset.MinValue;

    /// <summary>A ban that is known from an earlier run has no end until the login tells it.</summary>
    public bool IsChatBanned =>
        i_chat_banned == 1 && (dt_chat_ban_end == DateTimeOffset.MinValue || dt_chat_ban_end > Time.Wall);

    public int ChatBanRemainSec =>
        i_chat_banned == 1 ? (int)Math.Clamp((dt_chat_ban_end - Time.Wall).TotalSeconds, 0, int.MaxValue) : 0;

    /// <summary>The user numbers whose chat is logged; 0 or -1 means everybody.</summary>
    public void ParseChatForceLogUserNoList(string? userNoListText)
    {
        chatForceLogUserNoSet.Clear();
        chatForceLogAllUser = false;
        foreach (
            var piece in (userNoListText ?? "").Split(
                [',', ' ', '\t', '\n', '\r'],
                StringSplitOptions.RemoveEmptyEntries
            )
        )
        {
            if (int.TryParse(piece, out var user))
            {
                chatForceLogAllUser |= user is 0 or -1;
                chatForceLogUserNoSet.Add(user);
            }
        }
    }

    public bool IsChatForceLogUser(int userNo) =>
        userNo >= 1 && (chatForceLogAllUser || chatForceLogUserNoSet.Contains(userNo));

    public int GetGuideEffect(int num) => At(i_gq_effect, num, 1);

    /// <summary>The Zirer on a summon banner: type 0 pick-up, 1 attribute, 2 reissue.</summary>
    public string GetSummonZirerNum(int type, int sortNum) =>
        type switch
        {
            0 => At(s_zirer_pickup_number, sortNum, ""),
            1 => At(s_zirer_attribute_number, sortNum, ""),
            2 => At(s_zirer_reissue_number, sortNum, ""),
            _ => "",
        };

    public string GetSummonZirerTime(int type, int sortNum) =>
        type switch
        {
            1 => At(s_zirer_attribute_time, sortNum, ""),
            2 => At(s_zirer_reissue_time, sortNum, ""),
            _ => At(s_zirer_pickup_time, sortNum, NoBannerTime),
        };

    public int GetGuildPremiumDonateCost(int completedDonateCount) =>
        completedDonateCount switch
        {
            0 => i_guild_premium_donate_1_cost,
            1 => i_guild_premium_donate_2_cost,
            2 => i_guild_premium_donate_3_cost,
            _ => 0,
        };

    private static T At<T>(T[] values, int place, T other) =>
        place >= 0 && place < values.Length ? values[place] : other;
}
