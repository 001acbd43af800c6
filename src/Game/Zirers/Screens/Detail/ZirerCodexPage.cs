/*
 * Fills one tile per rank of the selected species with its picture and its reward state, below the
 * story and the collection bonus. Claim pays through ZirerCollection and then redraws the popup,
 * so that the tiles are read again from the player data.
 */
using Engine;
using Game.Battle;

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
        heading.Text = Title("Codex");
        story.Text = Zirers.ZirerStory(Number);
        collection.Text = ZirerCollection.GetCollectionText(Number);
        // Tiles and ranks are paired by position, and the pairing stops at the shorter of the two.
        foreach (var (tile, number) in forms.Zip(ZirerDatabase.RanksOf(Number)))
        {
            tile.Object.InChildren<ZirerItem>()!.Show(number);
            tile.Object.InChildren<ZirerIllustLoader>()!.Load(number);
            // With showsAhead off, a tile has a button only while its reward is due; before that
            // it shows neither button nor tick.
            tile.Show(
                ZirerCollection.CodexRewardOf(number),
                isDue: Data.CanReceiveNewZirerReward(number),
                isClaimed: Data.zirerReward[number].Value == 1,
                showsAhead: false
            );
        }
    }

    public void Claim()
    {
        Rewards.Show(ZirerCollection.ClaimCodexRewards(Number));
        Popup.Redraw();
    }
}
