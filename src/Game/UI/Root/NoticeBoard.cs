namespace Game;

/// <summary>Shows the player what the server client has to say.</summary>
public sealed class NoticeBoard
{
    public NoticeBoard()
    {
        var notices = Notices.Ins;
        notices.Popups.Add(Show);
        notices.Toasts.Add(text => UI_Controller.Ins.ShowToast(text));
        notices.Waiting.Add(Wait);
    }

    private static void Show(Notice notice)
    {
        var (title, text, ok) = (notice.Title, notice.Text, notice.Ok);
        if (notice.Cancel is { } no) UI_PopUp.MakePopUp_OK_CANCEL(title, text, ok.Text, ok.Click, no.Text, no.Click);
        else UI_PopUp.MakePopUp_OK(title, text, ok.Text, ok.Click);
    }

    private static void Wait(bool on)
    {
        if (on) UI_Controller.Ins.ShowProgressBar_Server();
        else if (UI_Controller.HasInstance) UI_Controller.Ins.DismissProgressBar_Server();
    }
}
