/*
 * Plays the summon popup and its stage of cards through taps, keys and drags, and checks what they
 * show, ask and pay. Most tests call Open for a game with the popup on one banner, tap a summon
 * button and then call Finish, which must come before the cards or the player's data are read as a
 * final result. Tests about saving, a lost connection or the change of week run one or more games
 * on a TestServer, whose clock they can move.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Game.Screens;
using Game.Tests.Server;
using Xunit;
using static Game.Define.Mini_Summon_type;

namespace Game.Tests;

public sealed class SummonScreenTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData(Weapon)]
    [InlineData(Core)]
    [InlineData(Mini_Summon_type.Barrier)]
    [InlineData(Fortress)]
    [InlineData(Normal_zirer)]
    [InlineData(T1_skill)]
    public void A_large_sample_agrees_with_the_chances_that_the_panel_shows(Mini_Summon_type id)
    {
        const int draws = 30_000;
        using var game = Open(id, Players.Veteran);
        game.Tap("ratesButton");
        game.Seconds(0.5f);
        // Enough even at 150 diamonds a draw, the highest price among these banners.
        Data.diamond.Value = 150 * draws;
        var cards = Summons.Instance.Roll(new(SummonBanners.Of(id), draws));
        for (var rank = Rank.D; rank <= Rank.SSS; rank++)
        {
            var label = game.Get<Label>($"percent{(int)rank}");
            // A hidden label stands for a rank that cannot be drawn. The expected number is then
            // 0, and so is the tolerance.
            var expected = label.Object.Active ? double.Parse(label.Text.TrimEnd('%')) * draws / 100 : 0;
            var drawn = cards.Where(card => card.Rank == rank).Sum(card => card.Count);
            // Four times the root of the expected number is about four standard deviations: at 1
            // percent, 300 cards are expected and about 69 more or fewer are accepted.
            Assert.Equal(expected, drawn, tolerance: 4 * Math.Sqrt(expected));
        }
    }

    [Fact]
    public void Nothing_is_spent_without_the_server_and_a_summon_is_kept_when_the_game_ends_before_its_cards()
    {
        using var server = new TestServer();
        // Declared outside the games, because it carries the result of the first one over to the
        // second.
        int[] owned;
        using (var game = server.Play(scene: SceneNames.Battle))
        {
            TestServer.LogIn(game);
            (Data.nowQuestNum.Value, Data.zirerSummonLevel.Value, Data.zirerPickUpTicket.Value) = (200, 5, 25);
            game.Open(new SummonPopupArgs(SummonBlock.Companions));
            var pickup = Assert.IsType<FeaturedBanner>(game.Get<SummonPopup>().Banner);
            Assert.InRange(pickup.SecondsLeft!.Value, 1, 8 * 86_400);

            server.Close();
            game.Tap("tenButton");
            Finish(game);
            Assert.Equal((25, false), (Data.zirerPickUpTicket.Value, Stage(game).IsShown));

            server.Open();
            // Gives the game time to find the server again before the next tap.
            game.Seconds(3);
            game.Tap("tenButton");
            // Stops as soon as the stage appears, while it has no cards yet. The game ends right
            // after this, so the next one can only know what was saved by then.
            game.Until(() => Stage(game).IsShown);
            Assert.Empty(Cards(game));
            owned = [.. Data.zirerEvolution.Select(cell => cell.Value)];
        }
        using (var game = server.Play())
        {
            TestServer.LogIn(game);
            Assert.Equal(owned, Data.zirerEvolution.Select(cell => cell.Value));
            // A cell holds -1 for a companion that is not owned and otherwise the copies beyond
            // the first. Adding 1 to each cell therefore counts the companions received, ten in
            // all.
            Assert.Equal((15, 10), (Data.zirerPickUpTicket.Value, owned.Sum(copies => copies + 1)));
            // The place in the sequence is saved too, with at least two numbers used for each of
            // the ten draws.
            Assert.True(Data.pickup1SummonSeed.Count.Value >= 20);
        }
    }

    [Fact]
    public void Every_week_features_another_element_and_other_encores()
    {
        using var server = new TestServer();
        var before = DrawFromFeatured(server);
        // Moves the server's clock between two games; both follow it because DrawFromFeatured
        // shares the clock.
        server.Clock.Now += TimeSpan.FromDays(7);
        var after = DrawFromFeatured(server);
        Assert.Equal(before.Keys, after.Keys);
        // Compared kind by kind: no species may stay in its own kind, but one may turn up in
        // another.
        Assert.All(before, banner => Assert.Empty(banner.Value.Intersect(after[banner.Key])));
    }

    [Fact]
    public void What_a_banner_has_earned_is_paid_once_when_its_week_ends()
    {
        using var server = new TestServer();
        int[] featured;
        using (var game = server.Play(sharesClock: true))
        {
            TestServer.LogIn(game);
            FeaturedBanner[] banners = [.. SummonBanners.Offered(SummonBlock.Companions).OfType<FeaturedBanner>()];
            Assert.All(banners, banner => Assert.InRange(banner.SecondsLeft ?? 0, 1, 7 * 86_400));
            // Noted while the week still runs, because the banners name other species once it is
            // over.
            featured = [.. banners.Select(banner => ZirerDatabase.GetSSSNumber(banner.Species[0]))];
            foreach (var draws in Data.zirerPickupCount.Concat(Data.zirerAttributeCount).Concat(Data.zirerReissueCount))
                draws.Value = 4500; // two companions, and 100 tickets between them
            // Takes one reward by hand, which the payment at the end of the week must not give a
            // second time.
            banners[0].OwnLevel.Claim(0);
        }
        server.Clock.Now += TimeSpan.FromDays(7);
        // The first start pays what is owed and the second must find nothing left, so both expect
        // the same totals.
        for (var start = 0; start < 2; start++)
        {
            using var game = server.Play(sharesClock: true);
            TestServer.LogIn(game);
            Assert.All(featured, number => Assert.True(Data.IsHaveZirer(number)));
            // Two companions and 100 tickets for each featured species, the one with the reward
            // claimed by hand included.
            Assert.Equal(
                (2 * featured.Length, 100 * featured.Length),
                (Data.zirerEvolution.Sum(copies => copies.Value + 1), Data.zirerPickUpTicket.Value)
            );
        }
    }

    [Fact]
    public void The_companions_open_on_a_pickup_with_the_tab_of_the_free_summon_in_sight()
    {
        using var server = new TestServer();
        using var game = server.Play(scene: SceneNames.Battle);
        TestServer.LogIn(game);
        (Data.nowQuestNum.Value, Data.zirerSummonLevel.Value) = (200, 5);
        game.Open(new SummonPopupArgs(SummonBlock.Companions));
        Assert.IsType<FeaturedBanner>(game.Get<SummonPopup>().Banner);
        var rail = game.Get<Scroll>("rail");
        // The first child of the rail is the tab that has to be in sight.
        var tab = rail.Content.Object.Children[0].Get<Box>()!;
        // The tab's box is converted into the view's coordinates, and its centre must lie in the
        // visible part of the rail.
        Assert.True(rail.View.Rect.Contains(tab.In(rail.View).Center));
    }

    [Fact]
    public void A_banner_that_ends_while_it_is_open_gives_way_to_another_one()
    {
        using var game = Start(Players.Midway);
        var featured = QVGameSetting.Ins.s_zirer_attribute_number;
        // Set before the popup opens, since the banner needs a species to be offered at all.
        featured[(int)ZirerType.Earth] = "12,13";
        game.Open(new SummonPopupArgs(SummonBanners.Of(Attribute_forest_zirer)));
        Assert.Equal(Attribute_forest_zirer, game.Get<SummonPopup>().Banner.Id);
        game.Tap("bannerRewards");
        game.Seconds(0.5f);

        // Withdraws the banner while the popup and its rewards panel are open. The call below
        // makes the new settings take effect, and two frames later another banner must stand
        // there.
        featured[(int)ZirerType.Earth] = "";
        QVGameSetting.Ins.InitGameSettingForVisible();
        game.Frames(2);
        Assert.Equal(Normal_zirer, game.Get<SummonPopup>().Banner.Id);
        game.Tap("tenButton"); // no panel lies over it any more
        Finish(game);
        Assert.Equal(10, Cards(game).Count);
    }

    /// <summary>
    /// 16 tickets would still pay for a summon of ten, so taking diamonds for thirty needs a
    /// question. With 9 there is nothing to save, and 30 x 100 diamonds go at once.
    /// </summary>
    [Theory]
    [InlineData(16, Key.Escape, 0)]
    [InlineData(16, Key.Enter, 3000)]
    [InlineData(9, null, 3000)] // too few for any summon
    public void Diamonds_are_taken_in_place_of_tickets_only_after_a_yes(int tickets, Key? answer, int spent)
    {
        using var game = Open(Weapon, Players.Midway);
        (Data.weaponTicket.Value, Data.diamond.Value) = (tickets, 9000);
        game.Tap("thirtyButton");
        game.Seconds(0.5f);
        Assert.Equal(answer == null ? 0 : 1, Steps.Messages().Length);
        if (answer is { } key)
            game.Key(key);
        game.Seconds(0.5f);
        // The tickets stay as they were in all three cases, because a summon of thirty is never
        // paid with both.
        Assert.Equal((tickets, 9000 - spent), (Data.weaponTicket.Value, (int)Data.diamond.Value));
    }

    [Fact]
    public void An_open_carousel_follows_the_servers_banners()
    {
        using var game = Start(Players.Midway);
        Data.zirerSummonLevel.Value = FeaturedBanner.OpeningLevel;
        var featured = QVGameSetting.Ins.s_zirer_attribute_number;
        // Emptied first, so that the pages counted below do not yet include this banner.
        featured[(int)ZirerType.Earth] = "";
        game.Open(GameScenePopupIndex.SummonSelectPopup);
        var pages = game.Get<GachaPageScroller>().Object.Find("content")!;
        var before = pages.Children.Count;

        featured[(int)ZirerType.Earth] = "12,13";
        QVGameSetting.Ins.InitGameSettingForVisible();
        game.Frames();
        Assert.Equal(before + 1, pages.Children.Count);
    }

    [Fact]
    public void All_cards_lie_straight_in_their_rows_after_long_frames()
    {
        using var game = Open(Weapon);
        game.Tap("tenButton");
        // Steps of 0.4 seconds overshoot the end of a card's movement. Position and angle must
        // still come out at exactly zero.
        game.Frames(60, step: 0.4f);
        Assert.Equal(10, Cards(game).Count);
        Assert.All(
            Cards(game).Select(card => card.Object.Find("turning")!),
            face => Assert.Equal((Vector2.Zero, 0f), (face.LocalPosition, face.LocalAngle))
        );
    }

    [Fact]
    public void Cards_turn_one_by_one_after_the_interlude_and_nothing_closes_the_stage_meanwhile()
    {
        using var game = Open(Weapon);
        game.Tap("tenButton");
        game.Seconds(1.8f);
        // At this moment some cards are turned and others are not, which is what makes the key
        // press below a press in the middle. The range leaves room for timing.
        Assert.InRange(Cards(game).Count(card => card.IsUncovered), 2, 7);
        game.Key(Key.Escape);
        Finish(game);
        Assert.Equal(10, Cards(game).Count(card => card.IsUncovered));

        // The same key that did nothing while the cards were turning now closes the stage.
        game.Key(Key.Escape);
        game.Seconds(0.5f);
        Assert.False(Stage(game).IsShown);
        Assert.Equal("440/3,500", game.Get<Label>("kindLevel/gauge/text").Text);
    }

    [Fact]
    public void A_repeat_ends_with_its_tickets_or_its_diamonds_and_closing_switches_it_off()
    {
        // This player starts with 35 weapon tickets. The first summon leaves 25, and the repeat
        // makes two more and stops at 5 without going on to diamonds.
        using var game = Open(Weapon);
        Data.diamond.Value = 2500;
        game.Tap("tenButton");
        Finish(game);
        game.Tap("autoSwitch");
        game.Tap("skipSwitch");
        game.Tap("again0");
        // With skipping switched on, the cards lie open at once, without a wait in between.
        Assert.Equal(10, Cards(game).Count(card => card.IsUncovered));
        Finish(game);
        Assert.Equal((5, 2500), (Data.weaponTicket.Value, (int)Data.diamond.Value));

        game.TapEach("again0", "answers/ok"); // asks, since the tickets have just run out, and pays for one
        Finish(game);
        Assert.Equal((5, 1500), (Data.weaponTicket.Value, (int)Data.diamond.Value));
        // The repeat now runs on diamonds: 1500 pay for one summon, and the 500 that are left end
        // it.
        game.TapEach("autoSwitch", "again0");
        Finish(game);
        Assert.Equal((5, 500), (Data.weaponTicket.Value, (int)Data.diamond.Value));
        game.Tap("closeResult");
        // Closing resets the repeat, while the choice to skip is kept.
        Assert.Equal((0, 1), (Data.onAutoGachaEquip.Value, Data.onSkipGachaEquip.Value));
    }

    [Fact]
    public void Diamonds_in_place_of_tickets_are_asked_about_once_whatever_is_summoned_in_between()
    {
        using var game = Open(Weapon, Players.Midway);
        (Data.weaponTicket.Value, Data.coreTicket.Value, Data.diamond.Value) = (20, 10, 9000);
        // 20 tickets do not cover thirty draws, so the yes costs 3000 diamonds and leaves 6000.
        game.TapEach("thirtyButton", "answers/ok");
        Finish(game);
        // The first step repeats the thirty without a new question, since the yes still holds, and
        // takes 3000 diamonds again. The next two use up the 20 tickets ten at a time, and the
        // diamonds stay at 3000.
        foreach (
            var (button, tickets, diamonds) in new[] { ("again1", 20, 3000), ("again0", 10, 3000), ("again0", 0, 3000) }
        )
        {
            game.Tap(button);
            Finish(game);
            Assert.Equal((tickets, diamonds), (Data.weaponTicket.Value, (int)Data.diamond.Value));
        }
        game.Tap("closeResult");
        game.Tap("content/Core");
        game.Tap("tenButton");
        Finish(game);
        game.Tap("closeResult");
        game.Tap("content/Weapon");
        // The earlier yes has lapsed by now. This tap and the thirty below must both bring up the
        // question again, and the refusals leave the 3000 diamonds alone.
        game.TapEach("tenButton", "answers/cancel");
        Data.weaponTicket.Value = 10; // as many as the latest summon has used up
        game.TapEach("thirtyButton", "answers/cancel");
        Assert.Equal((0, 3000), (Data.coreTicket.Value, (int)Data.diamond.Value));
    }

    [Fact]
    public void Three_hundred_draws_ask_whenever_diamonds_pay()
    {
        using var game = Open(Weapon, Players.Midway);
        (Data.vipTier.Value, Data.weaponTicket.Value, Data.diamond.Value) = (1, 300, 91_000);
        game.Tap("tenButton");
        Finish(game);
        // Ten of the 300 tickets are gone, so the first 300 draws lack ten and cost 1000. The next
        // two have no tickets and cost 30,000 each. A yes is not remembered here: the question
        // comes all three times, and 91,000 - 61,000 = 30,000 remain.
        foreach (var price in new[] { "1,000", "30,000", "30,000" })
        {
            game.TapEach("again2");
            Assert.Contains($"Spend {price} diamonds?", game.Get<Label>("message").Text);
            game.TapEach("answers/ok");
            Finish(game);
        }
        Assert.Equal((0, 30_000), (Data.weaponTicket.Value, (int)Data.diamond.Value));
    }

    [Fact]
    public void A_double_click_on_the_way_out_pays_for_no_further_summon()
    {
        using var game = Open(Weapon, Players.Midway);
        (Data.weaponTicket.Value, Data.diamond.Value) = (10, 9000);
        game.Tap("tenButton");
        Finish(game);
        var way = game.Get<Box>("closeResult");
        // The point on the screen is worked out while the button is there, so that the second tap
        // lands on the same spot after the stage has gone.
        var at = way.Object.Space!.ToScreen(way.Object.ToWorld(way.Rect.Center));
        var input = game.App.Shared<InputQueue>();
        input.HappenedAt = 0;
        game.Tap(at);
        game.Seconds(0.5f); // a slow computer handles the second click late
        // The clicks happened 0.15 seconds apart although they are handled half a second apart.
        // They must be judged by the time at which they happened, or the late one would reach what
        // lies under the stage.
        input.HappenedAt = 0.15;
        game.Tap(at);
        game.Seconds(1);
        Assert.Equal((9000, false), ((int)Data.diamond.Value, Stage(game).IsShown));
    }

    [Fact]
    public void Three_hundred_are_for_vips_and_all_their_cards_fit_the_table()
    {
        using var game = Open(Normal_zirer, Players.Veteran);
        Data.vipTier.Value = 0;
        game.Tap("tenButton");
        Finish(game);
        Assert.False(game.Get<Button>("again2").Object.Active);
        Data.vipTier.Value = 1;
        // Summons once more, so that the buttons under the new cards are set up for the changed
        // tier.
        game.Tap("again0");
        Finish(game);
        game.TapEach("again2", "answers/ok");
        Finish(game);
        // Equal prizes are merged into one card, so the counts add up to 300 and not the number of
        // cards.
        Assert.Equal(300, Cards(game).Sum(card => card.Prize.Count));
        var table = game.Get<Box>("curtain/cards");
        // Tests the position of each card, not its whole area.
        Assert.All(Cards(game), card => Assert.True(table.Contains(card.Object.Space!.ToScreen(card.Object.Position))));
    }

    [Fact]
    public void The_reward_that_the_badge_announces_is_claimed_in_the_panel()
    {
        using var game = Open(Weapon);
        var badge = game.Get<Box>("kindRewards/badge").Object;
        Assert.True(badge.ActiveSelf);
        game.Tap("kindRewards");
        game.Seconds(0.5f);
        game.Tap("reward1/claimButton");
        // Rows count from 0, so claiming row 1 brings the claimed level to 2. Nothing else is due,
        // and the badge goes out.
        Assert.Equal((2, false), (Data.weaponSummonRewardLevel.Value, badge.ActiveSelf));
    }

    [Fact]
    public void A_box_for_the_summon_level_tells_the_stars_that_it_holds()
    {
        using var game = Open(Weapon);
        Data.clearStage.Value = 30; // whose monsters drop three
        game.Tap("kindRewards");
        game.Seconds(0.5f);
        game.Tap("reward2/slot");
        game.Seconds(0.5f);
        // The box of a summon level holds one star whatever the cleared stage drops; a text taken
        // from the stage would say three.
        Assert.Equal("Holds: Bow, rank S. Stars: 1.", game.Get<Label>("descriptionLabel").Text);
    }

    [Fact]
    public void An_advertisement_seen_to_its_end_summons_for_free()
    {
        using var game = Open(Weapon);
        game.Tap("adButton");
        game.Until(() => QVAds.IsAdPlaying);
        // Lets the advertisement run to its end before Escape closes it, because only then is the
        // summon given.
        game.Seconds(6);
        game.Key(Key.Escape);
        Finish(game);
        // The tickets are still at 35, so the ten draws cost nothing, and one advertisement is
        // counted.
        Assert.Equal((10, 1, 35), (Cards(game).Count, Data.adsWeaponCount.Value, Data.weaponTicket.Value));
        game.Tap("closeResult");
        Assert.True(game.Get<PushButton>("adButton").IsOff);
    }

    [Fact]
    public void Popups_open_again_after_all_were_closed_in_the_middle_of_a_summon()
    {
        using var game = Open(Weapon);
        game.Tap("tenButton");
        PopupManager.Instance.RequestHidePopupAll();
        game.Seconds(0.5f);
        game.Open(new SummonPopupArgs(SummonBlock.Gear));
        game.Tap("tenButton");
        Finish(game);
        // 35 less two summons of ten: the interrupted one is paid as well, and it must not block
        // the one after it.
        Assert.Equal(15, Data.weaponTicket.Value);
    }

    [Theory]
    [InlineData(34, true, GuideTarget.GearCard, GuideTarget.SummonGear)]
    [InlineData(61, true, GuideTarget.CompanionCard, GuideTarget.SummonCompanions)]
    [InlineData(65, true, GuideTarget.GearCard, GuideTarget.SummonGear)]
    [InlineData(71, false, GuideTarget.GearCard, GuideTarget.SummonGear)]
    [InlineData(73, false, GuideTarget.GearCard, GuideTarget.SummonGear)]
    [InlineData(87, false, GuideTarget.SkillCard, GuideTarget.Banner, GuideTarget.SummonSkills)]
    public void The_arrow_leads_through_a_summon_quest(int quest, bool claimsItself, params GuideTarget[] way)
    {
        using var game = Start(options =>
        {
            Players.Midway(options);
            // Set before the first scene, so that the guide finds this quest when it starts.
            options.BeforeFirstScene += () => (Data.nowQuestNum.Value, Data.nowQuestCount.Value) = (quest, 0);
        });
        ClickThroughTalk(game);
        game.Tap(GuideAnchor.Find(GuideTarget.Summon)!);
        foreach (var target in way)
        {
            // Talk can come up at each step and has to be clicked away before the arrow is
            // checked.
            ClickThroughTalk(game);
            Assert.Same(GuideAnchor.Find(target), GuidePing.Instance.ShownAt);
            game.Tap(GuideAnchor.Find(target)!);
        }
        Finish(game);
        game.Seconds(2);
        Assert.True(QuestManager.Instance.GetComplete());
        game.Tap("closeResult");
        game.Seconds(0.5f);
        // Closing the result keeps the popup open and the quest unclaimed, even for the quests
        // that claim themselves.
        Assert.Equal((quest, true), (Data.nowQuestNum.Value, PopupManager.IsAnyOpen));
        PopupManager.Instance.RequestHidePopupAll();
        game.Seconds(0.5f);
        // Those quests move on to the next number only after the last popup has closed; the others
        // wait for the player.
        Assert.Equal(claimsItself ? quest + 1 : quest, Data.nowQuestNum.Value);
    }

    [Fact]
    public void A_door_of_the_defeat_panel_leads_to_the_banners_whose_locks_hold()
    {
        using var game = Start(Players.Midway);
        Data.nowQuestNum.Value = 60;
        GlobalEventModule.EmitEvent(StageEvent.Defeated);
        game.Seconds(1);
        game.Tap(game.Get<StageDefeatPopup>().Object.Find("door1")!.Get<Button>()!);
        game.Seconds(1);
        game.Tap("gate1");
        game.Seconds(1);
        game.Tap("content/Core");
        game.Tap("nextBlock");
        Assert.Equal(Weapon, game.Get<SummonPopup>().Banner.Id);
        game.Tap("previousBlock");
        Assert.Equal(Total_skill, game.Get<SummonPopup>().Banner.Id);
    }

    /// <summary>
    /// A drag of 200 is too short and falls back to page 0, while 520 is enough for page 1. The tap
    /// then hits the middle page, which opens its own banner.
    /// </summary>
    [Theory]
    [InlineData(200, 0, Normal_zirer)]
    [InlineData(520, 1, Weapon)]
    public void The_carousel_snaps_to_a_page_that_opens_its_banner(int dragged, int page, Mini_Summon_type banner)
    {
        using var game = Start(Players.Midway);
        game.Tap(GuideAnchor.Find(GuideTarget.Summon)!);
        game.Seconds(1);
        var from = new Vector2(900, 520);
        game.Drag(from, from - new Vector2(dragged, 0));
        game.Seconds(1);
        Assert.Equal(page, game.Get<GachaPageScroller>().CurrentPage);
        game.Tap(from);
        game.Seconds(1);
        Assert.Equal(banner, game.Get<SummonPopup>().Banner.Id);
    }

    /// <returns>The species that each kind of banner features.</returns>
    private static SortedDictionary<FeaturedKind, int[]> DrawFromFeatured(TestServer server)
    {
        using var game = server.Play(sharesClock: true);
        TestServer.LogIn(game);
        (Data.zirerSummonLevel.Value, Data.zirerPickUpTicket.Value) = (FeaturedBanner.OpeningLevel, 40);
        FeaturedBanner[] banners = [.. SummonBanners.Offered(SummonBlock.Companions).OfType<FeaturedBanner>()];
        Assert.Equal(4, banners.Length);
        Assert.All(
            banners,
            banner =>
            {
                Assert.Equal(0, banner.OwnLevel.Count); // starts over with each season
                Assert.Equal(10, Summons.Instance.Roll(new(banner, 10)).Count);
            }
        );
        // Banners of one kind have their species joined into one array. The sorted keys let the
        // caller compare two weeks directly.
        return new(
            banners
                .GroupBy(banner => banner.Family, banner => banner.Species)
                .ToDictionary(family => family.Key, family => family.SelectMany(species => species).ToArray())
        );
    }

    private static void ClickThroughTalk(TestGame game)
    {
        game.Seconds(1.5f);
        // The limit of 20 clicks keeps a talk that does not end from hanging the test.
        for (var clicks = 0; Guide.IsBusy && clicks < 20; clicks++)
        {
            game.Tap(new Vector2(640, 690));
            game.Seconds(1);
        }
    }

    private static TestGame Start(Action<AppOptions> player)
    {
        var game = new TestGame(player);
        game.Seconds(1);
        QVGameSetting.Ins.i_gacha_doing = 0;
        return game;
    }

    private static TestGame Open(Mini_Summon_type banner, Action<AppOptions>? player = null)
    {
        // Players.Midway is the default. The caller owns the returned game and has to dispose it.
        var game = Start(player ?? Players.Midway);
        game.Open(new SummonPopupArgs(SummonBanners.Of(banner)));
        return game;
    }

    private static SummonStage Stage(TestGame game) => game.Get<SummonStage>();

    private static void Finish(TestGame game)
    {
        var stage = Stage(game);
        // A repeat counts as one long summoning, so this waits until its last summon is over. It
        // also returns when a tap has started nothing.
        game.Until(() => !stage.IsSummoning, 30);
        game.Seconds(0.3f);
    }

    private static List<BaseSummonSlot> Cards(TestGame game)
    {
        // Collects the slots that are under the stage at this moment, so call it again after each
        // summon.
        List<BaseSummonSlot> cards = [];
        Stage(game).Object.InChildren(cards);
        return cards;
    }
}
