using Engine;

namespace Game.Screens;

/// <summary>The reward of one rank: not reached, claimable or claimed.</summary>
public sealed class RankRewardRow : Component
{
    [Wired]
    private Group facts = null!;

    [Wired]
    private Image rankBadge = null!;

    [Wired]
    private Label title = null!;

    [Wired]
    private Image item = null!;

    [Wired]
    private Label amount = null!;

    [Wired]
    private SceneObject notReached = null!,
        claimable = null!,
        claimed = null!;
    private BuildingRank rank;

    public void Show(Building building, BuildingRank rank)
    {
        this.rank = rank;
        var reward = building.RewardOf(rank);
        rankBadge.Sprite = BuildingFigure.RankBadge(rank);
        title.Text = Texts.Format("BuildingRankReward", rank.ToString());
        item.Sprite = ItemSpriteSo.GetItemSprite(reward.Type);
        amount.Number("{0:,}", (int)reward.Amount);
        var isClaimed = building.IsClaimed(rank);
        claimed.SetActive(isClaimed);
        claimable.SetActive(!isClaimed && rank <= building.Rank);
        notReached.SetActive(!isClaimed && rank > building.Rank);
        facts.Alpha = isClaimed ? TaskRow.ClaimedAlpha : 1;
    }

    public void Claim() => Object.InParents<BuildingPopup>()!.ClaimUpTo(rank);
}
