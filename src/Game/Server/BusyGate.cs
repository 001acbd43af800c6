using Engine;

namespace Game;

// For what a player starts and may not start twice: whoever asks closes the gate, and opens it with the answer.
public sealed partial class QVServerAction
{
    private const float OpensAfter = 0.3f;

    private bool isGateClosed,
        hasGateEnded = true;
    private float gateTime,
        gateEndTime;

    /// <summary>True when the caller must not ask now; the player has been told why.</summary>
    /// <param name="LOGIN">Whether it also goes without a login.</param>
    public bool IsConnection(bool LOGIN = false, bool PROGRESSBAR = true)
    {
        if (!bLogined && !LOGIN)
        {
            return true;
        }
        if (isGateClosed)
        {
            Notices.Toast(Texts.Get("SERVER_DOING_BEFORE_ACTION_WAIT_PLEASE"));
            return true;
        }
        (isGateClosed, hasGateEnded, gateTime, gateEndTime) = (true, false, 0, 0);
        UI_Controller.Ins.SetTouchBlock(1);
        if (PROGRESSBAR)
        {
            Notices.Wait(true);
        }
        return false;
    }

    public void EndServerConnection(bool EXACTLY_FINISH = false)
    {
        hasGateEnded = true;
        isGateClosed &= !EXACTLY_FINISH;
        Notices.Wait(false);
    }

    private void WatchGate()
    {
        if (!isGateClosed)
        {
            return;
        }
        if (hasGateEnded)
        {
            gateEndTime += Time.Delta;
            isGateClosed = gateEndTime <= OpensAfter;
            return;
        }
        gateTime += Time.Delta;
        if (gateTime > QVGameSetting.Ins.i_max_server_connection_sec)
        {
            Notices.Popup(Texts.Get("TITLE_ERROR"), Texts.Get("MESSAGE_SERVER_PROCESS_ERROR"));
            EndServerConnection();
        }
    }
}
