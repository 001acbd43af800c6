/*
 * Listens for changes of the stat tree and then removes the buff of each listed perk that is not
 * equipped; a perk missing from PerksWithBuffs keeps its buff here.
 */
using Engine;

namespace Game.Battle;

/// <summary>Ends the buff of a perk that has left its slot.</summary>
internal sealed class PerkBuffs : Starter
{
    private static readonly int[] PerksWithBuffs =
    [
        Perks.ExtraArrows,
        Perks.SkillWeakens,
        Perks.SkillRaisesSkillDamage,
    ];

    public override void Begin(SceneObject life) => GlobalEventModule.AddEvent(StatTreeEvent.Changed, EndStale, life);

    private static void EndStale()
    {
        foreach (var perk in PerksWithBuffs.Where(perk => !Perks.CheckEquipPerk(perk)))
            BuffManager.Instance.ForceRemoveBuffEtc(perk, Buff_Type.Perk);
    }
}
