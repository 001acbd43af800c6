namespace Game.Tests;

/// <summary>A few purchases.</summary>
internal sealed class ShopShare : PlayerShare
{
    /// <summary>Hot deals and the gifts for newcomers are over, so that none opens by itself.</summary>
    public static void EndOffers(DB_PlayerGameData data)
    {
        data.evNewbieProgress.Value = 5;
        foreach (var deal in data.hotDealExpireTime)
            deal.Value = 1;
    }

    public override void Midway(DB_PlayerGameData data)
    {
        data.goldenJewel.Value = 200;
        data.packageStarterBuyCount.Value = data.packageDailyZirerBuyCount.Value = 1;
        EndOffers(data);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Midway(data);
        data.isFirstDiamondPurchase[0].Value = data.isFirstDiamondPurchase[1].Value = 1;
    }
}
