/*
 * Registers the condition that lights each event badge. RedDotManager receives a function per key
 * and calls it when it evaluates, so the conditions read the data and settings of that moment. All
 * but the monthly attendance go through the local Add, which puts the common AreShown test in
 * front. A change of data reaches a badge only when its group is evaluated, as EventBadgeTriggers
 * does for purchases, gifts and exchanges.
 */
using static Game.RedDotKey;

namespace Game;

internal sealed class EventBadges : BadgeSet
{
    private const int FirstQuestWithBadges = 33;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;

    /// <summary>No event shows a badge before the guide has led to the popup.</summary>
    private static bool AreShown => Unlocks.HasReached(FirstQuestWithBadges);

    private static bool IsHoliday =>
        EventEndTimeUtil.IsEventOpen(Settings.i_attendance_chuseok_open, Settings.s_attendance_chuseok_end_time);

    public override void Register(RedDotManager badges)
    {
        // Registered without Add, because the calendar feature gates this badge instead of the
        // quest that gates the others.
        badges.RegisterCondition(
            ATTENDANCE_28,
            () => Unlocks.IsOpen(Feature.Calendar) && CanClaim(AttendanceKind.Monthly)
        );
        Add(EVENT_SEVEN_ATTENDANCE, () => CanClaim(AttendanceKind.Newcomer));
        Add(EVENT_CHUSEOK_ATTENDANCE, () => IsHoliday && CanClaim(AttendanceKind.Holiday));
        // With 35 stages cleared, 3 steps are reached, so the badge is lit while 2 or fewer are
        // claimed.
        Add(EVENT_STAGE_CLEAR, () => AdventurePath.Claimed < AdventurePath.Reached);
        // Capped at the number of areas: with 8 nodes and 6 areas the badge goes out at 6 taken,
        // though nodes are left over.
        Add(
            EVENT_CONQUEST_BUTTON,
            () =>
                !EventTabs.IsLocked(EventTabType.ConquestEventTab)
                && ConquestEvent.AreasTaken < Math.Min(Data.GetConquestClearCount(), ConquestEvent.Areas)
        );
        Add(EVENT_CONQUEST_REWARD, () => ConquestEvent.CanClaimFinal);
        Add(EVENT_HATCH_RECEIVE, () => Hatching.State == HatchState.Ready);
        Add(EVENT_HATCH_FOOD, () => Hatching.CanFeed(0));
        Add(EVENT_HATCH_SOAP, () => Hatching.CanFeed(1));
        Add(EVENT_HATCH_TOY, () => Hatching.CanFeed(2));
        Add(EVENT_HATCH_MISSION, () => Enumerable.Range(0, HatchMissions.Count).Any(HatchMissions.IsWorthClaiming));
        Add(EVENT_FIRST_BUY, () => FirstPurchase.CanClaim);
        Add(EVENT_LOYALTY, () => CumulativePayment.CanReceiveThrough(CumulativePayment.Claimed + 1));
        Add(EVENT_ACCOUNT_LINKING, () => QVServerAction.AccountId != null && !OneTimeGift.AccountLinking.IsPaid);
        Add(EVENT_NOTIFICATION, () => QVAlarm.Ins.IsNotificationPermissionAgreed && !OneTimeGift.Notifications.IsPaid);
        Add(EVENT_EXCHANGE_SHOP, () => EventExchange.CanBuyBountyZirer);
        Add(
            EVENT_EXCHANGE_CHUSEOK,
            () => EventTabs.IsOffered(EventTabType.ChuseokExchangeTab) && EventExchange.CanBuyHolidayZirer
        );

        void Add(RedDotKey key, Func<bool> condition) => badges.RegisterCondition(key, () => AreShown && condition());
    }

    /// <summary>
    /// Building a book for each question loses nothing, since its counts live in the player data.
    /// </summary>
    private static bool CanClaim(AttendanceKind book) => AttendanceBook.Of(book).CanClaim;
}
