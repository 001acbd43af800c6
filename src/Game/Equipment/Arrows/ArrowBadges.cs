/*
 * Ties badges to the conditions that light them, and has them checked again when their grounds
 * change. ArrowBadges registers the conditions; ArrowBadgeStarter watches the job tier and the
 * sub-arrow currency and forces an evaluation by type.
 */
using Engine;

namespace Game;

/// <summary>The badges of skills and sub-arrows.</summary>
internal sealed class ArrowBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(RedDotKey.SKILL_AUTO_EQUIP, SkillSlots.CheckSkillEmpty);
        badges.RegisterCondition(RedDotKey.SKILL_ALL_UPGRADE_BUTTON, SkillArrows.CheckSkillAllUpgrade);
        // Keys are reached by adding the index, so those of the slots must stay consecutive and in
        // skill order. Each pass of foreach has its own index for the lambda to capture; a for
        // loop would share one.
        foreach (var index in Enumerable.Range(0, DB_PlayerGameData.skillCount))
            badges.RegisterCondition(RedDotKey.SKILL_SLOT_1 + index, () => SkillArrows.CheckSkillUpgrade(index));
        foreach (var number in Enumerable.Range(0, SubArrows.Count))
            badges.RegisterCondition(RedDotKey.EQUIP_SIDEARROW_NORMAL + number, () => SubArrows.IsUnlockable(number));
    }
}

/// <summary>A promotion opens a slot, a preset or the sub-arrows.</summary>
internal sealed class ArrowBadgeStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        DB_PlayerGameData.Ins.jobTier.reporter.Add(_ => Evaluate(), life);
        // The currency affects only the sub-arrow badges, so the skill badges are left out here.
        Items.Watch(MoneyVisualType.SubArrowCost, EvaluateSubArrows, life);
    }

    private static void Evaluate()
    {
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange);
        EvaluateSubArrows();
    }

    private static void EvaluateSubArrows() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.SubArrowMoneyChange);
}
