using Engine;

namespace Game;

/// <summary>How the server client speaks to the player. What is still to be read isn't said again: an hour without a network leaves one message.</summary>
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

    /// <summary>Whether the player is to see that the server is being waited for.</summary>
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
        var open = App.Current.Shared<Open>();
        if (!open.TryGetValue(text, out var box) || !box.IsAlive())
        {
            open[text] = make();
        }
    }

    private sealed class Open : Dictionary<string, UI_PopUp?>;
}
