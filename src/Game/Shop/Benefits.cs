namespace Game;

/// <summary>The lasting benefits: no advertisements, endless blessings, and the automatic goblin hunt.</summary>
public static class Benefits
{
    public static bool OwnsEither => QVAds.AreRemoved || OwnsBlessings;
    public static bool OwnsBoth => QVAds.AreRemoved && OwnsBlessings;
    public static bool OwnsAll => OwnsBoth && Data.skipTreasureGoblin.Value == 1;

    /// <summary>The first two together, at a price that leaves out the one already owned.</summary>
    public static ShopProduct Both =>
        ShopProduct.Get(
            QVAds.AreRemoved == OwnsBlessings ? "function_adbless"
            : QVAds.AreRemoved ? "function_bless_discount"
            : "function_adskip_discount"
        );

    public static ShopProduct GoblinHunt => ShopProduct.Get("function_goblin");

    public static ShopProduct[] Offered =>
        OwnsEither
            ? [Both, GoblinHunt]
            : [Both, ShopProduct.Get("function_adskip"), ShopProduct.Get("function_bless"), GoblinHunt];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static bool OwnsBlessings => Data.buffInfinityItem.Value == 1;

    public static bool IsLocked(ShopProduct benefit) => benefit == GoblinHunt && Data.treasureGoblinCount.Value < 0;
}
