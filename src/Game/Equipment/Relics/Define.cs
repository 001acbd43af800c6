/*
 * Names the stats a relic can raise; RelicDataInfo turns each into a StatString and decides
 * whether it counts as percent.
 */
namespace Game;

public static partial class Define
{
    public enum RelicEffect
    {
        /// <summary>Flat attack.</summary>
        AttackN,

        /// <summary>Attack in percent.</summary>
        AttackP,
        AttackSpeed,
        ZirerDamage,
        Durability,
    }
}
