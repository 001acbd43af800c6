/*
 * Plays the chat as a user does, with taps and keys, and checks the results in labels, in the feed
 * and in the server's database. The tests of ChatTests use the game and server that OnlineTestBase
 * provides, and usually go through Rename, OpenChat and Write before they look. Some change a
 * setting or a database row behind the game's back first, so the order of those steps matters.
 * ChatTextTests needs no server and calls the coupon parser and the name tags directly.
 */
using Engine;
using Game.Screens;
using Game.Tests.Social;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Chat;

public sealed class ChatTests : OnlineTestBase
{
    private string Typed => Find<Field>("input").Text;
    private string EnterMessage => Find<Label>("enterMessage").Text;

    [Fact]
    public void A_line_in_any_script_comes_back_as_plain_text_and_the_next_must_wait()
    {
        Game.Rename("Ann");
        Game.OpenChat();

        // The outer spaces are dropped, the tags stay as typed and the swear word comes back as
        // four asterisks.
        Game.Write("  <b>안녕</b> shit ");
        Game.WaitForLine("Ann: <b>안녕</b> ****");
        Assert.Equal("", Typed);
        Assert.EndsWith(Label.Plain("<b>안녕</b> ****"), Find<Label>("chatPreview/line").Text);

        // The input is not tapped again. The second Enter falls within the ten seconds since the
        // first line, so "more" is not sent and stays in the field.
        Game.Key(Key.Enter);
        Game.Type("more");
        Game.Key(Key.Enter);
        Game.Seconds(0.2f);
        Assert.Equal(("more", "You can write once every 10 seconds."), (Typed, EnterMessage));
    }

    [Fact]
    public void An_input_method_keeps_its_keys_and_its_last_syllable_is_sent()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        Game.Tap("input");

        // Compose sets a syllable that is still being formed and Type commits one. Text therefore
        // holds only "안", while the label already shows "안녕".
        Game.Compose("아");
        Game.Type("안");
        Game.Compose("녀");
        // While a syllable is being formed these keys belong to the input method. If the game
        // acted on them, Backspace would delete "안", Enter would send it and Escape could close
        // the chat.
        foreach (var key in new[] { Key.Backspace, Key.Enter, Key.Escape })
            Game.Key(key);
        Game.Compose("녕");
        Assert.Equal(("안", "안녕"), (Typed, Find<Label>("input/label").Text));
        // The button is pressed while "녕" is still uncommitted, so sending has to take that
        // syllable along.
        Press("sendButton");

