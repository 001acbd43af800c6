/*
 * Shows a name and, on Copy, puts the label's present text on the device's clipboard and confirms
 * it with a toast.
 */
using Engine;

namespace Game.Screens;

/// <summary>A player's name, which can be copied.</summary>
public sealed class PlayerName : Component
{
    [Wired]
    private Label words = null!;

    public void Show(string name) => words.Text = name;

    public void Copy()
    {
        App.Current.Device.Clipboard = words.Text;
        BaseSimpleToastManager.Instance.SetToast("OptionCopied");
    }
}
