/*
 * Starts the featured banners' seasons when a week begins, with a popup only if that returned
 * rewards.
 */
using Engine;

namespace Game;

internal sealed class SummonListener : ServerListener
{
    public override void WeekBegan()
    {
        if (FeaturedBanner.StartSeasons() is { Count: > 0 } rewards)
            Notices.Popup(Texts.Get("Summon"), Texts.Get("FeaturedRewardsPaid"), ok: () => Rewards.Show(rewards));
    }
}