        Game.WaitForLine("Ann: 안녕");
    }

    [Fact]
    public void The_locked_input_says_why_and_leads_to_the_nickname()
    {
        Data.nowQuestNum.Value = 58;
        Game.OpenChat();
        Assert.Contains("59", EnterMessage);

        // Quest 200 lies beyond the quest lock. Rename was not called, so the initial nickname is
        // the reason that remains, and Enter on its message leads to the nickname panel.
        Data.nowQuestNum.Value = 200;
        Press("lockCover");
        Assert.Equal([Texts.Get("ChatInitialNickname")], Steps.Messages());
        Game.Key(Key.Enter);
        Game.Seconds(1);

        Assert.True(Game.Get<NicknamePanel>().Object.Active);
    }

    [Fact]
    public void A_new_ban_locks_the_input_at_the_first_line_and_shows_its_end()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        // The ban ends 6 hours and 6 seconds from now, so right after the line the remaining time
        // reads 06:00:06 or 06:00:05. The row is written directly, and the game learns of it only
        // when it sends "hello".
        var end = Server.Server.Get<Calendar>().Epoch + 6 * 3600 + 6;
        Server.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET chat_ban_end = {end}"));

        Game.Write("hello");

        Assert.Matches(@"banned.* Until 2026-01-0\d \d\d:\d\d \(06:00:0[56]", EnterMessage);
        Assert.False(Find<Field>("input").Interactable);

        // Four seconds later the same countdown must have dropped to between 06:00:02 and
        // 06:00:00.
        Game.Seconds(4);
        Press("sendButton");
        Assert.Matches(@"banned.* Until .* .06:00:0[0-2]", Find<Label>("countText").Text);
    }

    [Fact]
    public void A_ban_that_ends_opens_the_input_at_once()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        var end = Server.Server.Get<Calendar>().Epoch + 3;
        Server.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET chat_ban_end = {end}"));
        // This request tells the game of the ban without a line being written. After 1 second the
        // input is locked; 3 more make 4, which is past the end at 3, and it opens without another
        // request from the test.
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        Game.Seconds(1);
        Assert.False(Find<Field>("input").Interactable);

        Game.Seconds(3);
        Assert.True(Find<Field>("input").Interactable);
    }

    /// <summary>
    /// The writer sees the line in both cases and it is logged in both. If the silenced setting
    /// names user 1, no row reaches chat_lines.
    /// </summary>
    [Theory, InlineData("", 1), InlineData("1", 0)]
    public void A_watched_players_line_is_logged_first(string silenced, int published)
    {
        Game.Rename("Ann");
        Server.Server.Get<Config>().Set("server_chat_silenced", silenced);
        QVGameSetting.Ins.ParseChatForceLogUserNoList("0");
        Game.OpenChat();

        Game.Write("hello");

        Game.WaitForLine("Ann: hello");
        Assert.Equal(1, Count($"SELECT count(*) FROM chat_logs WHERE message = 'hello' AND channel LIKE '% - 1'"));
        Assert.Equal(published, Count($"SELECT count(*) FROM chat_lines WHERE user = 1"));
    }

    [Fact]
    public void A_coupon_command_is_redeemed_instead_of_published()
    {
        Game.Rename("Ann");
        Operate("coupon", "SPRING", "40", "10", "30");
        Game.OpenChat();

        // The command is recognised despite its capital and the extra spaces. The message shows
        // that it was handled, and the empty count that nobody else gets to read the code.
        Game.Write("/Coupon  spring ");

        Assert.Equal([Texts.Get("CouponSend")], Steps.Messages());
        Assert.Equal(0, Count($"SELECT count(*) FROM chat_lines WHERE user = 1"));
    }

    [Fact]
    public void A_blocked_sender_is_hidden_at_once_and_after_a_restart_until_unblocked()
    {
        Game.OpenChat();
        // The player has written nothing here, so the last bubble belongs to somebody else.
        var rival = TapLastBubble();
        Press("blockSender");
        Assert.DoesNotContain(rival, ChatManager.Instance.Feed.Messages);

        Restart();
        Game.OpenChat();
        // Compares by sender, so that other lines of the blocked user would be noticed too.
        Assert.DoesNotContain(ChatManager.Instance.Feed.Messages, packet => packet.UserNum == rival.UserNum);
        Press("blacklistButton");
        Assert.Equal("1/10", Find<Label>("blockedCount").Text);
        Press("unblock");

        // Unblocking brings back the line that was hidden, not just later ones.
        Assert.Contains(rival, ChatManager.Instance.Feed.Messages);
    }

    [Fact]
    public void Reports_are_limited_by_a_pause_and_by_the_day()
    {
        QVGameSetting.Ins.i_chat_report_cooltime = 3;
        QVGameSetting.Ins.i_chat_report_day_limit = 2;
        Game.OpenChat();
        var rival = TapLastBubble();
        Press("reportSender");
        Assert.Matches($@"\] has reported \[ .*{rival.NickName}", Assert.Single(Steps.Messages()));

        // The button has stored the first report. At once, a second is refused by the pause of 3
        // seconds; after 4 seconds it is stored; after 4 more the pause is over, but the limit of
        // 2 a day refuses the third.
        foreach (var (pause, stored) in new[] { (0, 1), (4, 2), (4, 2) })
        {
            Game.Seconds(pause);
            ChatReports.ReportUser(rival);
            Game.Frames(2);
            Assert.Equal(stored, Count($"SELECT count(*) FROM chat_reports WHERE reported = {rival.UserNum}"));
        }
    }

    [Fact]
    public void A_guild_of_rivals_talks_in_its_own_channel()
    {
        Game.OpenChat();
        GuildManager.Instance.AutoJoinGuild();
        Game.Until(() => GuildManager.Instance.Members.Count > 1);

        Game.Until(() => ChatManager.Instance is { CurrentChannelType: ChatChannelType.Guild, IsReadyToChat: true });

        // Subset takes the larger set first. An empty set would pass it, so the speakers are
        // checked for that beforehand.
        var speakers = ChatManager.Instance.Feed.Messages.Select(packet => packet.UserNum).ToHashSet();
        Assert.NotEmpty(speakers);
        Assert.Subset(GuildManager.Instance.Members.Select(member => member.User).ToHashSet(), speakers);
    }

    /// <summary>
    /// Needs an open chat with at least one bubble, as the index throws on an empty list. The half
    /// second lets the tap take effect before the caller presses a button for that sender.
    /// </summary>
    private ChatPacket TapLastBubble()
    {
        var bubble = Game.Bubbles()[^1];
        Game.Tap(bubble.Body);
        Game.Seconds(0.5f);
        return bubble.Packet;
    }

    /// <summary>
    /// A FormattableString keeps the values apart from the SQL text. A plain literal does not
    /// convert to it, which is why queries without values carry the $ as well.
    /// </summary>
    private int Count(FormattableString sql) => Server.Server.Get<Database>().Read(db => db.One<int>(sql));
}

public sealed class ChatTextTests
{
    /// <summary>
    /// Null means that the text is no command, and an empty string that the command came without a
    /// code. "/coupons" shows that the whole word has to match.
    /// </summary>
    [Theory]
    [InlineData(" /COUPON  a b ", "a b")]
    [InlineData("/쿠폰", "")]
    [InlineData("/coupons x", null)]
    [InlineData("coupon x", null)]
    [InlineData("", null)]
    public void Coupon_commands(string typed, string? code) => Assert.Equal(code, ChatSender.ParseCouponCommand(typed));

    /// <summary>
    /// A rank of -1 leaves the rank out of the tag. The operator's look depends on the flag alone:
    /// "[GM]Mira" without it is tagged like any other player.
    /// </summary>
    [Theory]
    [InlineData(ChatChannelType.Global, "Mira", 7, "[S3-Rank 7] Mira", "#B04FAC")]
    [InlineData(ChatChannelType.Global, "Mira", -1, "[S3] Mira", "#505050")]
    [InlineData(ChatChannelType.Region, "Mira", 101, "[ Rank 101 ] Mira", "#3E4476")]
    [InlineData(ChatChannelType.Region, "[GM]Mira", 1, "[GM]Mira", "#FF118F", true)]
    [InlineData(ChatChannelType.Region, "[GM]Mira", 101, "[ Rank 101 ] [GM]Mira", "#3E4476")]
    public void Name_tags(
        ChatChannelType channel,
        string name,
        int rank,
        string text,
        string color,
        bool isOperator = false
    )
    {
        using var game = new TestGame();
        _ = game.App;

        var tag = ChatNameTag.Of(new ChatPacket(3, 5, name, "hello", rank) { IsOperator = isOperator }, channel);

        Assert.Equal((text, Color.Parse(color)), (tag.Text, tag.Color));
    }
}
