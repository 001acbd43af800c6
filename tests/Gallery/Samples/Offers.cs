/*
 * Collects the samples of passes, the time attack, the newbie gift and the tabs of EventPopup. The
 * setups write to global singletons such as DB_PlayerGameData and QVGameSetting first, and only
 * then raise an event or open a popup. StartGift and LetTimeAttackEnd bring up event tags on the
 * scene, and OpenInFestival opens a popup while the seasonal offers run.
 */
using Engine;
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;
using static Game.EventTabType;

namespace Gallery;

internal sealed class OfferSamples : SampleSet
{
    /// <summary>
    /// Each tab listed here becomes a sample that opens through OpenInFestival and carries the
    /// tab's name in its title. CumulativePaymentTab is absent because it has its own sample, with
    /// the veteran player and no festival.
    /// </summary>
    private static readonly EventTabType[] Tabs =
    [
        FirstCashEventTab,
        BountyExchangeTab,
        ChuseokExchangeTab,
        TerragonExchangeEventTab,
        AccountLinkingTab,
        AlarmEventTab,
        CafeTab,
        ReviewTab,
        FriendReferralTab,
        BugReportTab,
    ];

    public override IEnumerable<Sample> Samples =>
        [
            new("popups/PassPopup", game => Open(game, new PassPopupArgs(PassType.KillPass))),
            Tapped(PassPopup, ", purchase", Players.Midway, "purchaseButton"),
            new("popups/PassPopup, premium", game => Open(game, new PassPopupArgs(PassType.KillPass)))
            {
                Player = Players.Veteran,
            },
            new("popups/PassPopup, daily", game => Open(game, new PassPopupArgs(PassType.DailyPass))),
            new("popups/PassPopup, festival", game => OpenInFestival(game, new PassPopupArgs(PassType.ChuseokPass))),
            new("popups/TimeAttackPopup", game => Open(game, TimeAttackPopup)),
            new(
                "popups/NewbiePopup",
                game =>
                {
                    StartGift(game);
                    Open(game, NewbiePopup);
                }
            ),
            new("situations/event tags", StartGift),
            new("situations/event tags, time is up", LetTimeAttackEnd),
            new("popups/EventPopup, offer of loyalty", game => Open(game, new EventPopupArgs(CumulativePaymentTab)))
            {
                Player = Players.Veteran,
            },
            .. Tabs.Select(tab => new Sample(
                $"popups/EventPopup, offer {tab}",
                game => OpenInFestival(game, new EventPopupArgs(tab))
            )),
        ];

    private static void StartGift(TestGame game)
    {
        // The time frame restarts at the present server time before the gift's values are written.
        // The event goes out after the last of them, so its listeners read the finished state.
        QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime());
        DB_PlayerGameData.Ins.evNewbieProgress.Value = 3;
        DB_PlayerGameData.Ins.firstCashCount.Value = 0;
        DB_PlayerGameData.Ins.eventHatchTime.Value = QVTime.GetEpochTime() + 999;
        GlobalEventModule.EmitEvent(EventProgress.Changed);
        game.Seconds(1.5f);
    }

    private static void LetTimeAttackEnd(TestGame game)
    {
        // The zero has to be stored before Updated is raised, or listeners would still read the
        // old remaining time.
        SaveFile.Values.Set("TimeAttack_RuntimeRemainingSeconds", 0);
        TimeAttackTimerService.Instance.Updated.Raise();
    }

    private static void OpenInFestival(TestGame game, PopupArgs popup)
    {
        KeepServerSilent(game);
        ServerAddress.Ins.IsOwn = true; // as in most games
        var settings = QVGameSetting.Ins;
        settings.i_pass_chuseok_open = settings.i_exchange_chuseok_open = 1;
        // The end lies nine days after the present wall time, so the exchanges are still running
        // on whatever day the samples are drawn. The terragon exchange reuses the same text.
        settings.s_exchange_chuseok_end_time = $"{Time.Wall.AddDays(9):yyyy-MM-dd HH:mm:ss}";
        settings.s_exchange_terragon_end_time = settings.s_exchange_chuseok_end_time;
        QVTime.Ins.restWeek2_ServerSec = 400_000;
        foreach (var name in (string[])["urlGooglePlay", "urlGooglePlayRec", "urlCommuENG"])
            WebPages.SetAddress(name, "https://page.example");
        Open(game, popup);
    }
}
