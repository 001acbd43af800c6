/*
 * Supplies the starting numbers of the guide quests as independent fields of the shared
 * QVGameSetting object, where related values are tied together only by their numbering.
 */
namespace Game;

// The guide quests.
public sealed partial class QVGameSetting
{
    public int i_gq_shadow_locktime = 3;
    public int i_gq_shadow_touchcount = 3;
    public int i_guide_kill_1 = 3;
    public int i_guide_kill_2 = 20;
    public int i_guide_touch_1 = 3;
    public int i_guide_touch_2 = 3;
    /// <summary>
    /// From here to i_guide_castle_upgrade_result nothing is initialized, so these fields start at
    /// 0.
    /// </summary>
    public int i_guide_equip_zirer_1;
    public int i_guide_equip_zirer_2;
    public int i_guide_equip_zirer_3;
    public int i_guide_touch_speed_1;
    public int i_guide_hatch_speed_1;
    public int i_guide_hatch_speed_2;
    public int i_guide_hatch_skip_1;
    public int i_guide_hatch_skip_2;
    public int i_guide_stage_auto_1;
    public int i_guide_castle_upgrade_1;
    public int i_guide_castle_upgrade_result;
    public int i_guide_review = 35;
    [Default(1)] public int i_guide_gold_atk_1 = 10;
    public int i_guide_gold_aspd_1 = 10;
    public int i_guide_gold_atk_2 = 100;
    public int i_guide_gold_atk_3 = 300;
    public int i_guide_gold_atk_4 = 400;
    /// <summary>
    /// From here attack, health and defence rise together by 100, with attack four numbers ahead:
    /// atk_5, hp_1 and def_1 are 500, and atk_9, hp_5 and def_5 are 900.
    /// </summary>
    public int i_guide_gold_atk_5 = 500;
    public int i_guide_gold_hp_1 = 500;
    public int i_guide_gold_def_1 = 500;
    public int i_guide_gold_atk_6 = 600;
    public int i_guide_gold_hp_2 = 600;
    public int i_guide_gold_def_2 = 600;
    public int i_guide_gold_atk_7 = 700;
    public int i_guide_gold_hp_3 = 700;
    public int i_guide_gold_def_3 = 700;
    public int i_guide_gold_atk_8 = 800;
    public int i_guide_gold_hp_4 = 800;
    public int i_guide_gold_def_4 = 800;
    public int i_guide_gold_atk_9 = 900;
    public int i_guide_gold_hp_5 = 900;
    public int i_guide_gold_def_5 = 900;
    /// <summary>
    /// These starts and i_guide_gold_per agree with the list above: 500 + 4 * 100 gives the 900 of
    /// atk_9. Change one side and the two no longer match.
    /// </summary>
    public int i_guide_gold_atk_start = 500;
    public int i_guide_gold_hp_start = 500;
    public int i_guide_gold_def_start = 500;
    public int i_guide_gold_per = 100;
    public int i_guide_hatch_1;
    public int i_guide_hatch_2;
    public int i_guide_hatch_3;
    public int i_guide_hatch_4;
    public int i_gender_setting;
    /// <summary>
    /// A hundred elements, each 1 at first, with indices 0 to 99. The array cannot be replaced, but
    /// its elements can be set.
    /// </summary>
    [Keys("i_gq_effect_{0}")] public readonly int[] i_gq_effect = [.. Enumerable.Repeat(1, 100)];
    public int i_gq_npc_2 = 1;
    public int i_gq_panel_open_close = 1;
    public int i_guide_conqust_1;
}
