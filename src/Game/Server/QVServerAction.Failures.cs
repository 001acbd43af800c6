using Engine;

namespace Game;

// Reports failed requests to the player.
public sealed partial class QVServerAction
{
    private const float OutageNoticeSeconds = 4;

    private bool isOutageTold;
    private double outageNoticeEnd;

    /// <summary>Shows the error, if there is one. Maintenance and a required update also stop the game.</summary>
    /// <param name="isBackground">The player has not asked for it, and hears only once that the server is away.</param>
    internal void ReportFailure(ServerAnswer answer, bool isBackground = false)
    {
        if (answer.Outcome != Outcome.Done)
        {
            Log.Info(
                "Server",
                $"{answer.Outcome}: {answer.Transport} {answer.Result} {answer.Message} {answer.Detail}"
            );
        }
        if (isBackground && answer.IsRetryable)
        {
            TellOfOutage();
            return;
        }
        switch (answer.Outcome)
        {
            case Outcome.Lost:
                ReportTransportFailure(answer);
                break;
            case Outcome.ServerFailed:
                // The own server shares the disk with the save file.
                Notices.Toast(Texts.Get(SaveFile.Values.IsFailing ? "SavesRefused" : "MESSAGE_INTERNAL_SERVER_ERROR"));
                break;
            case Outcome.Refused when !ServerListener.AnyExplains(answer.Message):
                if (answer.Message == ErrorTable.PlaysElsewhere)
                    GiveWay();
                GameEnd.ShowError(answer.Message, window: answer.Window);
                break;
            case Outcome.Handled when answer.Plain is { Term: { } term } error:
                Notices.Popup(
                    Texts.Get("Sever"),
                    SupportMail.TextWithAddress(term) + (error.Suffix ?? "\n" + Label.Plain(answer.Detail)),
                    error.LeadsToForum && WebPages.Exists(WebPage.Community) ? Goto_CAFE_Page : null,
                    answer.Window,
                    shortText: Texts.Get("TransportError")
                );
                break;
            case Outcome.Handled when answer.Result == "GM_SERVER_MAINTAINANCE":
                StopForMaintenance(answer);
                break;
            case Outcome.Handled when answer.Result is "NEW_VERSION_GAME" or "NEW_SAVE_VERSION":
                funnel_boot_put_once("update_required", answer.Result == "NEW_VERSION_GAME" ? 1 : 2);
                GameEnd.ShowNewVersion(isSave: answer.Result == "NEW_SAVE_VERSION");
                break;
        }
    }

    /// <summary>For a save that the player waits for: he hears of its failure even if he knows that the server is away.</summary>
    internal void TellOfNextOutage() => isOutageTold = false;

    // The game goes on: progress stays on this device until the next save arrives.
    private void TellOfOutage()
    {
        // On a full disk nothing "stays on this device", and the player has been told.
        if (isOutageTold || SaveFile.Values.IsFailing || PopupManager.IsQuiet)
            return;
        isOutageTold = true;
        if (Time.RealNow < outageNoticeEnd) // still in sight, though the player has asked for something since
            return;
        outageNoticeEnd = Time.RealNow + OutageNoticeSeconds;
        Notices.Toast(Texts.Get("DUEL_NETWORK_DEFEAT"), seconds: OutageNoticeSeconds);
    }

    private static void ReportTransportFailure(ServerAnswer answer)
    {
        if (answer.IsUnreachable)
        {
            Notices.Toast(Texts.Get("TransportError"));
            return;
        }
        Notices.Popup(
            Texts.Get("TransportTitle"),
            answer.Transport switch
            {
                Transport.Status => Texts.Format("TransportStatus", answer.Detail),
                Transport.ConnectionTimedOut => Texts.Get("TransportConnectionTimedOut"),
                Transport.TimedOut => Texts.Get("TransportTimedOut"),
                _ => Texts.Get("TransportAborted"),
            },
            window: answer.Window,
            shortText: Texts.Get("TransportError")
        );
    }

    private void StopForMaintenance(ServerAnswer answer)
    {
        GControl.TimeScale_Stop();
        if (bLogined)
        {
            account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_SERVER_MAINTAINANCE, true);
            bLogined = false;
        }
        GameEnd.ShowMaintenance(answer.Text("ntmsg"), answer.Int("scd"));
    }
}
