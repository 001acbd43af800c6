using Engine;
using Game.Battle;
using Game.Screens;
using Game.Tests.Social;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Server;

/// <summary>Answers come late, or not at all, while the player goes on.</summary>
public sealed class SlowLineTests : OnlineTestBase
{
    private readonly TaskCompletionSource line = new(TaskCreationOptions.RunContinuationsAsynchronously);

    private static GuildManager Guilds => GuildManager.Instance;
    private bool IsWaiting => Game.Get<UI_Progressbar>("uiProgressbar_Server").Object.Active;

    [Theory]
    [InlineData(GameScenePopupIndex.RaidPopup, "tryButton", GameScenePopupIndex.LuckyBoxPopup)]
    [InlineData(GameScenePopupIndex.RaidPopup, "tryButton", GameScenePopupIndex.MailPopup)] // leaves the raid in sight
    [InlineData(GameScenePopupIndex.RankingPopup, "step0/openProfile", GameScenePopupIndex.MailPopup)]
    public void A_late_answer_opens_nothing_once_another_window_is_in_front(
        GameScenePopupIndex window,
        string button,
        GameScenePopupIndex next
    )
    {
        QVGameSetting.Ins.i_worldraid_available_guest = 1;
        Game.Open(window);
        HoldAnswers();
        Press(button);
        Assert.True(IsWaiting);
        Game.Seconds(10);
        Game.Open(next);
        Assert.False(IsWaiting);

        ReleaseAnswers();

        Assert.Equal(next, PopupManager.Instance.Top);
        Assert.Null(StageManager.Instance.Special);
    }

    [Theory]
    [InlineData("function_goblin", false)]
    [InlineData("function_goblin", true)]
    [InlineData("pack_starter", false)] // comes by mail
    [InlineData("pack_starter", true)]
    public void A_late_purchase_opens_something_only_in_the_shop(string product, bool isLeft)
    {
        Server.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET jewels = 550"));
        Data.goldenJewel.Value = 550;
        Game.Open(GameScenePopupIndex.ShopPopup);
        ShopProduct.Get(product).Offer();
        Game.Seconds(1);
        HoldAnswers();
        Press("BuyGuidePopup/buyButton");
        Game.Seconds(11);
        if (isLeft)
            Game.Open(GameScenePopupIndex.MailPopup);

        ReleaseAnswers();

        Assert.NotEqual(550, Data.goldenJewel.Value);
        Assert.Equal(!isLeft, BaseItemToast.Instance.IsOpen || Steps.Messages().Length > 0);
    }

    [Fact]
    public void A_late_reward_is_paid_during_a_mini_game_and_named_after_it()
    {
        Client.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        Game.Until(() => MailController.Instance.HasReceivableMail); // the welcome gift
        Save();
        Game.Open(GameScenePopupIndex.MailPopup);
        HoldAnswers();
        Press("claimAll");
        GoOnToAMiniGame();

        ReleaseAnswers();

        Assert.Equal(300, Data.goldenJewel.Value);
        Assert.False(BaseItemToast.Instance.IsOpen);
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Assert.Contains("300", Assert.Single(Steps.Toasts()));
    }

    [Theory, InlineData("CouponWrong"), InlineData("TransportError")]
    public void What_has_come_of_a_coupon_is_told_after_a_mini_game(string term)
    {
        Game.Open(GameScenePopupIndex.OptionPopup);
        HoldAnswers();
        Client.event_coupon_get_reward_doing("SPRING");
        GoOnToAMiniGame();

        ReleaseAnswers(areLost: term == "TransportError");

        Assert.Empty(Steps.Toasts());
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Assert.Equal([Texts.Get(term)], Steps.Toasts());
        Assert.Empty(Steps.Messages());
    }

    [Fact]
    public void A_late_answer_does_not_close_what_the_player_writes_by_then()
    {
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);
        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls" });
        Game.Until(() => Guilds.IsGuildManager);
        Game.Open(GameScenePopupIndex.GuildPopup);
        Press("editNotice");
        HoldAnswers();
        Press("editPanel/confirm");
        Game.Seconds(11);
        Game.Key(Key.Escape);
        Game.Seconds(0.5f);
        Press("editIntroduction");

        ReleaseAnswers();

