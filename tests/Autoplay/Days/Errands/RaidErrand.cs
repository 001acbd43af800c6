using Game;

namespace Autoplay;

/// <summary>Fights each raid once a season, takes its rewards, and spends the tokens on the dearest goods first.</summary>
internal sealed class RaidErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        Play(RaidMode.World, "worldRaid");
        Play(RaidMode.Trial, "trialRaid");
    }

    private void Play(RaidMode raid, string gate)
    {
        if (!raid.IsOpen || raid.Score.Value > 0 || !Enter("tryButton"))
            return;
        WatchFight();
        if (Enter("rewardsButton"))
        {
            Click("claimButton");
            if (raid.HasRankReward() && Click("rankTab"))
                Click("rankRewardButton");
        }
        if (!Enter("shopButton"))
            return;
        foreach (var item in raid.Data.Shop.OrderByDescending(item => item.Price))
        {
            if (item.GoodsIn(raid) is { MostBuyable: > 0 } goods && ClickOffer(goods.Name) && Click("most"))
                Click("confirmButton");
        }

        bool Enter(string button) => Open("baseMenuList/contests", gate, button);
    }
}
