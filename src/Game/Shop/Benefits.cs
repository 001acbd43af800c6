namespace Game;

/// <summary>The lasting benefits: no advertisements, endless blessings, and the automatic goblin hunt.</summary>
public static class Benefits
{
    /// <summary>Rewards that ask for an advertisement then come without one.</summary>
    public static bool OwnsAdRemoval => Data.adFree.Value > 0;
    public static bool OwnsEither => OwnsAdRemoval || OwnsBlessings;
    public static bool OwnsBoth => OwnsAdRemoval && OwnsBlessings;
    public static bool OwnsAll => OwnsBoth && Data.skipTreasureGoblin.Value == 1;

    /// <summary>The first two together, at a price that leaves out the one already owned.</summary>
    public static ShopProduct Both =>
        ShopProduct.Get(
            OwnsAdRemoval == OwnsBlessings ? "function_adbless"
            : OwnsAdRemoval ? "function_bless_discount"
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