        Assert.True(Find<ModalPanel>("editPanel").Object.Active);
    }

    [Fact]
    public void An_unreadable_answer_that_comes_late_is_told_in_one_line()
    {
        var answer = ServerAnswer.Read("<html>Sign in to this network</html>", new Envelope(Server.Server.Keys));
        answer.Window = GameScenePopupIndex.OptionPopup;
        Client.ReportFailure(answer);
        Game.Seconds(0.1f);
        Assert.Equal([Texts.Get("TransportError")], Steps.Toasts());
    }

    [Theory]
    [InlineData("join")]
    [InlineData("donation")]
    [InlineData("coupon")]
    [InlineData("name")]
    [InlineData("jewels")]
    public void A_click_that_waits_for_the_server_shows_it_until_the_answer(string click)
    {
        JoinGuild();
        if (click == "join")
        {
            Guilds.LeaveGuild();
            Game.Until(() => !Guilds.HasGuild);
        }
        HoldAnswers();

        Action act = click switch
        {
            "join" => Guilds.AutoJoinGuild,
            "donation" => () => Guilds.DonateDiamonds.Do(),
            "coupon" => () => Client.event_coupon_get_reward_doing("SPRING"),
            "name" => () => Nickname.Change("Lucy", () => { }),
            _ => () => Client.payload_buy_golden_jewel_item_doing("none", 1),
        };
        act();
        Game.Seconds(40);
        Assert.True(IsWaiting);

        ReleaseAnswers();
        Assert.False(IsWaiting);
    }

    [Fact]
    public void A_second_donation_says_that_the_first_is_not_answered()
    {
        JoinGuild();
        HoldAnswers();
        Guilds.DonateDiamonds.Do();
        Game.Seconds(11);

        Guilds.DonateDiamonds.Do();
        Game.Frames();

        Assert.Equal([Texts.Get("SERVER_DOING_BEFORE_ACTION_WAIT_PLEASE")], Steps.Toasts());
        ReleaseAnswers();
        Assert.Equal((39_500, 1), (Data.diamond.Value, Guilds.DonateDiamonds.Count.Done));
    }

    [Fact]
    public void A_research_says_that_the_skills_are_not_there_yet()
    {
        JoinGuild();
        Data.guildCoin.Value = 1000;
        Game.Open(GameScenePopupIndex.GuildPopup);
        HoldAnswers();
        Press("skillTab");

        Press("startButton");

        Assert.Equal([Texts.Get("SERVER_DOING_BEFORE_ACTION_WAIT_PLEASE")], Steps.Toasts());
    }

    [Fact]
    public void Each_donation_without_a_line_has_one_message()
    {
        JoinGuild();
        Network.ForcedFault = NetworkFault.RequestLost;
        Guilds.DonateDiamonds.Do();
        Game.Seconds(2);
        Assert.Equal([Texts.Get("DUEL_NETWORK_DEFEAT")], Steps.Toasts());
        Assert.Empty(Steps.Messages());
    }

    [Fact]
    public void The_names_of_blocked_players_are_asked_for_one_by_one_and_in_silence()
    {
        foreach (var user in Enumerable.Range(900_001, 9))
            BlockList.Ins.AddBlockUser(user, "");
        Game.Seconds(3);
        Game.Open(GameScenePopupIndex.ChatPopup);
        Network.ForcedFault = NetworkFault.RequestLost;
        Press("blacklistButton");
        Assert.Equal(1, Network.FaultCounts[(int)NetworkFault.RequestLost]);

        Network.ForcedFault = null;
        Game.Get<BlacklistPanel>().Open();
        Game.Seconds(1);
        Assert.Equal("900001", BlockList.Ins.BlockedUsers[0].NickName); // there is no such player, and nobody asks again
        Assert.DoesNotContain(BlockList.Ins.BlockedUsers, user => user.NickName == "");
    }

    [Fact]
    public void Without_a_line_the_player_hears_once_that_progress_is_safe()
    {
        Guilds.AutoJoinGuild();
        Game.Until(() => Guilds.Members.Count > 0);
        Data.guildResearchSkillNo.Value = 1; // whose end is due
        Game.Open(GameScenePopupIndex.GuildPopup);
        Press("skillTab");
        Network.ForcedFault = NetworkFault.RequestLost;
        var told = 0;

        for (var second = 0; second < 300; second++)
        {
            Game.Seconds(1);
            told += Steps.Toasts().Count(text => text.Contains("stays on this device")) > 0 ? 1 : 0;
        }

        Assert.Empty(Steps.Messages());
        Assert.InRange(told, 3, 5); // seconds
    }

    private void JoinGuild()
    {
        Guilds.AutoJoinGuild();
        Game.Until(() => Guilds.Members.Count > 0);
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);
        Save();
    }

    private void GoOnToAMiniGame()
    {
        Game.Seconds(11);
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Game.Open(GameScenePopupIndex.GoldFeverPopup);
        Game.Get<GoldFeverPopup>().StartGame();
    }

    private void HoldAnswers()
    {
        Network.AnswersAfter = line.Task;
        Game.OutsideWorkTimeout = TimeSpan.Zero;
    }

    private void ReleaseAnswers(bool areLost = false)
    {
        if (areLost)
            line.SetException(new HttpRequestException());
        else
            line.SetResult();
        Game.OutsideWorkTimeout = TimeSpan.FromMinutes(2);
        Game.Seconds(2);
    }
}
