/*
 * Checks the archives from two sides: the research and register logic called directly, and the
 * popup that shows it, driven by taps. xUnit builds a new instance for each test, so each one
 * starts with its own TestGame for a fresh player and ends it in Dispose. A test usually writes
 * cells in Data to reach a situation, then acts through Open and Tap or through a call, and
 * compares cells, stats, badges or widgets afterwards. Data and Stats read global singletons, so
 * they show whatever game is running and not a copy held here.
 */
using Engine;
using Xunit;

namespace Game.Tests.Territory;

public sealed class ArchivesTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    /// <summary>
    /// The field initializer has already created the game when this body runs.
    /// </summary>
    public ArchivesTests() => game.Frames(2);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static PlayerStats Stats => StatManager.Instance.Stats;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Registering_by_mouse_pays_once_and_reaches_the_fight()
    {
        (Data.archivesRank.Value, Data.nowQuestNum.Value) = (1, 90);
        Gives.GiveWeapon(Weapon_type.Short_bow, 4, 1);
        Gives.GiveWeapon(Weapon_type.Long_bow, 5, 1);
        var badge = RedDotManager.Instance.GetNode(RedDotKey.TERRITORY_CENTRAL_ARCHIVES_WEAPON);
        // Taken after the bows are given, so that only what registering adds is measured below.
        var (diamonds, penetration) = (Data.diamond.Value, Stats.GetStat(StatString.DPenetration).Modifier);
        Assert.True(badge.IsActive);

        Open("bowTab", "registerAllButton");
        // The tap has registered everything, so a second attempt over the same entries must return
        // no rewards.
        Assert.Empty(Book.Bows.Register(Book.Bows.Entries));
        Assert.Equal((diamonds + 30, 3, false), (Data.diamond.Value, Archives.DictionaryCount(), badge.IsActive));
        // The expected gain sums the bonus of all owned gear, not just of the two bows given
        // above.
        var registered = ArrowData.AllGear.Where(gear => gear.IsOwned).Sum(gear => gear.ArchiveBonus);
        Assert.Equal(penetration + registered, Stats.GetStat(StatString.DPenetration).Modifier);

        Assert.True(game.Get<PushButton>("registerAllButton").IsOff);
        Gives.GiveWeapon(Weapon_type.Magic_bow, 4, 1); // as a monster may drop it behind the page
        game.Frames();
        Assert.False(game.Get<PushButton>("registerAllButton").IsOff);
    }

    /// <summary>
    /// The entry is opened while only bow 4 is owned, and bow 5 arrives afterwards. The button must
    /// therefore follow ownership as it is when tapped, not as it was when the entry was shown.
    /// </summary>
    [Fact]
    public void A_second_bow_that_drops_behind_the_page_can_be_registered_too()
    {
        (Data.archivesRank.Value, Data.nowQuestNum.Value) = (1, 90);
        Gives.GiveWeapon(Weapon_type.Short_bow, 4, 1);
        Open("bowTab", "entry5");
        Gives.GiveWeapon(Weapon_type.Short_bow, 5, 1);
        game.Frames();
        game.Tap("registerButton");
        Assert.Equal(1, Data.isRegisteredShortWeapon[5].Value);
    }

    [Fact]
    public void The_books_leave_out_what_nobody_can_get_until_it_is_owned()
    {
        Assert.Equal((3 * 27, 45), (Book.Bows.Entries.Count(), Book.Skills.Entries.Count()));
        // Bow 27 is not among the 81 entries until it is owned, which makes 82.
        Gives.GiveWeapon(Weapon_type.Short_bow, 27, 1);
        Assert.Equal(3 * 27 + 1, Book.Bows.Entries.Count());
    }

    [Theory, InlineData(0, 1), InlineData(1, 1), InlineData(5, 1.1)]
    public void Owning_counts_everywhere_but_levels_not_in_a_trial(int rank, double factor)
    {
        Data.archivesRank.Value = rank;
        // Brings the stats up to date with the new rank before the baseline is read. No event is
        // emitted after the changes below, so those must reach the stats by themselves.
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        var attack = Stats.GetStat<MainStat>(StatString.AttackPower);
        var (normal, levels, critical) = (
            attack.MultModifier,
            attack.UpgradesMult,
            Stats.GetStat(StatString.CriticalP).Modifier
        );

        ArrowData.Bow(Weapon_type.Short_bow, 4)!.Level.Value = 10;
        Data.monsterLevel[0].Value = 12; // counts as 10: 5 % and nine times 1 %
        Gives.GiveWeapon(Weapon_type.Long_bow, 5, 1);

        Assert.Equal(factor * 0.07, attack.MultModifier - normal, 5);
        // 0.14 comes from the monster level and the remaining 0.04 from the bow's level. At rank 5
        // the sum of 0.18 grows by the factor 1.1 to 0.198, while ranks 0 and 1 leave it as it is.
        Assert.Equal(factor * (0.04 + 0.14), attack.UpgradesMult - levels, 5);
        Assert.Equal(factor * 0.005, Stats.GetStat(StatString.CriticalP).Modifier - critical, 5);
    }

    /// <summary>
    /// The kills left over show the prices: two levels cost 25 - 5 = 20, nine cost 968 - 350 = 618
    /// and ten cost 5000 - 4031 = 969. So 968 kills are one short of the tenth level, and 4031
    /// spare kills buy nothing beyond it.
    /// </summary>
    [Theory, InlineData(9, 0, 9), InlineData(25, 2, 5), InlineData(968, 9, 350), InlineData(5000, 10, 4031)]
    public void Kills_buy_levels_in_any_chapter(int kills, int level, int left)
    {
        var monster = MonsterResearch.Bestiary.GetAll()[37];
        Data.enemyKillCount[37].Value = kills;
        MonsterResearch.ResearchAll();
        Assert.Equal((level, left), (MonsterResearch.Level(monster), MonsterResearch.AvailableKills(monster)));
    }

    [Fact]
    public void Milestones_pay_once_when_reached_and_every_fifth_chapter_ends_with_a_companion()
    {
        // Chapter indexes start at 0 with five monsters each, so index 4 is the fifth chapter and
        // holds monsters 20 to 24.
        var chapter = new ResearchChapter(4);
        foreach (var id in Enumerable.Range(20, 5))
            Data.monsterLevel[id].Value = 5;
        // Select is lazy: the claims run in this order while the assertion walks the sequence. The
        // repeated milestone 1 and the unreached milestone 2 both give nothing.
        Assert.Equal([1, 1, 0, 0], ((int[])[0, 1, 1, 2]).Select(milestone => chapter.Claim(milestone).Count));

        foreach (var id in Enumerable.Range(20, 5))
            Data.monsterLevel[id].Value = 10;
        // Milestones 2 and 3 are still unclaimed here, yet claiming 4 returns its own reward
        // alone.
        Assert.True(ZirerDatabase.IsSSS(Assert.Single(chapter.Claim(4)).Index));
    }

    [Fact]
    public void The_bestiary_steps_back_when_the_server_lowers_the_last_stage()
    {
        (Data.archivesRank.Value, Data.nowQuestNum.Value) = (1, 90);
        // With 50 stages to a chapter, 900 / 50 = 18 full chapters lie behind, so the page shows
        // chapter 19.
        Stages.MoveTo(900);
        Open("monsterTab");
        Assert.Equal("Beat the chapter boss at stage 19-50 first.", game.Get<Refusal>("bossButton").Reason);
        // Stage 499 lies in chapter 499 / 50 + 1 = 10, far below the one on display, so the open
        // page has to move back.
        QVGameSetting.Ins.i_max_stage = 499;
        QVGameSetting.Ins.InitGameSettingForVisible();
        Data.allKillCount.Value++;
        game.Seconds(0.5f);
        Assert.StartsWith("Chapter 10 ", game.Get<Label>("chapterTitle").Text);
    }

    [Fact]
    public void A_boss_reward_settles_the_earlier_ones()
    {
        (Data.isChapterBossRewardReceived.Value, Data.clearChapterBoss.Value) = (1, 2);
        // The order matters: 3 is beyond the last beaten boss, 2 pays, and 1 is tried only after 2
        // has been claimed.
        var paid = ((int[])[3, 2, 1]).Select(index =>
            new ResearchChapter(index).ClaimBoss().Sum(reward => reward.Amount)
        );
        Assert.Equal([0, 2000, 0], paid);
    }

    [Fact]
    public void The_arrow_leads_from_building_the_archives_to_the_first_research()
    {
        QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime());
        Data.enemyKillCount[0].Value = 5;
        game.StartQuest(44);
        Open();
        foreach (
            var target in (GuideTarget[])[GuideTarget.BuildArchives, GuideTarget.MonsterTab, GuideTarget.ResearchAll]
        )
        {
            game.Seconds(2);
            game.ReadTalk();
            game.Seconds(1);
            Assert.Equal(target, GuidePing.Instance.Target);
            // Tapping the target is what moves the guide on to the next one in the list.
            game.Tap(GuideAnchor.Find(target)!);
        }
        // The three taps finish quest 44 and already fulfil quest 45.
        Assert.Equal((45, true), (Data.nowQuestNum.Value, QuestManager.Instance.GetComplete()));
    }

    [Fact]
    public void Another_section_starts_at_the_top_of_a_list_that_still_glides()
    {
        (Data.archivesRank.Value, Data.nowQuestNum.Value) = (1, 90);
        Open("companionTab");
        var list = game.Get<Scroll>("companionBook/Template/scroll");
        var middle = list.View.ScreenCentre();
        // A quick drag, so that the list is still moving when the section is tapped.
        game.Drag(middle, middle + new System.Numerics.Vector2(0, 90), 0.05f);
        game.Tap("companionBook/Template/sections/section1");
        game.Seconds(1);
        // Position.Y is 1 at the top of the list.
        Assert.Equal(1, list.Position.Y, 0.01f);
    }

    /// <summary>
    /// Taps run in the order given, each on what the one before it left on screen; without
    /// arguments the popup is only opened.
    /// </summary>
    private void Open(params string[] taps)
    {
        game.Open(GameScenePopupIndex.TerritoryArchivesPopup);
        foreach (var path in taps)
            game.Tap(path);
    }
}
