using Engine;

namespace Game;

// Keeps a player from starting a second request while the first is waiting for its answer.
public sealed partial class QVServerAction
{
    private const float BusyCooldownSeconds = 0.3f;

    private bool isAwaitingAnswer;
    private double busyEnd;

    private bool IsBusy => Time.Now < busyEnd;

    /// <summary>Enters the busy state. Returns true when the caller must not send its request now.</summary>
    public bool IsConnection()
    {
        if (!bLogined || Notices.MustWait(IsBusy))
            return true;
        isAwaitingAnswer = true;
        busyEnd = Time.Now + QVGameSetting.Ins.i_max_server_connection_sec;
        UI_Controller.Ins.SetTouchBlock(1);
        return false;
    }

    public void EndServerConnection()
    {
        if (!isAwaitingAnswer)
            return;
        isAwaitingAnswer = false;
        busyEnd = Time.Now + BusyCooldownSeconds;
    }

    private void EndOverdueRequest()
    {
        if (isAwaitingAnswer && !IsBusy)
        {
            Notices.Popup(Texts.Get("TITLE_ERROR"), Texts.Get("MESSAGE_SERVER_PROCESS_ERROR"));
            EndServerConnection();
        }
    }
}
