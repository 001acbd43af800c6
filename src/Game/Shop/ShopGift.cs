using Engine;

namespace Game;

/// <summary>The placements of the shop's advertisements.</summary>
public enum RewardedAdType
{
    DiamondShop = 3001,
    NormalShop,
    PackageShop,
    PackageShop1,
    PackageShop2,
    PackageShop3,
    VIPShop,
}

/// <summary>What an advertisement in the shop pays, once a day.</summary>
public sealed class ShopGift
{
    public required RewardedAdType Placement { get; init; }
    public required Reward Reward { get; init; }
    public required string CellKey { get; init; }
    public required RedDotKey Badge { get; init; }

    public static IReadOnlyList<ShopGift> All => Assets.Table<ShopGift>();

    public DB_PrefInt WatchedToday => DB_PlayerGameData.Ins.IntCell(CellKey);
    public bool IsReceived => WatchedToday.Value > 0;

    /// <summary>A new player, who has enough to do, is not called to advertisements.</summary>
    public bool HasBadge => !IsReceived && Unlocks.IsOpen(Feature.Calendar);

    public void Watch()
    {
        if (!IsReceived)
            QVAds.Ins.ShowRewardedAd((int)Placement, Pay);
    }

    private void Pay()
    {
        if (IsReceived)
            return;
        WatchedToday.Value++;
        Rewards.Show(Rewards.Pay(Reward, DiaGainSource.Ads));
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.ShopAdsChange);
    }
}

internal sealed class ShopBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        foreach (var gift in ShopGift.All)
            badges.RegisterCondition(gift.Badge, () => gift.HasBadge);
    }
}
