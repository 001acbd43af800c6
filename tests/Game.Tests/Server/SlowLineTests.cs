using Engine;
using Game.Battle;
using Game.Screens;
using Game.Tests.Social;
using Xunit;

namespace Game.Tests.Server;

/// <summary>Answers come late, or not at all, while the player goes on.</summary>
public sealed class SlowLineTests : OnlineTestBase
{
    private readonly TaskCompletionSource line = new(TaskCreationOptions.RunContinuationsAsynchronously);

    private static GuildManager Guilds => GuildManager.Instance;
    private bool IsWaiting => Game.Get<UI_Progressbar>("uiProgressbar_Server").Object.Active;

    [Theory]
    [InlineData(GameScenePopupIndex.RaidPopup, "tryButton")]
    [InlineData(GameScenePopupIndex.RankingPopup, "step0/openProfile")]
    public void A_late_answer_opens_nothing_once_its_window_is_left(GameScenePopupIndex window, string button)
    {
        QVGameSetting.Ins.i_worldraid_available_guest = 1;
        Game.Open(window);
        HoldAnswers();
        Press(button);
        Assert.True(IsWaiting);
        Game.Seconds(10);
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Game.Open(GameScenePopupIndex.LuckyBoxPopup);
        Assert.False(IsWaiting);

        ReleaseAnswers();

        Assert.Equal(GameScenePopupIndex.LuckyBoxPopup, PopupManager.Instance.Top);
        Assert.Null(StageManager.Instance.Special);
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
        Game.Seconds(11);
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Game.Open(GameScenePopupIndex.GoldFeverPopup);
        Game.Get<GoldFeverPopup>().StartGame();

        ReleaseAnswers();

        Assert.Equal(300, Data.goldenJewel.Value);
        Assert.False(BaseItemToast.Instance.IsOpen);
        Game.Key(Key.Escape);
        Game.Seconds(1);
        Assert.Contains("300", Assert.Single(Toasts()));
    }

    [Theory]
    [InlineData("join")]
    [InlineData("donation")]
    [InlineData("coupon")]
    [InlineData("name")]
    [InlineData("jewels")]
    public void A_click_that_waits_for_the_server_shows_it_until_the_answer(string click)
    {
        Guilds.AutoJoinGuild();
        Game.Until(() => Guilds.Members.Count > 0);
        if (click == "join")
        {
            Guilds.LeaveGuild();
            Game.Until(() => !Guilds.HasGuild);
        }
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);
        Save();
        HoldAnswers();

        Click();
        Game.Seconds(40);
        Assert.True(IsWaiting);

        ReleaseAnswers();
        Assert.False(IsWaiting);

        void Click()
        {
            switch (click)
            {
                case "join":
                    Guilds.AutoJoinGuild();
                    break;
                case "donation":
                    Guilds.DonateDiamonds.Do();
                    break;
                case "coupon":
                    Client.event_coupon_get_reward_doing("SPRING");
                    break;
                case "name":
                    Nickname.Change("Lucy", () => { });
                    break;
                default:
                    Client.payload_buy_golden_jewel_item_doing("none", 1);
                    break;
            }
        }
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
            told += Toasts().Count(text => text.Contains("stays on this device")) > 0 ? 1 : 0;
        }

        Assert.Empty(Steps.Messages());
        Assert.InRange(told, 3, 5); // seconds
    }

    private static IEnumerable<string> Toasts()
    {
        List<BaseSimpleToast> toasts = [];
        Scenes.FindAll(toasts, activeOnly: true);
        return toasts.Select(toast => toast.Object.InChildren<Label>()!.Text);
    }

    private void HoldAnswers()
    {
        Network.AnswersAfter = line.Task;
        Game.OutsideWorkTimeout = TimeSpan.Zero;
    }

    private void ReleaseAnswers()
    {
        line.SetResult();
        Game.OutsideWorkTimeout = TimeSpan.FromMinutes(2);
        Game.Seconds(2);
    }
}
