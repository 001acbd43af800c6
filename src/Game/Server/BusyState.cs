using Engine;

namespace Game;

// Keeps a player from starting a second request while the first is waiting for its answer.
public sealed partial class QVServerAction
{
    private const float BusyCooldownSeconds = 0.3f;

    private bool isBusy;
    private bool hasRequestEnded = true;
    private float busySeconds;
    private float secondsSinceRequestEnded;

    /// <summary>Enters the busy state. Returns true when the caller must not send its request now.</summary>
    /// <param name="LOGIN">Whether the request is allowed without a login.</param>
    public bool IsConnection(bool LOGIN = false, bool PROGRESSBAR = true)
    {
        if (!bLogined && !LOGIN)
        {
            return true;
        }
        if (isBusy)
        {
            Notices.Toast(Texts.Get("SERVER_DOING_BEFORE_ACTION_WAIT_PLEASE"));
            return true;
        }
        isBusy = true;
        hasRequestEnded = false;
        busySeconds = 0;
        secondsSinceRequestEnded = 0;
        UI_Controller.Ins.SetTouchBlock(1);
        if (PROGRESSBAR)
        {
            Notices.Wait(true);
        }
        return false;
    }

    public void EndServerConnection(bool EXACTLY_FINISH = false)
    {
        hasRequestEnded = true;
        isBusy &= !EXACTLY_FINISH;
        Notices.Wait(false);
    }

    private void UpdateBusyState()
    {
        if (!isBusy)
        {
            return;
        }
        if (hasRequestEnded)
        {
            secondsSinceRequestEnded += Time.Delta;
            isBusy = secondsSinceRequestEnded <= BusyCooldownSeconds;
            return;
        }
        busySeconds += Time.Delta;
        if (busySeconds > QVGameSetting.Ins.i_max_server_connection_sec)
        {
            Notices.Popup(Texts.Get("TITLE_ERROR"), Texts.Get("MESSAGE_SERVER_PROCESS_ERROR"));
            EndServerConnection();
        }
    }
}
