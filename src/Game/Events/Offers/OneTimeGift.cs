/*
 * Defines gifts that each pair a saved cell with fixed contents. The properties build a new record
 * at each read, so whether a gift was paid lives only in its cell, where any value but 0 means
 * paid. Claim checks the cell, marks it, pays the contents and then announces the change.
 */
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The thanks for something that helps the game rather than plays it, paid once per player.</summary>
public sealed record OneTimeGift(DB_PrefInt Paid, params Reward[] Contents)
{
    private const int TicketsOfEachKind = 30;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    private static Reward[] AllTickets =>
        Tickets(WeaponSummonTicket, CoreSummonTicket, SkillNormalSummonTicket, ZirerSummonTicket);

    public static OneTimeGift AccountLinking =>
        new(Data.evAccountLinking, Tickets(WeaponSummonTicket, CoreSummonTicket, ZirerSummonTicket));
    public static OneTimeGift Notifications => new(Data.evNotification, new Reward(Diamond, 1000));
    public static OneTimeGift Forum => new(Data.cafeClickOnce, AllTickets);
    public static OneTimeGift Review => new(Data.reviewClickOnce, AllTickets);
    public static OneTimeGift Referral => new(Data.friendReferralClickOnce, Tickets(WeaponSummonTicket));

    public bool IsPaid => Paid.Value != 0;

    public List<Reward> Claim()
    {
        if (IsPaid)
            return [];
        // Marked before paying, so a second claim set off by the payment would get an empty list.
        Paid.Value = 1;
        var given = Rewards.Pay(Contents, DiaGainSource.Event);
        GlobalEventModule.EmitEvent(EventProgress.Changed);
        return given;
    }

    /// <summary>
    /// Two kinds give two rewards of 30 tickets each.
    /// </summary>
    private static Reward[] Tickets(params MoneyVisualType[] kinds) =>
        [.. kinds.Select(kind => new Reward(kind, TicketsOfEachKind))];
}
