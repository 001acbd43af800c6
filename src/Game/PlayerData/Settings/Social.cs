/*
 * Supplies the starting limits, switches, costs and rewards of chat, ranking and guilds as plain
 * fields of the shared QVGameSetting object, with guests often given a value of their own beside
 * the general one.
 */
namespace Game;

// Chat, guild and ranking.
public sealed partial class QVGameSetting
{
    public string s_chat_notice = "";
    public int i_chat_available = 1;
    public int i_chat_available_guest = 1;
    public int i_chat_available_gq = 59;
    public int i_chat_line_limit = 30;
    public float f_chat_send_delay_seconds = 5;
    /// <summary>
    /// Twelve times the delay of other players; a change to the general delay does not carry over
    /// to guests.
    /// </summary>
    public float f_chat_send_delay_seconds_guest = 60;
    public int i_chat_message_length_limit = 80;
    public int i_chat_report_day_limit = 5;
    public int i_chat_report_cooltime = 300;
    public int i_chat_unrank = 1000;
    public int i_chat_all_channel_on = 1;
    public int i_chat_all_chanel_start = 1;
    public int i_chat_ignore_max = 10;
    /// <summary>
    /// The key differs from the field's name, so renaming the field must leave the key text as it
    /// is.
    /// </summary>
    [Keys("i_chat_ban")] public int i_chat_banned;
    public int i_chat_ban_scope;
    public int i_chat_global = 1;
    public int i_chat_region = 1;
    public int i_chat_guild = 1;
    public int i_chat_global_num = 1;
    public string s_chat_force_log = "";

    public int i_server_rank_1_words_on;
    public int i_server_rank_1_words_sec = 3;
    public int i_server_rank_1_words_cnt = 3;
    public int i_server_rank_1_words_gqno = 74;

    public int i_guild_open;
    [Keys("i_guild_open_level")] public int i_guild_open_quest = 55;
    public int i_guild_create_dia_cost = 5000;
    public int i_guild_guest_allow;
    public int i_guild_apply_max = 10;
    /// <summary>
    /// Measured by i_guild_attendance_exp, 12000 equals 240 attendances of 50 each, while the
    /// attribute's 100 equals two.
    /// </summary>
    [Default(100)] public int i_guild_levelup_need_exp_per_lv = 12000;
    public int i_guild_lock_skill_tab = 1;
    public int i_guild_lock_rank_tab = 1;
    /// <summary>
    /// Attendance, donation and premium donation keep one proportion: exp and coin are equal, and
    /// each is five times contr (10 to 50, 20 to 100, 30 to 150).
    /// </summary>
    public int i_guild_attendance_contr = 10;
    public int i_guild_attendance_exp = 50;
    public int i_guild_attendance_coin = 50;
    public int i_guild_donate_contr = 20;
    public int i_guild_donate_exp = 100;
    public int i_guild_donate_coin = 100;
    public int i_guild_donate_cost = 500000;
    public int i_guild_premium_donate_contr = 30;
    public int i_guild_premium_donate_exp = 150;
    public int i_guild_premium_donate_coin = 150;
    public int i_guild_premium_donate_1_cost = 500;
    public int i_guild_premium_donate_2_cost = 1000;
    public int i_guild_premium_donate_3_cost = 1500;
    public int i_guild_skill_reset_dia_cost = 10000;
}
