/*
 * Keeps the writing line, the send button, the lock cover and the hint in step with the chat by
 * polling. Each update takes a State snapshot, and Show redraws the controls when it differs from
 * the one drawn last. Enter and the public Send share one asynchronous path, which hands the text
 * to ChatSender and then removes from the line just what was taken.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Where the player writes, and the line that says why not.</summary>
public sealed class ChatInput : Component
{
    [Wired]
    private Field input = null!;

    [Wired]
    private PushButton sendButton = null!;

    [Wired]
    private SceneObject lockCover = null!;

    [Wired]
    private Label channelName = null!,
        enterMessage = null!;

    /// <summary>
    /// The snapshot drawn last. No snapshot equals null, so the reset in OnEnable forces a redraw
    /// at the next update, which also renews what the snapshot lacks, such as the notion of a
    /// channel's display name.
    /// </summary>
    private State? shown;

    private static ChatManager Chat => ChatManager.Instance;

    public override void OnWake()
    {
        base.OnWake();
        input.Submitted.Add(
            _ =>
            {
                Interface.Focused = input; // the next Enter begins the next line
                Send();
            },
            this
        );
    }

    public override void OnEnable()
    {
        base.OnEnable();
        shown = null;
    }

    // A ban, a quest, a new name and the clock all change the state, so it is compared instead of listened for.
    public override void OnUpdate()
    {
        base.OnUpdate();
        var type = Chat.CurrentChannelType;
        var reason = ChatLocks.On(type);
        // Show never reads the seconds. They are part of the snapshot so that each passing second
        // of a ban makes it differ and the lock's message is fetched again; other locks give 0 and
        // cause no such redraws.
        var banSeconds = reason == ChatLock.Banned ? QVGameSetting.Ins.ChatBanRemainSec : 0;
        var state = new State(type, reason, banSeconds, Chat.WaitingTerm, ChatSender.Ins.IsSendDelay);
        if (state != shown)
            Show(state);
    }

    public void Send() =>
        Run(async ct =>
        {
            input.Deactivate();
            var typed = input.Text;
            var result = await ChatSender.Ins.Send(typed, ct);
            // With "hello" sent and "hello you" in the line by now, " you" stays. If the line no
            // longer begins with the sent text, it is left as it is.
            if (result == SendResult.Taken && input.Text.StartsWith(typed, StringComparison.Ordinal))
                input.SetQuietly(input.Text[typed.Length..]); // the player may have gone on writing
            else if (result == SendResult.TooSoon)
            {
                enterMessage.Text = ChatSender.DelayMessage;
                BaseSimpleToastManager.Instance.SetToast(ChatSender.DelayMessage, localize: false);
            }
        });

    public void ExplainLock() => ChatLocks.On(Chat.CurrentChannelType).Explain();

    private void Show(State state)
    {
        shown = state;
        var isLocked = state.Lock != ChatLock.None;
        var name = ChatSettings.GetChannelDisplayName(state.Channel);
        var whyNot =
            isLocked ? state.Lock.Message()
            : state.WaitingTerm != null ? Texts.Get(state.WaitingTerm)
            : null;
        channelName.Text = state.Channel == ChatChannelType.Guild ? "-" : name;
        enterMessage.Text = whyNot ?? Texts.Format("ChatServerJoinMsg", name);
        // A lock goes before a waiting chat, and both go before the send delay. The delay refuses
        // the button but leaves the hint above as it was.
        sendButton.RefuseBecause(whyNot ?? (state.IsDelayed ? ChatSender.DelayMessage : null));
        lockCover.SetActive(isLocked);
        input.Limit = ChatSettings.MaxMessageLength;
        input.Interactable = !isLocked;
        if (!isLocked)
            return;
        input.Deactivate();
        input.SetQuietly("");
    }

    private readonly record struct State(
        ChatChannelType Channel,
        ChatLock Lock,
        int BanSeconds,
        string? WaitingTerm,
        bool IsDelayed
    );
}
