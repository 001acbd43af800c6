using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

// Whether the server can be reached, and reports for its operator.
public sealed partial class QVServerAction
{
    private const float ProcessCheckSeconds = 5;

    private Running processCheck;

    /// <summary>Asks whether the server is there, and tells the player if it is not.</summary>
    public void server_process_doing(Action<bool> answered)
    {
        if (!bLogined || processCheck.IsRunning)
        {
            Finish(false);
            return;
        }
        UI_Controller.Ins.SetTouchBlock(1);
        processCheck = Run(async ct =>
        {
            var text = await Notices.ShowWaiting(
                ServerTransport.Ins.Fetch(HttpMethod.Post, Wire.ProcessPath, ProcessCheckSeconds, ct)
            );
            UI_Controller.Ins.SetTouchBlock(0);
            App.Current.Post(() => Finish(text.Contains(Wire.ProcessAnswer))); // the callback may ask again
        });

        void Finish(bool isThere)
        {
            if (!isThere)
                Notices.Toast(Texts.Get("MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD"));
            answered(isThere);
        }
    }

    public void log_process_exit_doing(int reason, string message)
    {
        if (bLogined)
            Run(ct => Send("log_error_record", "log", ErrorRecord(reason, "prev_exit", message), ct));
    }

    /// <summary>Sent only for the one player whom the server has chosen.</summary>
    private void log_error_record_doing(int order, string name, string message)
    {
        if (bLogined && UN == QVGameSetting.Ins.i_error_log_user_no)
            Run(ct => Ask("log_error_record", "log", ErrorRecord(order, name, message), ct, isBackground: true));
    }

    private static JsonObject ErrorRecord(int order, string name, string message) =>
        new()
        {
            ["errorOrder"] = order,
            ["errorName"] = name,
            ["errorMsg"] = message,
        };
}
