using Engine;

namespace Game;

/// <summary>Messages that freeze or end the game.</summary>
internal static class GameEnd
{
    /// <summary>Flushes the save file and quits.</summary>
    public static void FinishGame()
    {
        SaveFile.Values.Flush();
        GControl.TimeScale_Stop();
        App.Current.Quit();
    }

    /// <summary>Shows the maintenance notice, with the remaining time unless it is -1.</summary>
    public static void ShowMaintenance(string notice, int seconds)
    {
        var text = (notice.Length > 0 ? notice : Texts.Get("SERVER_MAINTAINANCE")) + "\n";
        if (seconds != -1)
            text += $"\n● {Durations.Left(seconds)}";
        Notices.Popup(Texts.Get("Sever"), text, FinishGame);
    }

    /// <param name="isSave">True when the save format has changed, false when the game is too old.</param>
    public static void ShowNewVersion(bool isSave)
    {
        GControl.TimeScale_Stop();
        UI_Controller.Ins.isForceQuit_FromServerOrder = true;
        if (isSave)
        {
            Notices.Popup(Texts.Get("Sever"), Texts.Get("NEED_RESTART_FOR_NEW_DB_DATA"), FinishGame);
        }
        else if (!WebPages.Exists(WebPage.Store))
        {
            Notices.Popup(Texts.Get("Sever"), Texts.Get("UPDATE_NEEDED"), FinishGame);
        }
        else
        {
            var client = QVServerAction.Ins;
            var hasCommunity = WebPages.Exists(WebPage.RegionalCommunity);
            Notices.Ask(
                Texts.Get("UPDATE_NEEDED"),
                $"{Texts.Get("UPDATE_GOTO_MARKET")}\n(UID_GS : {client.UID_GS})",
                Texts.Get("GO_UPDATE"),
                client.GoTo_Market_And_Quit,
                Texts.Get(hasCommunity ? "CafeShortcut" : "NoButton"),
                hasCommunity ? client.Goto_CAFE_Page_And_Quit : FinishGame
            );
        }
    }

    /// <summary>Tells the player why the server refused.</summary>
    /// <param name="code">Distinguishes the call sites of one error.</param>
    /// <param name="window">See <see cref="Notices.Popup"/>.</param>
    public static void ShowError(string message, string code = "", GameScenePopupIndex? window = null)
    {
        if (message.Split(':', 2) is [Suspension.ErrorName, .. var detail])
        {
            GControl.TimeScale_Stop();
            Suspension.Parse(string.Concat(detail)).Show();
            return;
        }
        if (ErrorTable.Find(message, code) is not { } error)
            return;
        if (error.Stops)
            GControl.TimeScale_Stop();
        if (error.After == AfterError.ExitOrClose)
            Notices.Ask(error.Title, error.Text, Texts.Get("YesButton"), FinishGame, Texts.Get("NoButton"));
        else
            Notices.Popup(error.Title, error.Text, error.After == AfterError.Exit ? FinishGame : null, window);
    }
}
