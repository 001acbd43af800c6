using Engine;

namespace Game;

/// <summary>
/// The server client's popups and toasts. A text that is still open is not shown again, so an hour without a network
/// leaves one message.
/// </summary>
internal static class Notices
{
    public static void Popup(string title, string text, Action? ok = null) =>
        Once(text, () => UI_PopUp.MakePopUp_OK(title, text, ok));

    public static void Ask(
        string title,
        string text,
        string okText,
        Action? ok,
        string cancelText,
        Action? cancel = null
    ) => Once(text, () => UI_PopUp.MakePopUp_OK_CANCEL(title, text, okText, ok, cancelText, cancel));

    public static void Toast(string text)
    {
        if (UIManager.HasBattle)
        {
            UI_Controller.Ins.ShowToast(text);
        }
        else
        {
            Popup(Texts.Get("AppName"), text);
        }
    }

    /// <summary>Shows or hides the progress indicator.</summary>
    public static void Wait(bool on)
    {
        if (on)
        {
            UI_Controller.Ins.ShowProgressBar_Server();
        }
        else if (UI_Controller.HasInstance)
        {
            UI_Controller.Ins.DismissProgressBar_Server();
        }
    }

    private static void Once(string text, Func<UI_PopUp?> make)
    {
        var open = App.Current.Shared<OpenPopups>();
        if (!open.TryGetValue(text, out var box) || !box.IsAlive())
        {
            open[text] = make();
        }
    }

    private sealed class OpenPopups : Dictionary<string, UI_PopUp?>;
}
