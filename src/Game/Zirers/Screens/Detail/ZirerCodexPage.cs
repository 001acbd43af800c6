using Engine;

namespace Game.Screens;

/// <summary>A species' story and collection bonus, and the rewards for owning its ranks.</summary>
public sealed class ZirerCodexPage : ZirerPage
{
    [Wired]
    private Label heading = null!,
        story = null!,
        collection = null!;

    [Wired("form")]
    private ZirerRewardTile[] forms = null!;

    public override void Redraw()
    {
        heading.Text = Zirers.ZirerNick(ZirerDatabase.GetGroupNumber(Number));
        story.Text = Zirers.ZirerStory(Number);
        collection.Text = ZirerCollection.GetCollectionText(Number);
        foreach (var (tile, number) in forms.Zip(ZirerDatabase.RanksOf(Number)))
        {
            tile.Object.InChildren<ZirerItem>()!.Show(number);
            tile.Object.InChildren<ZirerIllustLoader>()!.Load(number);
            var isClaimed = Data.zirerReward[number].Value == 1;
            tile.Show(ZirerCollection.CodexRewardOf(number), Data.CanReceiveNewZirerReward(number), isClaimed);
        }
    }

    public void Claim()
    {
        var given = ZirerCollection.ClaimCodexRewards(Number);
        Refuses(given.Count == 0 ? "NotOwned" : null);
        Rewards.Show(given);
        Popup.Redraw();
    }
}
