using Engine;

namespace Game;

/// <summary>A tier of the lasting membership: more gold and dungeon rewards, and a gift every day.</summary>
public sealed class VipTier
{
    public const int Top = 10;

    public required int Level { get; init; }
    public required int GoldPercent { get; init; }
    public required int DungeonPercent { get; init; }
    public required Reward[] Daily { get; init; }

    /// <summary>The player's level; 0 for none.</summary>
    public static int Held => Data.vipTier.Value;
    public static VipTier? Current => Held is >= 1 and <= Top ? Of(Held) : null;

    /// <summary>The tier for sale; the top tier once it is held.</summary>
    public static VipTier Next => Of(Math.Clamp(Held + 1, 1, Top));

    /// <summary>The product of the VIP tab, which also names and pictures the tier.</summary>
    public ShopProduct Product =>
        ShopProduct.All.First(row => row.Kind == ProductKind.Vip && row.Number == Level && HotDeal.Of(row) == null);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static VipTier Of(int level) => Assets.Table<VipTier>()[level - 1];

    public static void GrantDailyRewardIfNeeded()
    {
        if (Current is not { } tier || Data.vipDailyRewardClaimed.Value == 1)
            return;
        Rewards.Pay(tier.Daily, DiaGainSource.Iap);
        Data.vipDailyRewardClaimed.Value = 1;
    }

    /// <summary>Never lowers the tier. The purchase itself pays the day's gift.</summary>
    public void Grant()
    {
        var isRaise = Level > Held;
        Data.vipTier.Value = Math.Max(Held, Level);
        Data.GrantVipProfileFrames(Held);
        if (isRaise)
            Data.equippedProfileFrameKey.Value = DB_PlayerGameData.GetVipProfileFrameKey(Level);
        Data.vipDailyRewardClaimed.Value = 1;
    }
}
