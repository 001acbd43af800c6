using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>What guild coins buy, daily and weekly. A row's position is the index of its counters.</summary>
public static class GuildShop
{
    private const int DailyPrice = 100;
    private const int WeeklyPrice = 300;

    // csharpier-ignore
    private static readonly (MoneyVisualType Item, int Daily, int Weekly, int GuildLevel)[] Rows =
    [
        (WeaponSummonTicket,      10,  30,   1),
        (CoreSummonTicket,        10,  30,   1),
        (ZirerSummonTicket,       10,  30,   1),
        (AdvanceHorn,             1,   3,    1),
        (WeaponSummonTicket,      30,  100,  3),
        (CoreSummonTicket,        30,  100,  3),
        (ZirerSummonTicket,       30,  100,  3),
        (SkillNormalSummonTicket, 30,  100,  3),
        (PartSummonTicket,        30,  100,  5),
        (MinePass,                1,   3,    5),
        (CommandFlag,             1,   3,    5),
        (CrackStone,              1,   3,    5),
        (UnlightDiamond,          10,  30,   6),
        (FightingCost,            100, 300,  6),
        (SpiritLandEnter,         1,   3,    6),
        (SpiritCore,              1,   3,    6),
        (MinePass,                1,   3,    10),
        (Dice,                    100, 1000, 10),
        (Diamond,                 300, 1000, 10),
        (BountyEnter,             1,   1,    10),
    ];

    public static IEnumerable<(Goods Goods, int GuildLevel)> Stock(bool isWeekly)
    {
        var data = DB_PlayerGameData.Ins;
        var counters = isWeekly ? data.guildShopProductWeekly : data.guildShopProductDaily;
        return Rows.Zip(
            counters,
            (row, bought) =>
                (
                    new Goods(
                        new(GuildCoin, isWeekly ? WeeklyPrice : DailyPrice),
                        new(row.Item, isWeekly ? row.Weekly : row.Daily),
                        bought,
                        Limit: 1
                    )
                    {
                        LimitType = isWeekly ? ProductLimitType.Weekly : ProductLimitType.Daily,
                    },
                    row.GuildLevel
                )
        );
    }
}
