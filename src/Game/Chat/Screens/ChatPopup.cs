/*
 * Lists the current channel's messages and keeps the tabs, the sender panel and the blacklist in
 * step with them. Signals from ChatManager drive it: a changed chat redraws the tabs, a changed
 * feed rebuilds the list, and a closed chat hides the popup. Selecting a bubble opens the sender
 * panel, whose target decides which bubble is marked.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The messages of one channel, with tabs for the others.</summary>
public sealed class ChatPopup : PopupObjectParent
{
    /// <summary>A reader this near to the newest message follows the next one.</summary>
    private const float AutoScrollBottomThreshold = 0.05f;

    private readonly List<ChatBubble> bubbles = [];

    /// <summary>By <see cref="ChatChannelType"/>.</summary>
    [Wired]
    private UITab[] tab = null!;

    [Wired]
    private Label notice = null!;

    [Wired]
    private Scroll messages = null!;

    [Wired]
    private Template bubble = null!;

    [Wired]
    private ChatSenderPanel senderPanel = null!;

    [Wired]
    private BlacklistPanel blacklist = null!;

    /// <summary>Whose messages are in the list.</summary>
    private ChatChannelType? listed;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ChatPopup;

    private static ChatManager Chat => ChatManager.Instance;

    public override bool CanOpen() => ChatSettings.CanUseChat;

    public override void OnInitialize()
    {
        // The enum's value is the index into the tabs, here and in ShowChannel, so a new channel
        // type needs a tab at its place in the array.
        foreach (var type in Enum.GetValues<ChatChannelType>())
            tab[(int)type].OnClick.Add(_ => Chat.ChangeChatChannel(type), this);
        Chat.Changed.Add(ShowChannel, this);
        Chat.Feed.Changed.Add(FollowMessages, this);
        Chat.Closed.Add(HidePopup, this);
    }

    public override void OnShow()
    {
        senderPanel.Close();
        blacklist.Close();
        ShowChannel();
        ShowMessages();
        ScrollToBottom();
    }

    public override void OnRevealed()
    {
        // The chat may have become unavailable while something else covered the popup, and CanOpen
        // guards just the opening.
        if (!CanOpen())
        {
            HidePopup();
            return;
        }
        ShowChannel();
        FollowMessages();
        if (blacklist.Object.ActiveSelf)
            blacklist.Open(); // a profile can block and unblock, too
    }

    public void OpenBlackList()
    {
        senderPanel.Close();
        blacklist.Open();
    }

    public void Select(ChatBubble tapped)
    {
        if (tapped.IsMine)
            return;
        // The blacklist and the sender panel take turns: opening one closes the other.
        blacklist.Close();
        senderPanel.Open(tapped.Packet, tapped.Body);
        MarkSelected();
    }

    public void CloseSenderPanel()
    {
        senderPanel.Close();
        MarkSelected();
    }

    /// <summary>
    /// Compared by reference, so that of two messages with the same content just the tapped one is
    /// marked. A closed panel has a null target.
    /// </summary>
    private void MarkSelected() =>
        bubbles.ForEach(view => view.IsSelected = ReferenceEquals(view.Packet, senderPanel.Target));

    private void ShowChannel()
    {
        notice.Text = ChatSettings.Notice;
        foreach (var type in Enum.GetValues<ChatChannelType>())
        {
            tab[(int)type].Object.SetActive(ChatSettings.IsChannelButtonVisible(type));
            tab[(int)type].SetSelected(type == Chat.CurrentChannelType);
        }
    }

    private void FollowMessages()
    {
        // The feed also reports while the popup is hidden. Nothing is lost by skipping that,
        // because OnShow lists everything again.
        if (!Object.Active)
            return;
        // Measured before ShowMessages, which changes the content's height. A new channel or a
        // list that fits its window goes to the newest message; otherwise a position of 0.03
        // follows and one of 0.2 stays where the reader is.
        var showsNewest =
            listed != Chat.CurrentChannelType
            || messages.Content.Rect.Height <= messages.View.Rect.Height
            || messages.Position.Y <= AutoScrollBottomThreshold;
        ShowMessages();
        if (showsNewest)
            ScrollToBottom();
    }

    private void ShowMessages()
    {
        var channel = Chat.CurrentChannelType;
        listed = channel;
        bubble.ShowEach(Chat.Feed.Messages, bubbles, messages.Content.Object, (view, each) => view.Show(each, channel));
        // The rebuilt list may show other packets in its bubbles, so the mark has to be set anew.
        MarkSelected();
    }

    private void ScrollToBottom()
    {
        messages.Stop();
        // Position 0 is the end with the newest message, as the threshold test in FollowMessages
        // assumes. The scroll is stopped first so that leftover motion does not carry it away
        // again.
        messages.Position = default;
    }
}
