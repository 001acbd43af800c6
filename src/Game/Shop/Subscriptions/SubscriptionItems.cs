/*
 * Extends the diamond or ticket subscription that the reward type names, once per call whatever
 * the index or amount.
 */
namespace Game;

internal sealed class SubscriptionItems() : ItemKind(MoneyVisualType.MonthDia, MoneyVisualType.MonthTicket)
{
    public override bool NeedsIndex => false;

    public override bool Give(MoneyVisualType type, int index, int amount)
    {
        (type == MoneyVisualType.MonthDia ? Subscription.Diamonds : Subscription.Tickets).Extend();
        return true;
    }
}
