namespace Game.Tests;

/// <summary>A few purchases. The hot deals are over, so that none opens by itself.</summary>
internal sealed class ShopShare : PlayerShare
{
    public static void EndHotDeals(DB_PlayerGameData data)
    {
        foreach (var deal in data.hotDealExpireTime)
            deal.Value = 1;
    }

    public override void Midway(DB_PlayerGameData data)
    {
        data.goldenJewel.Value = 1240;
        data.packageStarterBuyCount.Value = data.packageDailyZirerBuyCount.Value = 1;
        EndHotDeals(data);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Midway(data);
        data.isFirstDiamondPurchase[0].Value = data.isFirstDiamondPurchase[1].Value = 1;
    }
}
