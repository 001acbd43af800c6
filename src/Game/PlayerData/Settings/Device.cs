/*
 * Holds plain public fields and no logic: each initializer gives the value that a new
 * QVGameSetting starts with, and a later assignment replaces it. Game code reads the settings
 * through the shared QVGameSetting.Ins, as Stages does with i_max_stage, so a value that may
 * change during play has to be read when it is needed, not copied once. A field without an
 * initializer starts at 0. No initializer refers to another field, so their order is free.
 */
namespace Game;

// Frame rate, picture and save traffic.
public sealed partial class QVGameSetting
{
    public int i_spec_frame_rate_high = 60;
    public int i_spec_frame_rate_normal = 50;
    public int i_spec_frame_rate_low = 30;
    public float f_spec_dip_scaling_high = 1;
    public float f_spec_dip_scaling_normal = 1;
    public float f_spec_dip_scaling_low = 0.85f;
    /// <summary>
    /// Saving has a scale but no frame rate of its own above, so the two groups do not pair up one
    /// to one.
    /// </summary>
    public float f_spec_dip_scaling_saving = 0.5f;
    public int i_particle_low_noise_off = 1;
    public int i_particle_mid_noise_off;
    public int i_particle_high_noise_off;
    public int i_particle_reduce_on_low = 1;
    public int i_particle_reduce_on_mid;
    public int i_particle_reduce_on_high;
    public int i_re_apply_frame_rate = 1;

    public int i_safearea_side_mode = 1;
    public int i_safearea_bottom_mode;
    public int i_safearea_tight_cutout = 1;
    public float f_safearea_extra_notch = 20;

    public int i_cloud_save_all = 1;
    /// <summary>
    /// The attribute assigns nothing by itself: a new object holds 5, and the 2 matters only to
    /// code that reads the attribute.
    /// </summary>
    [Default(2)] public float f_delay_cloud_save_block_min = 5;
    public float f_delay_cloud_save_cooltime = 60;
    /// <summary>
    /// A float in spite of its i_ prefix, like the next field; go by the declared type.
    /// </summary>
    public float i_delay_cloud_save = 900;
    public float i_delay_cloud_save_non_touch = 1800;
    public int i_stage_clear_cloud_save_cnt = 10;
    public int i_gacha_cloud_save_cnt_min = 5;
    public int i_gacha_cloud_save_cnt_max = 30;
    public int i_pref_save_interval_count = 10;

    public int i_language_select = 1;
    public int i_region_select = 1;

    [Default(180)] public float f_gc_cooltime = 600;
    public int i_gc_coolcount = 50;
    [Default(1)] public int i_nickname_min = 2;
    [Default(8)] public int i_nickname_max = 16;
    [Default(180)] public int i_ranking_refresh_sec = 60;
    public int i_ranking_guest_high_rank;
    public int i_ad_rewarded_is_test = 1;
    public int i_ad_poster_fails;
    public int i_ad_consent_required;
    [Default(120)] public int i_max_server_connection_sec = 60;
    public int i_delay_game_main_check_all = 120;
    public int i_delay_game_main_check_all_non_touch = 180;
    public int i_delay_non_touch_check_time = 300;
    [Default(300)] public int i_delay_non_touch_check_time_hard = 1800;
    public float f_delay_local_notification_send = 3600;

    public int i_error_log_user_no = -1;
    /// <summary>
    /// Counting from 1, the keys run from i_err_log_db_1 for element 0 to i_err_log_db_17 for
    /// element 16. Readonly fixes the array, but its elements can still be set.
    /// </summary>
    [Keys("i_err_log_db_{0}", First = 1)] public readonly int[] i_err_log_db = [.. Enumerable.Repeat(1, 17)];
    public int i_analytics_log_on = 1;

    public int i_editor_login;
    public int i_server_fail_return = 1;
    public int i_coupon_on_android = 1;
    public int i_coupon_on_ios;
    public int i_mail_recovery_onoff;
    public int i_gacha_doing = 1;
    public int i_open_event_button = 10;
    public int i_event_review_sec = 5;
    public int i_event_friend_sec = 5;

    // Pages on the web, without an address until an operator sets one.
    public string s_url_cafe = "";
    public string s_url_event_review = "";
    public string s_url_event_bug = "";
    public string s_url_coupon = "";
    public string s_url_privacy_policy = "";
    public string s_url_operating_policy = "";
}
