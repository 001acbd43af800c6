/*
 * Builds the goods of two token shops afresh on each read, from rows of reward, price and limit.
 * Both lists go through Table, which ties each row to the saved buy counter at the same index, so
 * inserting or moving a row would hand it another row's count. The companion must stay in row 0 of
 * both, because the two CanBuy checks read counter 0 directly and share the price constants with
 * the rows.
 */
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The two shops that take event tokens. A row's position is the index of its counter.</summary>
public static class EventExchange
{
    private const int HolidayZirerNum = 114;
    private const int KillsWorthOfGold = 10;
    private const int BountyZirerPrice = 30_000;
    private const int HolidayZirerPrice = 25_000;
    /// <summary>
    /// Read only while the server setting is 0. The rotation number is clamped to 0 to 5, so 7
    /// gives 164 instead of throwing.
    /// </summary>
    private static readonly int[] RotationZirerNum = [14, 54, 84, 99, 139, 164];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// Worked out at each read, so the amount follows the current result of CalGoldByClearStage:
    /// 500 would give 5,000.
    /// </summary>
    private static Reward GoldReward => new(Gold, Drops.CalGoldByClearStage() * KillsWorthOfGold);

    /// <summary>The companion of these two weeks, unless the server names one.</summary>
    private static int BountyZirerNum =>
        QVGameSetting.Ins.i_exchange_zirer_num is not 0 and var number
            ? number
            : RotationZirerNum[Math.Clamp(Data.currentEventRotationNum.Value, 0, RotationZirerNum.Length - 1)];

    /// <summary><see cref="PeriodicRefresh"/> restocks it every two weeks, and takes the unspent tokens.</summary>
    // csharpier-ignore
    public static Goods[] Bounty => Table(EventAddMoney1, Data.bountyExchangeBuyCounts, ProductLimitType.TwoWeekly,
        (new(Zirer, 1, BountyZirerNum),    BountyZirerPrice, 1),
        (new(Diamond, 3000),               3000,             5),
        (new(ZirerSummonTicket, 1),        100,              300),
        (new(WeaponSummonTicket, 1),       100,              300),
        (new(CoreSummonTicket, 1),         100,              300),
        (new(SkillNormalSummonTicket, 1),  100,              300),
        (new(PartSummonTicket, 1),         100,              300),
        (GoldReward,                       1,                0));

    // csharpier-ignore
    public static Goods[] Holiday => Table(EventAddMoney2, Data.chuseokExchangeBuyCounts, ProductLimitType.AccountOnce,
        (new(Zirer, 1, HolidayZirerNum),   HolidayZirerPrice, 1),
        (new(Diamond, 3000),               2500,              5),
        (new(PickupZirerSummonTicket, 1),  100,               100),
        (new(ZirerSummonTicket, 1),        100,               300),
        (new(WeaponSummonTicket, 1),       100,               300),
        (new(CoreSummonTicket, 1),         100,               300),
        (new(SkillNormalSummonTicket, 1),  100,               300),
        (GoldReward,                       1,                 0));

    // Asked whenever a token drops, so they build no table.
    public static bool CanBuyBountyZirer =>
        Data.bountyExchangeBuyCounts[0].Value == 0 && Items.Amount(EventAddMoney1) >= BountyZirerPrice;
    /// <summary>
    /// With counter 0 still at zero, 25,000 tokens are enough and 24,999 are not.
    /// </summary>
    public static bool CanBuyHolidayZirer =>
        Data.chuseokExchangeBuyCounts[0].Value == 0 && Items.Amount(EventAddMoney2) >= HolidayZirerPrice;

    /// <summary>
    /// Needs at least as many counters as rows, or the index throws. A limit of 0 overrides the
    /// shop's period with Unlimited, as in the gold row, whose counter is at index 7. Diamond rows
    /// carry their amount in the name.
    /// </summary>
    private static Goods[] Table(
        MoneyVisualType token,
        DB_PrefInt[] counters,
        ProductLimitType period,
        params (Reward Reward, int Price, int Limit)[] rows
    ) =>
        [
            .. rows.Select(
                (row, i) =>
                    new Goods(new(token, row.Price), row.Reward, counters[i], row.Limit)
                    {
                        LimitType = row.Limit > 0 ? period : ProductLimitType.Unlimited,
                        NameSuffix = row.Reward.Type == Diamond ? $" {NumberText.Full(row.Reward.Amount)}" : "",
                    }
            ),
        ];
}
