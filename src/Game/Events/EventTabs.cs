using static Game.EventTabType;

namespace Game;

/// <summary>A page of the event popup.</summary>
public enum EventTabType
{
    AttendanceTab,
    AdventurePathTab,
    BountyExchangeTab,
    ConquestEventTab,
    HatchEventTab,
    CafeTab,
    ReviewTab,
    BugReportTab,
    AccountLinkingTab,
    AlarmEventTab,
    FirstCashEventTab,
    FriendReferralTab,
    TerragonExchangeEventTab,
    CumulativePaymentTab,
    ChuseokAttendanceTab,
    ChuseokExchangeTab,
}

public sealed record EventPopupArgs(EventTabType Tab) : PopupArgs(GameScenePopupIndex.EventPopup);

/// <summary>On the event bus when an event has moved on, so that tabs and banners ask again.</summary>
public enum EventProgress
{
    Changed,
}

/// <summary>Which events are offered, locked or finished.</summary>
public static class EventTabs
{
    private const int FirstQuestWithHatching = 8;
    private const int FirstQuestWithConquest = 49;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;

    public static bool IsOffered(EventTabType tab) =>
        tab switch
        {
            FirstCashEventTab => FirstPurchase.Claimed < FirstPurchase.Days.Count,
            AccountLinkingTab => Data.evAccountLinking.Value != 1,
            AlarmEventTab => Data.evNotification.Value != 1,
            CafeTab => WebPages.Exists(WebPage.Forum),
            ReviewTab => WebPages.Exists(WebPage.Store),
            FriendReferralTab => WebPages.Exists(WebPage.Referral),
            BugReportTab => WebPages.Exists(WebPage.BugBoard),
            TerragonExchangeEventTab => Settings.i_exchange_terragon_open != 0,
            ChuseokAttendanceTab => Settings.i_attendance_chuseok_open != 0,
            ChuseokExchangeTab => Settings.i_exchange_chuseok_open != 0,
            _ => true,
        };

    public static bool IsLocked(EventTabType tab) => !Unlocks.HasReached(FirstQuestOf(tab));

    /// <summary>What a click on the locked tab says; null when it is open.</summary>
    public static string? WhyLocked(EventTabType tab) => Unlocks.WhyLocked(FirstQuestOf(tab));

    /// <summary>A finished event goes to the end of the list.</summary>
    public static bool IsFinished(EventTabType tab) =>
        tab switch
        {
            AttendanceTab => AttendanceBook.Of(AttendanceKind.Newcomer).IsFinished,
            ChuseokAttendanceTab => AttendanceBook.Of(AttendanceKind.Holiday).IsFinished,
            AdventurePathTab => AdventurePath.Claimed == AdventurePath.TotalRewardCount,
            HatchEventTab => Hatching.State == HatchState.Ended,
            ConquestEventTab => ConquestEvent.IsFinished,
            AlarmEventTab => Data.evNotification.Value > 0,
            _ => false,
        };

    /// <summary>Whether the battle screen has a banner that leads to the tab.</summary>
    public static bool HasBanner(EventTabType tab) =>
        tab switch
        {
            HatchEventTab => !IsLocked(tab) && Hatching.State is (HatchState.Feeding or HatchState.Ready),
            ConquestEventTab => !IsLocked(tab) && !IsFinished(tab),
            FirstCashEventTab => Hatching.State == HatchState.Hatching && Data.firstCashCount.Value < 1,
            _ => false,
        };

    private static int FirstQuestOf(EventTabType tab) =>
        tab switch
        {
            HatchEventTab => FirstQuestWithHatching,
            ConquestEventTab => FirstQuestWithConquest,
            _ => int.MinValue,
        };
}
