/*
 * Takes typed text to the channel on show and returns what became of it. Send deals with a coupon
 * command first, then checks the connection, the locks, blank text and the delay, and publishes
 * only after all of these. For some players Publish first asks the server's log, whose answer
 * decides whether the message goes out. Settle turns the outcome into a SendResult and starts the
 * next delay.
 */
using Engine;
using Protocol;

namespace Game;

public enum SendResult
{
    /// <summary>The typed text is dealt with: published, redeemed as a coupon, or blank.</summary>
    Taken,
    /// <summary>
    /// Send has shown the player nothing in this case; DelayMessage offers a text for it.
    /// </summary>
    TooSoon,
    Refused,
}

/// <summary>Takes what the player has typed through the send locks and the delay to the channel on show.</summary>
public sealed class ChatSender
{
    private const double CouponCommandCoolTimeSeconds = 3;

    private static readonly string[] CouponCommands = ["/쿠폰", "/coupon"];

    private bool isSending;
    private double nextSendAt;
    private double nextCouponAt;

    public static ChatSender Ins => App.Current.Shared<ChatSender>();
    public static string DelayMessage => Texts.Format("LimitChat", SendDelaySeconds);

    /// <summary>
    /// True both while a message is under way and during the pause after a published one.
    /// </summary>
    public bool IsSendDelay => isSending || Time.RealNow < nextSendAt;

    private static QVGameSetting Settings => QVGameSetting.Ins;
    private static ChatManager Chat => ChatManager.Instance;

    private static float SendDelaySeconds =>
        ChatLocks.IsGuestAccount ? Settings.f_chat_send_delay_seconds_guest : Settings.f_chat_send_delay_seconds;

    /// <summary>The code of a coupon command, empty when it has none; null for any other text.</summary>
    public static string? ParseCouponCommand(string typed)
    {
        // Splitting into two parts at most keeps spaces within the code: "/coupon AB 12" gives "AB
        // 12". "/COUPON" alone gives "", and "/coupons" gives null because the whole first word
        // must match.
        var words = typed.Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
        return CouponCommands.Contains(words[0], StringComparer.OrdinalIgnoreCase)
            ? words.ElementAtOrDefault(1) ?? ""
            : null;
    }

    public async Task<SendResult> Send(string typed, CancellationToken ct)
    {
        // This comes before the other checks, so a coupon can be redeemed without a chat
        // connection, under a ban or during the send delay.
        if (ParseCouponCommand(typed) is { } code)
        {
            Redeem(code);
            return SendResult.Taken;
        }
        if (!Chat.IsReadyToChat)
        {
            BaseSimpleToastManager.Instance.SetToast(Chat.WaitingTerm ?? "ConnectingSever"); // an idle player is back
            return SendResult.Refused;
        }
        if (ChatLocks.On(Chat.CurrentChannelType) is not ChatLock.None and var reason)
        {
            reason.Explain();
            return SendResult.Refused;
        }
        var message = ChatRules.NormalizeMessage(typed, ChatSettings.MaxMessageLength);
        if (message == "")
            return SendResult.Taken;
        if (IsSendDelay)
            return SendResult.TooSoon;
        // Set before the first await, so that a second Send during the wait returns TooSoon. The
        // finally block clears it after a cancellation or an exception too; otherwise no later
        // message could be sent.
        isSending = true;
        try
        {
            return Settle(await Publish(OwnPacket(WordFilter.ReplaceBadWords(message)), ct));
        }
        finally
        {
            isSending = false;
        }
    }

    private static async Task<PublishResult> Publish(ChatPacket packet, CancellationToken ct)
    {
        if (!Settings.IsChatForceLogUser(packet.UserNum))
            return await Chat.Publish(packet, ct);
        // Send has just checked that the channel is subscribed, so the name is not null here. It
        // is kept for comparison, since the channel can change during the wait for the log; the
        // message is then refused instead of reaching another channel.
        var channel = Chat.CurrentChannelName!;
        var logged = await QVServerAction.Ins.log_chat_focus_doing(Chat.CurrentChannelType, channel, packet, ct);
        if (logged == ChatLogResult.Failed || Chat.CurrentChannelName != channel)
            return PublishResult.Refused;
        if (logged == ChatLogResult.Publish)
            return await Chat.Publish(packet, ct);
        // With any other log result the line is added to this player's feed only, and counts as
        // published, so the send delay starts as usual.
        Chat.Feed.Add(new ChatLine(0, channel, packet));
        return PublishResult.Published;
    }

    private SendResult Settle(PublishResult result)
    {
        switch (result)
        {
            case PublishResult.Published:
                // The delay runs from the answer, not from the key press, and a refused message
                // does not start one.
                nextSendAt = Time.RealNow + SendDelaySeconds;
                return SendResult.Taken;
            case PublishResult.TooSoon:
                return SendResult.TooSoon;
            case PublishResult.Banned: // since the last main check, which tells until when
                QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
                return SendResult.Refused;
            default:
                BaseSimpleToastManager.Instance.SetToast("ChatNotSent");
                return SendResult.Refused;
        }
    }

    private static ChatPacket OwnPacket(string message)
    {
        var (data, rank) = (DB_PlayerGameData.Ins, Profiles.OwnStageRank);
        // A rank outside 1 to i_chat_unrank is sent as -1, which ChatNameTag shows as "-": with a
        // limit of 100, rank 101 becomes -1.
        return new ChatPacket(
            Identity.Ins.ServerNumber,
            QVServerAction.OwnUser,
            data.nickname.Value,
            message,
            RankingOrder: rank >= 1 && rank <= Settings.i_chat_unrank ? rank : -1,
            data.equippedProfileCharKey.Value,
            data.playerGender.Value,
            data.equippedProfileFrameKey.Value
        );
    }

    private void Redeem(string code)
    {
        if (code == "")
            BaseSimpleToastManager.Instance.SetToast("CouponEmpty");
        else if (Time.RealNow >= nextCouponAt && QVServerAction.CheckOnline())
        {
            // A code typed within 3 seconds of the last request is dropped, though Send still
            // returns Taken.
            nextCouponAt = Time.RealNow + CouponCommandCoolTimeSeconds;
            QVServerAction.Ins.event_coupon_get_reward_doing(code);
        }
    }
}
