using Engine;

namespace Game;

// What the player hears of answers that are none.
public sealed partial class QVServerAction
{
    /// <summary>Tells what went wrong, if anything did, and does what the server orders: maintenance and new versions stop the game.</summary>
    private void Tell(ServerAnswer answer)
    {
        Notices.Wait(false);
        if (answer.Outcome != Outcome.Done)
        {
            Log.Info(
                "Server",
                $"{answer.Outcome}: {answer.Transport} {answer.Result} {answer.Message} {answer.Detail}"
            );
        }
        switch (answer.Outcome)
        {
            case Outcome.Lost:
                TellLost(answer);
                break;
            case Outcome.Refused:
                GameEnd.ShowError(answer.Message);
                break;
            case Outcome.Settled when answer.Plain is { Term: { } term } error:
                Notices.Popup(
                    Texts.Get("Sever"),
                    Texts.Get(term) + error.Addition,
                    error.LeadsToForum ? Goto_CAFE_Page : null
                );
                break;
            case Outcome.Settled when answer.Result == "GM_SERVER_MAINTAINANCE":
                StopForMaintenance(answer);
                break;
            case Outcome.Settled when answer.Result is "NEW_VERSION_GAME" or "NEW_SAVE_VERSION":
                GameEnd.ShowNewVersion(isSave: answer.Result == "NEW_SAVE_VERSION");
                break;
        }
    }

    private static void TellLost(ServerAnswer answer)
    {
        if (answer.Transport == Transport.Error)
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
            }
        );
    }

    private void StopForMaintenance(ServerAnswer answer)
    {
        GControl.TimeScale_Stop();
        if (bLogined)
        {
            Notices.Wait(true);
            account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_SERVER_MAINTAINANCE, true);
            bLogined = false;
        }
        GameEnd.ShowMaintenance(answer.Text("ntmsg"), answer.Int("scd"));
    }
}
