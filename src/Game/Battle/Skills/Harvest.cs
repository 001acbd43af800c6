using Engine;
using static Game.Define.StatusEffectType;

namespace Game.Battle;

/// <summary>Hits harder where a monster already suffers, and from its second upgrade on always.</summary>
internal static class Harvest
{
    private static readonly StatusEffectType[] Ailments = [Bleed, Poison, Burn, Rupture, Toxic, Ignite, Freeze, Coma];

    /// <summary>Shows the cut on one monster, and returns whether it is a deep one.</summary>
    public static bool Cut(in Cast cast, Enemy enemy)
    {
        var isEnhanced = cast.Upgrade == 2 || Ailments.Any(enemy.monsterEntity.statusEffectController.HasEffect);
        var effect = isEnhanced ? "battle/skills/HarvestDeepCut" : "battle/skills/HarvestCut";
        FieldEffect.Play(Templates.Find(effect), enemy.Object.Position);
        return isEnhanced;
    }
}
