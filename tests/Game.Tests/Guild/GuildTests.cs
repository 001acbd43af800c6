/*
 * Plays the guild features through the real client and a real server, joined by a network that can
 * lose or repeat messages. The constructor calls Play, which logs a player in and gives a fixed
 * 600,000 gold and 10,000 diamonds, the basis of the sums in the tests. A typical test taps
 * controls or calls GuildManager, sets network.ForcedFault to disturb the traffic, and uses
 * PassTime to move the server's clock and make the client check in. What is asserted is mostly
 * that payments, rewards and membership come out the same on both sides, once. Some tests end the
 * client and start another on the same server, as a restart would.
 */
using Engine;
using Game.Screens;
using Game.Tests.Server;
using GameServer;
using Protocol;
using Xunit;
using static Game.Tests.Server.NetworkFault;

namespace Game.Tests;

/// <summary>The guild's screens and rules against a real server.</summary>
public sealed class GuildTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly FaultyNetwork network = new(1);
    /// <summary>
    /// Replaced by tests that restart the client, so Dispose ends whichever one runs last.
    /// </summary>
    private TestGame game;

    public GuildTests() => game = Play();

    private static GuildManager Guilds => GuildManager.Instance;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// The multiplier on attack, where 0.05 stands for 5 %. Guild skills show up in it.
    /// </summary>
    private static double Attack => StatManager.Instance.Stats.GetStat(StatString.AttackPower).MultModifier;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_newcomer_joins_checks_in_researches_shops_and_leaves()
    {
        var attackAlone = Attack;
        Open();
        // An untouched search offers ten guilds when the window opens.
        game.Until(() => Guilds.Found.Count == 10);
        Tap("quickJoinButton", () => Guilds.Members.Count > 5);
        // The guild's first attack skill level gives 5 %; the level researched below makes it 10
        // %.
        Assert.Equal(attackAlone + 0.05, Attack, 4);
        ProfileData? seen = null;
        // Asks the server for the player's own profile, to check that the guild's name has arrived
        // there and not just in the client.
        Guilds.Run(async ct => seen = await QVServerAction.Ins.user_profile_show_doing(QVServerAction.OwnUser, ct));
        game.Until(() => seen != null);
        Assert.Equal((Guilds.GuildName, Guilds.GuildName), (Profiles.Own.GuildName, seen!.GuildName));

        Tap("checkIn/button", () => Data.guildAttendance.Value == 1);
        CloseRewards();
        Tap("goldDonation/button", () => Data.guildContribution.Value == 30);
        CloseRewards();
        Tap("diamondDonation/button", () => Data.guildContribution.Value == 60);
        CloseRewards();
        // The coins are 50 for the check-in, 100 for the gold and 150 for the diamonds. The first
        // diamond donation cost 500, and the next one costs 1000.
        Assert.Equal((300, 9500, 1000), (Data.guildCoin.Value, Data.diamond.Value, Guilds.DonateDiamonds.Cost.Amount));

        Tap("skillTab");
        Tap("startButton", () => Guilds.ResearchingSkillNo == 1);
        Tap("diamondButton");
        Tap(Message<UI_PopUp>().Ok, () => Guilds.DiamondAccelerations.Done == 1);
        // Starting the research took 100 coins, and the first acceleration took 1000 diamonds.
        Assert.Equal((200, 8500), (Data.guildCoin.Value, Data.diamond.Value));
        // With ads switched off for this player, the acceleration is granted without one being
        // shown.
        Data.adFree.Value = 1;
        Tap("adButton", () => Guilds.AdAccelerations.Done == 1);
        Tap(Message<UI_PopUp>().Ok);
        Assert.InRange(Guilds.ResearchSecondsLeft, 200, 300);
        // Longer than the 200 to 300 s that were left, so the research is finished when the client
        // next asks.
        PassTime(300);
        game.Until(() => Guilds.ResearchingSkillNo == 0);
        Assert.Equal(attackAlone + 0.10, Attack, 4);

        Tap("shopTab");
        Tap("card0/card/buyButton");
        Tap("confirmButton", () => Data.guildShopProductDaily[0].Value == 1);
        CloseRewards();
        Assert.Equal(100, Data.guildCoin.Value);

        Tap("mainTab");
        Tap("exitButton");
        Tap(Message<UIPopUp>().Ok);
        Tap(Message<UIPopUp>().Ok, () => !Guilds.HasGuild && Guilds.RejoinSeconds > 0);
        // The skills belong to the guild, so their bonus ends with the membership.
        Assert.Equal(attackAlone, Attack, 4);
        Tap("createButton");
        // Having just left, the player has to wait before joining or founding again, so the button
        // does not open the panel.
        Assert.False(game.Get<GuildCreatePanel>().Object.Active);
    }

    /// <summary>
    /// The rows fit 1000 diamonds for an hour, times the number of the day's acceleration, for at
    /// most 60 minutes and with a begun minute counted in full. 90 s as the second acceleration is
    /// 2 minutes of 60 at 2000, which is 66 after rounding down. Two hours as the third still cost
    /// one hour's 3000.
    /// </summary>
    [Theory, InlineData(24, 0, 16), InlineData(90, 1, 66), InlineData(3600, 1, 2000), InlineData(7200, 2, 3000)]
    public void Diamonds_pay_for_the_minutes_that_they_save(int secondsLeft, int accelerationsToday, int diamonds)
    {
        Data.guildResearchDiamondAccelerateCount.Value = accelerationsToday;
        Data.guildResearchExpireTime.Value = (int)QVTime.Ins.GetServerUtcEpochTime() + secondsLeft;
        Assert.Equal(diamonds, Guilds.AccelerationCost.Amount);
    }

    [Fact]
    public void Every_guild_skill_is_felt()
    {
        double[] Stats() => [.. GuildSkill.All.Select(skill => StatManager.Instance.Stats.Final(skill.Stat))];
        var before = Stats();

        foreach (var level in Data.guildSkillLevel)
            level.Value = 10;
        // Makes the player a member without asking the server, since skill levels count only
        // within a guild.
        Guilds.Receive(new GuildInfo { Number = 1, Level = 100 });
        game.Seconds(0.1f);

        // The comparison is strict, so a stat that started at zero must have risen as well.
        Assert.All(Stats().Zip(before), stat => Assert.True(stat.First > stat.Second * 1.04, $"{stat}"));
    }

    [Fact]
    public void Guild_skills_work_from_the_start_before_the_server_has_answered()
    {
        var attackAlone = Attack;
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        game.Dispose();

        network.ForcedFault = RequestLost;
        // Started directly and not through Play, which would log in. With each request lost, the
        // client has nothing but its saved data to work from.
        game = server.Play(configure: address => address.CreateHandler = () => network, scene: "Battle");
        game.Frames();

        // The membership is known although the guild's details are missing, and the bonus rests on
        // the former.
        Assert.Equal((true, null), (Guilds.HasGuild, Guilds.Own));
        Assert.Equal(attackAlone + 0.05, Attack, 4);
    }

    [Fact]
    public void A_master_founds_a_guild_takes_in_an_applicant_and_hands_it_over()
    {
        Open();
        Tap("createButton");
        Tap("nameField");
        // The name looks like markup on purpose: it has to come back from the server letter for
        // letter.
        game.Type("<b>Night Owls");
        Tap("emblem3");
        Tap("joinType/approvalJoin");
        Tap("joinLevel");
        // The field for the level drops the letter, which leaves 1. The 2 typed later is added
        // behind it and makes 12.
        game.Type("x1");
        Tap("foundButton");
        Tap("confirm", () => Guilds.Members.Count == 1);
        // Founding costs 5000 of the 10,000 diamonds.
        Assert.Equal(("<b>Night Owls", 3, 5000), (Guilds.GuildName, Guilds.Own!.Mark, Data.diamond.Value));
        Assert.Equal(1, Guilds.Own.JoinLevel);

        Tap("joinTypeButton");
        Tap("joinLevel");
        game.Type("2");
        Tap("confirm", () => Guilds.Own.JoinLevel == 12);

        Tap("editNotice");
        Tap("input");
        game.Type("Hoot");
        Tap("confirm", () => Guilds.Own.Notice == "Hoot");

        // Within ten minutes of server time somebody applies to the new guild.
        PassTime(600);
        Tap("waitListTab", () => Guilds.Applicants.Count == 1);
        Tap("acceptButton", () => Guilds.Members.Count == 2);
        Tap("membersTab");
        Tap(game.Get<Scroll>("membersPage/list").Content.Object.Children[1].Get<GuildMemberRow>()!);
        Tap("handOverButton");
        Tap(Message<UI_PopUp>().Ok, () => !Guilds.IsGuildManager);
        // Only the master deals with applications, so the tab disappears when the guild has been
        // handed over.
        Assert.False(game.Get<GuildPopup>().Object.Find("waitListTab")!.ActiveSelf);

        Tap("membershipButton");
        Tap("leaveButton");
        Tap(Message<UIPopUp>().Ok, () => !Guilds.HasGuild);
    }

    [Fact]
    public void An_applicant_withdraws_applies_again_and_is_taken_in()
    {
        OpenAndName("silver towers");
        Tap("searchButton", () => Guilds.Found.Count == 1);
        // The same button applies and withdraws, so each tap has to wait for the server's answer
        // before the next one reverses it.
        Tap("joinButton", () => Guilds.Applied.Count == 1);
        Tap("joinButton", () => Guilds.Applied.Count == 0);
        Tap("joinButton", () => Guilds.Applied.Count == 1);

        // The guild decides within this time; the check inside PassTime brings the news to the
        // client.
        PassTime(90);

        game.Until(() => Guilds.GuildName == "Silver Towers");
        Assert.True(game.Get<GuildMainPage>().Object.Active);
    }

    [Fact]
    public void A_double_click_neither_withdraws_an_application_nor_answers_two()
    {
        OpenAndName("silver towers");
        Tap("searchButton", () => Guilds.Found.Count == 1);
        DoubleClick(game.Get<Box>("joinButton"), () => Guilds.Applied.Count == 1);
        // Applying turns the button into one that withdraws, so a second press that went through
        // would leave the list empty.
        Assert.Single(Guilds.Applied);

        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls", JoinType = JoinType.Approval });
        game.Until(() => Guilds.Members.Count == 1);
        // The two steps bring one applicant each, as the test needs a second row to move up.
        PassTime(600);
        PassTime(900);
        Tap("waitListTab", () => Guilds.Applicants.Count == 2);
        var accept = game.Get<GuildWaitListPage>().Object.Find("acceptButton")!.Get<Box>()!;
        // After the first press the next applicant's button lies under the pointer. The second
        // press must not accept that person unseen.
        DoubleClick(accept, () => Guilds.Applicants.Count == 1);
        Assert.Single(Guilds.Applicants);
    }

    [Fact]
    public void A_name_entered_while_another_search_runs_stays_in_the_field()
    {
        OpenAndName("silver towers");

        // No frame passes between the two calls, so the first search cannot have been answered
        // when the second is asked for.
        Guilds.SearchGuilds("");
        game.Get<GuildFinder>().Search();

        Assert.Equal("silver towers", game.Get<Field>("keyword").Text);
    }

    [Fact]
    public void Who_has_just_reached_the_level_that_a_guild_asks_for_can_join_it()
    {
        Guilds.SearchGuilds("");
        game.Until(() => Guilds.Found.Count > 0);
        // Raises the demand of the guilds on the server alone. The client's list dates from
        // before, so the new level is written into the copy that is passed on below.
        server.Server.Get<Database>().Write(db => db.Do($"UPDATE guilds SET join_level = 50"));
        var guild = Guilds.Found.First(guild => guild.JoinType == JoinType.Immediate);

        // Changed in the client only. The join succeeds only if the server learns of the new level
        // in time to judge the request.
        Data.playerLevel.Value = 50;
        Guilds.JoinGuild(guild with { JoinLevel = 50 });

        game.Until(() => Guilds.HasGuild);
    }

    [Fact]
    public void A_list_does_not_claim_to_be_empty_before_the_server_has_answered()
    {
        string Note() => game.Get<Label>("emptyNote/text").Text;
        Guilds.ReceiveFound([new GuildInfo { Name = "Night Owls" }], 0); // by an earlier search
        network.ForcedFault = RequestLost;
        Open();
        game.Until(() => !Guilds.IsSearching);
        Assert.Equal("The connection to the server failed.", Note());

        network.ForcedFault = null;
        // Switching to the applications starts a new request, so the note has to drop the earlier
        // failure at once and may speak of an empty list only after the answer.
        game.Get<GuildFinder>().ToggleApplied();
        Assert.Equal("Connecting…", Note());
        game.Until(() => Note() == "You have not applied anywhere.");
    }

    [Fact]
    public void A_ranking_says_when_the_server_does_not_answer()
    {
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        Open();
        Tap("rankTab");
        network.ForcedFault = RequestLost;
        // The note is a text key that stays at the connecting one until the request has ended, so
        // any other key means that the failure has been noticed.
        Tap("raidView", () => Guilds.EmptyNoteOf(GuildRanking.Raid) != "ConnectingSever");
        Assert.True(game.Get<Label>("rankPage/emptyNote/text").Object.Active);
        Assert.Equal("The connection to the server failed.", game.Get<Label>("rankPage/emptyNote/text").Text);
    }

    /// <summary>
    /// The first two rows use a name that the server refuses, the others one that it accepts. A
    /// lost message by itself is no refusal: the payment stays open and is settled when the line is
    /// back.
    /// </summary>
    [Theory]
    [InlineData("Amber Arrows", null, false)]
    [InlineData("Amber Arrows", AnswerLost, false)]
    [InlineData("Night Owls", RequestLost, true)]
    [InlineData("Night Owls", AnswerLost, true)]
    public void A_founding_is_refunded_only_when_the_server_refuses_it(string name, NetworkFault? fault, bool isFounded)
    {
        network.ForcedFault = fault;
        Guilds.CreateGuild(new GuildInfo { Name = name });
        Assert.Equal(5000, Data.diamond.Value);
        // Changing the price after the payment shows that a refund gives back the 5000 that were
        // paid, not the price of the moment.
        QVGameSetting.Ins.i_guild_create_dia_cost = 1;
        // Lets the disturbed attempt run its course before the line is restored.
        game.Until(() => !QVServerAction.Ins.isCloudSavingNow, 60);

        network.ForcedFault = null;
        PassTime(1);

        game.Until(() => !Guilds.IsPaying);
        Assert.Equal((isFounded, isFounded ? 5000 : 10_000), (Guilds.HasGuild, Data.diamond.Value));
        var spent = isFounded ? 5000 : 0;
        // The statistic and the mission for spending count the price only when the guild was
        // founded, not when it was given back.
        Assert.Equal((spent, spent), (Data.diaDecGuild.Value, Missions.Repeat.Count((int)RepeatQuest.SpendDiam)));
    }

    /// <param name="founded">The server keeps the first name if only its answer was lost.</param>
    [Theory, InlineData(RequestLost, "Day Owls"), InlineData(AnswerLost, "Night Owls")]
    public void A_founding_confirmed_anew_in_an_outage_is_paid_once_and_its_last_name_counts(
        NetworkFault fault,
        string founded
    )
    {
        // Exactly the price of one founding, so paying for each confirmation would not be
        // possible, and the end result has to be 0.
        Data.diamond.Value = 5000;
        Open();
        Tap("createButton");
        Found("Night Owls", fault);
        Found("Barn Owls", RequestLost);
        Found("Day Owls", null);

        game.Until(() => Guilds.Members.Count == 1 && !Guilds.IsPaying);
        PassTime(1);
        // If the first request was lost, the server has seen none of the earlier names and takes
        // Day Owls. If only the answer was lost, the guild already exists as Night Owls.
        Assert.Equal((founded, 0), (Guilds.GuildName, Data.diamond.Value));

        // Enters a name and confirms it under the given fault. It returns when the attempt has
        // ended, so that attempts do not overlap.
        void Found(string name, NetworkFault? fault)
        {
            network.ForcedFault = fault;
            game.Get<Field>("nameField").Text = name;
            Tap("foundButton");
            Tap("confirm", () => !QVServerAction.Ins.isCloudSavingNow);
        }
    }

    /// <summary>
    /// Pressing the same donation again after an outage continues the unsettled one and counts
    /// once. A different donation is a new wish, so both are made.
    /// </summary>
    [Theory]
    [InlineData(RequestLost, false)]
    [InlineData(AnswerLost, false)]
    [InlineData(RequestLost, true)]
    [InlineData(AnswerLost, true)]
    public void A_donation_after_an_outage_counts_beside_the_last_unless_it_is_the_same(NetworkFault fault, bool isSame)
    {
        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls" });
        game.Until(() => Guilds.Members.Count == 1 && !QVServerAction.Ins.isCloudSavingNow);
        network.ForcedFault = fault;
        Guilds.DonateDiamonds.Do();
        game.Until(() => !QVServerAction.Ins.isCloudSavingNow);
        network.ForcedFault = null;

        (isSame ? Guilds.DonateDiamonds : Guilds.DonateGold).Do();

        game.Seconds(3);
        Assert.Equal((1, isSame ? 0 : 1), (Guilds.DonateDiamonds.Count.Done, Guilds.DonateGold.Count.Done));
        // 10,000 less 5000 for the founding and 500 for one donation leaves 4500 in each row; gold
        // is spent only when the second donation was the one in gold.
        Assert.Equal((4500, isSame), (Data.diamond.Value, Data.gold.Value >= 600_000));
    }

    [Fact]
    public void A_donation_without_a_line_says_so_once_at_a_time_and_is_made_when_the_line_is_back()
    {
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        Open();
        network.ForcedFault = RequestLost;
        game.Until(() => Steps.Toasts().Length > 0, 6); // the window asks by itself
        // Fails while the window's own message is still showing, and must not put a second one
        // beside it.
        Guilds.DonateGold.Do();
        game.Seconds(1);
        Assert.Single(Steps.Toasts());
        game.Seconds(10);
        Assert.Empty(Steps.Toasts());

        Guilds.DonateGold.Do();

        game.Until(() => Steps.Toasts().Length == 1);
        // No further press follows: the donation made during the outage has to be carried out by
        // itself.
        network.ForcedFault = null;
        game.Until(() => Guilds.DonateGold.Count.Done == 1, 6);
    }

    [Fact]
    public void A_device_that_has_lost_its_count_is_not_taken_for_a_repeat()
    {
        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls" });
        for (var i = 0; i < 2; i++)
        {
            game.Until(() => !Guilds.IsPaying);
            game.Seconds(1);
            // Both donations now carry the same number, as if the device had forgotten the first.
            // The server must nevertheless count both, 30 + 30 = 60.
            Data.guildActionNumber.Value = 0;
            Guilds.DonateDiamonds.Do();
        }

        game.Until(() => Data.guildContribution.Value == 60);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_donation_before_a_crash_counts_once(bool isAnswered)
    {
        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls" });
        game.Until(() => Guilds.Members.Count == 1);
        network.ForcedFault = isAnswered ? null : AnswerLost;
        Guilds.DonateDiamonds.Do();
        Guilds.DonateDiamonds.Do(); // a second click
        // With an answer this waits until the payment is settled; with a lost answer it waits
        // until the payment is open, and the crash then strikes in that state.
        game.Until(() => Guilds.IsPaying != isAnswered);
        // Forces a save, so that the server holds the progress from after the payment when the
        // client goes down.
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_WARMUP, true);
        game.Frames();
        server.Crash(game);

        // The new client gets a network without faults and has to settle whatever the old one left
        // open.
        game = server.Play(scene: "Battle");
        TestServer.LogIn(game);
        game.Until(() => Guilds.Members.Count == 1 && !Guilds.IsPaying);

        // One donation in either case: 10,000 − 5000 − 500 diamonds, with 150 coins for the player
        // and 150 experience for the guild.
        Assert.Equal((4500, 150, 150), (Data.diamond.Value, Data.guildCoin.Value, Guilds.Own!.Exp));
    }

    [Fact]
    public void A_payment_that_another_devices_progress_has_replaced_is_neither_counted_nor_refunded()
    {
        Guilds.CreateGuild(new GuildInfo { Name = "Night Owls" });
        // The founding has to be saved on the server first, because that saved state is what the
        // player returns to.
        game.Until(() => Guilds.Members.Count == 1 && !QVServerAction.Ins.isCloudSavingNow);
        network.ForcedFault = RequestLost;
        Guilds.DonateDiamonds.Do();
        Assert.Equal(4500, Data.diamond.Value);
        server.Crash(game);
        // Makes the server's progress look as if it came from another device, so that it takes
        // precedence over what the crashed client had stored.
        server.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET device = {"another"}"));

        game = server.Play(scene: "Battle");
        TestServer.LogIn(game);
        game.Until(() => Guilds.Members.Count == 1 && !Guilds.IsPaying);

        // The server's progress never contained the payment, so the diamonds stand at 5000 without
        // a refund, and neither coins nor experience are added.
        Assert.Equal((5000, 0, 0), (Data.diamond.Value, Data.guildCoin.Value, Guilds.Own!.Exp));
    }

    [Theory, InlineData(AnswerLost), InlineData(SentTwice)]
    public void A_check_in_pays_once_whatever_happens_to_its_answer(NetworkFault fault)
    {
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        network.ForcedFault = fault;
        Guilds.CheckIn.Do();
        game.Seconds(1);
        network.ForcedFault = null;

        // Two further checks give a repeated check-in the chance to pay again; only then is the
        // sum compared with the single reward of 50.
        PassTime(1);
        PassTime(1);

        game.Until(() => Data.guildCoin.Value == 50);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_player_who_was_removed_learns_it_at_the_next_check_or_donation(bool donates)
    {
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        Open();
        Tap("shopTab");
        // Another window lies over the guild's when the news arrives, which the client must cope
        // with.
        game.Open(GameScenePopupIndex.MissionPopup);
        Remove();

        if (donates)
            Guilds.DonateDiamonds.Do();
        else
            PassTime(1);

        game.Until(() => !Guilds.HasGuild);
        // The donation was refused because the player is no member any more, so its price has been
        // given back.
        Assert.Equal(10_000, Data.diamond.Value);
        PopupManager.Instance.HidePopup(GameScenePopupIndex.MissionPopup);
        game.Until(() => game.Find<Box>("GuildPopup/finder").Object.Active);
        // The player is told about the end of the membership once the covering window is gone.
        game.Until(() => Steps.Messages().Contains(Texts.Get("GuildMembershipEnded")));
    }

    [Fact]
    public void A_late_answer_pays_for_a_donation_and_does_not_bring_back_the_guild_that_has_removed_the_player()
    {
        Guilds.AutoJoinGuild();
        game.Until(() => Guilds.Members.Count > 0);
        Open();
        network.ForcedFault = AnswerLost;
        Guilds.DonateDiamonds.Do();
        game.Until(() => !QVServerAction.Ins.isCloudSavingNow);
        Remove();
        List<int> guilds = [];
        // Listens only from here on, so the list holds the changes after the donation and not the
        // joining.
        Data.guildNo.reporter.Add(guilds.Add);

        network.ForcedFault = null;

        // The donation had reached the server before the removal, so its coins are still due when
        // the repeated request is answered.
        game.Until(() => Data.guildCoin.Value == 150);
        game.Seconds(1);
        // Exactly one change, to no guild. A further entry would mean that the late answer had put
        // the player back.
        Assert.Equal([0], guilds);
    }

    [Fact]
    public void A_check_from_before_the_player_left_does_not_bring_the_guild_back()
    {
        List<int> guilds = [];
        Data.guildNo.reporter.Add(guilds.Add);
        // Sends a check that claims a membership the player does not have, like one still under
        // way when the player left.
        Guilds.Synchronize(isMember: true);
        game.Seconds(1);
        Assert.Empty(guilds);
    }

    /// <summary>
    /// Times are rounded down to the largest full unit: 3594 s is 59 minutes, 7140 s is 119 minutes
    /// and so 1 hour, 90,000 s is 25 hours and so 1 day. A login that seems to lie in the future,
    /// as when two clocks differ, reads as online.
    /// </summary>
    [Theory]
    [InlineData(-60, "Online")]
    [InlineData(240, "Online")]
    [InlineData(3594, "59 min ago")]
    [InlineData(7140, "1 h ago")]
    [InlineData(90_000, "1 d ago")]
    public void The_last_login_reads_as_the_time_since(int secondsAgo, string text) =>
        Assert.Equal(
            text,
            GuildTexts.LastLogin($"{DateTime.UnixEpoch.AddSeconds(QVTime.Ins.GetServerEpochTime() - secondsAgo):s}")
        );

    /// <summary>
    /// Starts a client whose requests all run through the faulty network and logs it in.
    /// </summary>
    private TestGame Play()
    {
        var started = server.Play(configure: address => address.CreateHandler = () => network, scene: "Battle");
        ShopShare.EndOffers(Data);
        Data.firstCastle.Value = 1;
        Data.nowQuestNum.Value = 266;
        TestServer.LogIn(started);
        // Gold and diamonds are set after the log-in, which can replace the player's progress.
        // Only the difference is granted, so the total is 10,000 whatever the player had.
        Data.gold.Value = 600_000;
        GameManager.GrantDiamond(10_000 - Data.diamond.Value, DiaGainSource.Etc);
        started.Seconds(2);
        return started;
    }

    /// <summary>
    /// Picks the last of the active boxes of this type, so that with several open the test answers
    /// the newest. One has to be open, or the index fails.
    /// </summary>
    private static T Message<T>()
        where T : Component
    {
        List<T> boxes = [];
        Scenes.FindAll(boxes, activeOnly: true);
        return boxes[^1];
    }

    private void Open() => game.Open(GameScenePopupIndex.GuildPopup);

    /// <summary>As the master of the player's guild does.</summary>
    private void Remove()
    {
        // Works on the server's database directly, so the client hears nothing of it until it next
        // asks.
        var (services, user) = (server.Server, QVServerAction.OwnUser);
        services
            .Get<Database>()
            .Write(db =>
            {
                new GuildStore(db, services.Get<Calendar>(), services.Get<Rivals>()).Remove(user);
                return 0;
            });
    }

    /// <summary>Opens the list of guilds and enters what to search for.</summary>
    private void OpenAndName(string guild)
    {
        Open();
        // Opening the window starts a search of its own. It has to end first, because a name
        // entered during a running search just stays in the field.
        game.Until(() => !Guilds.IsSearching);
        Tap("keyword");
        game.Type(guild);
    }

    private void Tap(string path, Func<bool>? until = null) => Tap(game.Get<Box>(path), until);

    /// <summary>
    /// Presses a control, waits for the expected effect and then lets 0.6 s pass. That is longer
    /// than the 0.25 s between the presses in DoubleClick, so separate taps are not close enough to
    /// look like one of those.
    /// </summary>
    private void Tap(Component control, Func<bool>? until = null)
    {
        game.Tap(control);
        game.Until(until ?? (() => true));
        game.Seconds(0.6f);
    }

    /// <summary>Its second press comes when the first has had its effect.</summary>
    private void DoubleClick(Box button, Func<bool> effect)
    {
        var input = game.App.Shared<InputQueue>();
        // Fixes the time that the presses report, so that they lie 0.25 s apart however long the
        // server takes to bring about the effect. Null at the end returns to the normal time,
        // which later taps rely on.
        input.HappenedAt = 0;
        game.Tap(button);
        game.Until(effect);
        input.HappenedAt = 0.25;
        // Aims at the place and not at the button, since the first press may have moved something
        // else there.
        game.Tap(Input.Position);
        game.Seconds(1);
        input.HappenedAt = null;
    }

    /// <summary>
    /// The shown rewards have to be closed before the next tap can reach the window beneath.
    /// </summary>
    private void CloseRewards()
    {
        BaseItemToast.Instance.Close();
        game.Seconds(1);
    }

    /// <summary>
    /// Jumps the server's clock and has the client ask at once for what has changed. The client
    /// itself runs for just one second, enough for the answer to arrive.
    /// </summary>
    private void PassTime(int seconds)
    {
        server.Clock.Now += TimeSpan.FromSeconds(seconds);
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        game.Seconds(1);
    }
}
