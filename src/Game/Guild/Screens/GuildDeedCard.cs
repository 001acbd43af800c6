/*
 * Shows one guild deed with its gains, the times left and its price, and hands a press of the
 * button to the deed shown last. Until the first Show a press does nothing.
 */
using Engine;

namespace Game.Screens;

public sealed class GuildDeedCard : Component
{
    [Wired]
    private RewardRow gains = null!;

    [Wired]
    private Label times = null!;

    [Wired]
    private PushButton button = null!;

    [Wired]
    private Price price = null!;

    private GuildDeed? deed;

    public void Show(GuildDeed shown)
    {
        deed = shown;
        // A price of 0 makes the deed free: the button then carries words instead of a price, and
        // a badge while a use is left.
        var (count, isFree) = (deed.Count, deed.Cost.Amount == 0);
        gains.Show(deed.Gains);
        times.Text = isFree ? Texts.Get("GuildOnceADay") : ProductLimitType.Daily.Left(count.Left, count.Limit);
        button.IsOff = count.Left == 0;
        button.HasBadge = isFree && count.Left > 0;
        button.Kind = isFree ? ButtonKind.Teal : ButtonKind.Gold;
        button.Words.Show(isFree ? Texts.Get("GuildCheckIn") : "");
        price.Object.SetActive(!isFree);
        price.Show(deed.Cost);
    }

    public void Do() => deed?.Do();
}
