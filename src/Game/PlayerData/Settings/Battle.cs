namespace Game;

// Stages, raids, conquest and companions.
public sealed partial class QVGameSetting
{
    public int i_on_energy_saving = 60;
    public int i_max_stage = 1999;
    public float f_move_scale = 1.2f;
    public float f_monster_run_scale = 3;
    public float f_slowdown_scale = 0.65f;
    public float f_stage_monster_fight_pnt = 6.7f;
    public float f_spawn_width = 5;
    [Keys("i_e_hp_c1_{0}", First = 1)] public readonly int[] i_e_hp_c1 = new int[50];
    [Keys("i_e_hp_c2_{0}", First = 1)] public readonly int[] i_e_hp_c2 = new int[50];

    public int i_raid_monster_num;
    [Default(5)] public int i_trial_raid_monster_num;
    public int i_raid_prev_monster_num;
    public int i_world_raid_open = -1;
    public int i_trial_world_raid_open = -1;
    public int i_world_raid_max_boss_count = 2;
    [Default(3)] public int i_trial_raid_max_boss_count = 2;
    [Default(1)] public int i_worldraid_available_guest;
    [Default(1)] public int i_trialraid_available_guest;
    [Default(5)] public int i_trial_raid_prev_monster_num;
    public int i_pvp_open = -1;

    [Keys("i_conquest_map_open_{0}")] public readonly int[] i_conquest_map_open = [.. Enumerable.Repeat(1, 3)];
    public float f_conquest_1_quest_x = 0.7f;
    public float f_conquest_1_quest_y = 0.3f;
    public float f_conquest_1_zoom = 0.6f;
    public float f_conquest_1_focus_duration;
    public float f_conquest_2_quest_x = 0.6f;
    public float f_conquest_2_quest_y = 0.4f;
    public float f_conquest_2_zoom = 0.6f;
    public float f_conquest_2_focus_duration;
    public float f_conquest_3_quest_x = 0.6f;
    public float f_conquest_3_quest_y = 0.4f;
    public float f_conquest_3_zoom = 0.6f;
    public float f_conquest_3_focus_duration;
    public float f_conquest_4_quest_x = 0.6f;
    public float f_conquest_4_quest_y = 0.4f;
    public float f_conquest_4_zoom = 0.6f;
    public float f_conquest_4_focus_duration;
    public int i_territory_skill_training_hall_open = 1;

    [Keys("s_zirer_pickup{0}_number", First = 1)] public readonly string[] s_zirer_pickup_number = [.. Enumerable.Repeat("", 10)];
    [Keys("s_zirer_attribute{0}_number", First = 1)] public readonly string[] s_zirer_attribute_number = [.. Enumerable.Repeat("", 6)];
    [Keys("s_zirer_reissue{0}_number", First = 1)] public readonly string[] s_zirer_reissue_number = [.. Enumerable.Repeat("", 10)];
    [Keys("s_zirer_pickup{0}_time", First = 1)] public readonly string[] s_zirer_pickup_time = [.. Enumerable.Repeat("", 10)];
    [Keys("s_zirer_attribute{0}_time", First = 1)] public readonly string[] s_zirer_attribute_time = [.. Enumerable.Repeat("", 6)];
    [Keys("s_zirer_reissue{0}_time", First = 1)] public readonly string[] s_zirer_reissue_time = [.. Enumerable.Repeat("", 10)];
    public int i_zirer_weapon_open;
    public int i_spirit_land_open;
    public string s_zirer_appear_number = "";
    public string s_zirer_disappear_number = "";
    public string s_zirer_normal_number = "";
    public float f_zirer_awaken = 0.1f;
}
