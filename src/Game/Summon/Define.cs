/*
 * Numbers the summon banners from 0 in the order of the list, so a name put in between shifts the
 * value of each one after it.
 */
namespace Game;

public static partial class Define
{
    /// <summary>The summon banners.</summary>
    // csharpier-ignore
    public enum Mini_Summon_type
    {
        Total_skill, T1_skill, T1S_skill, T2_skill, T2S_skill, T3_skill, T3S_skill, T4_skill, T4S_skill,
        /// <summary>
        /// The pairs go on from the line above: T5_skill is 2 * 5 - 1 = 9 and T5S_skill is 10.
        /// </summary>
        T5_skill, T5S_skill, T6_skill, T6S_skill, T7_skill, T7S_skill,
        Weapon, Core, Barrier, Fortress,
        Normal_zirer,
        Pick1_zirer, Pick2_zirer, Pick3_zirer, Pick4_zirer, Pick5_zirer,
        Pick6_zirer, Pick7_zirer, Pick8_zirer, Pick9_zirer, Pick10_zirer,
        Attribute_fire_zirer, Attribute_water_zirer, Attribute_forest_zirer,
        Attribute_wind_zirer, Attribute_light_zirer, Attribute_dark_zirer,
        Reissue_zirer1, Reissue_zirer2, Reissue_zirer3, Reissue_zirer4, Reissue_zirer5,
        Reissue_zirer6, Reissue_zirer7, Reissue_zirer8, Reissue_zirer9, Reissue_zirer10,
        /// <summary>
        /// Comes to 46, after Reissue_zirer10 at 45; an unset field is 0, which is Total_skill.
        /// </summary>
        Null,
    }
}
