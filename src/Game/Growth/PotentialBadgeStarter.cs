using Engine;

namespace Game;

/// <summary>Evaluates the badges of empty lines when the dice for a reroll have come or gone.</summary>
internal sealed class PotentialBadgeStarter : Starter
{
    private int payableLocks;

    public override void Begin(SceneObject life)
    {
        payableLocks = Reroll.PayableLocks;
        Items.Watch(MoneyVisualType.Dice, FollowDice, life);
    }

    // Dice drop with many kills, and seldom change a badge.
    private void FollowDice()
    {
        if (Reroll.PayableLocks == payableLocks)
            return;
        payableLocks = Reroll.PayableLocks;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.CharacterAbilityChange);
        RedDotService.Instance.MarkGearDirty();
        ZirerBadges.CheckZirerAll();
    }
}
