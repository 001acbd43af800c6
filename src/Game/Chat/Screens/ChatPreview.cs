/*
 * Shows the newest chat message in a strip that slides between a wide and a narrow form. Show
 * redraws the switch and the strip when the chat changes, and ends in ShowLine, which also runs by
 * itself when the feed or the texts change. Pressing the strip leads to the popup, to a connection
 * attempt or to a toast, depending on how far the chat is available.
 */
using Engine;

namespace Game.Screens;

/// <summary>The last line of the chat on the battle screen. Switched off, only the switch remains.</summary>
public sealed class ChatPreview : Component
{
    private const float OnWidth = 428;
    private const float OffWidth = 130;
    private const float SlideSeconds = 0.25f;
    private const float FadeSeconds = 0.3f;

    [Wired]
    private Box strip = null!;

    [Wired]
    private Label line = null!;

    [Wired("switch")]
    private Image knob = null!;

    [Wired]
    private Sprite switchOn = null!,
        switchOff = null!;
    private Tween slide;

    private static ChatManager Chat => ChatManager.Instance;

    public override void OnStart()
    {
        base.OnStart();
        Chat.Changed.Add(Show, this);
        Chat.Feed.Changed.Add(ShowLine, this);
        Texts.Changed.Add(ShowLine, this);
        Show();
    }

    public void Open()
    {
        // Tried from best to worst: a ready chat opens, a usable one without a connection is
        // connected by this press and needs another to open, and anything else is explained by a
        // toast.
        if (Chat.IsReadyToChat)
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.ChatPopup);
        else if (ChatSettings.CanUseChat)
            Chat.ConnectChat();
        else
            BaseSimpleToastManager.Instance.SetToast("ConnectionlessServer");
    }

    public void Switch()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        Chat.SetChatEnabledByUser(!ChatSettings.IsChatEnabledByUser);
    }

    private void Show()
    {
        var isOn = ChatSettings.IsChatEnabledByUser;
        strip.Object.SetActive(ChatSettings.IsChatAvailableByServer);
        knob.Sprite = isOn ? switchOn : switchOff;
        line.Object.SetActive(isOn);
        // A quick second switch would otherwise leave two slides pulling at the width. The new one
        // starts from the size reached so far and changes the width alone.
        slide.Cancel();
        var size = strip.Size with { X = isOn ? OnWidth : OffWidth };
        slide = strip.SizeTo(size, SlideSeconds, new TweenOptions(Ease.OutCubic));
        ShowLine();
    }

    private void ShowLine()
    {
        // Waiting goes before any message, and an empty feed gets the text for a finished
        // connection. The name and the message pass through Label.Plain, while the colour tag
        // around them stays markup.
        var text =
            Chat.WaitingTerm != null ? Texts.Get("ConnectingSever")
            : Chat.Feed.Messages is [.., var last]
                ? $"<color=#88FFFF>{Label.Plain($"[{last.NickName}]")}</color> {Label.Plain(last.Message)}"
            : Texts.Get("ChatConectDone");
        // Signals also come when the newest line is still the same; without this test each would
        // restart the fade.
        if (text == line.Text)
            return;
        line.Text = text;
        line.FadeTo(1, FadeSeconds, from: 0);
    }
}
