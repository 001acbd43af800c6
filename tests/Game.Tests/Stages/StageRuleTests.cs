/*
 * Checks the stage tables, monster formulas, wave formations and the rules for moving on after a
 * clear. Stages count from 0 to 1999, fifty to a chapter, so 49, 99 and so on are the last of
 * their chapters. The tests write the shared player data, call one rule and read the result. The
 * game is built first because it provides these data and the assets, and xUnit makes a new
 * instance of the class for each case.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class StageRuleTests : IDisposable
{
    private readonly TestGame game = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_stage_has_a_full_wave_of_its_own_chapter_and_is_no_weaker_than_the_one_before()
    {
        var stats = Assets.Get<MonsterStatSO>();
        for (var stage = 0; stage <= Stages.MaxNowStage; stage++)
        {
            var row = StageData.Of(stage);
            var wave = Formation.Of(row.Wave(row.MaxMonsters)).ToList();
            // Each chapter has five monster numbers, and the set repeats after ten chapters. Stage
            // 120 is in chapter 2, so its numbers start at 10: waves use 10 to 13, and the elite
            // may also be 14.
            var first = stage / 50 % 10 * 5;
            // The weights must add up to ten, the range of the rolls that pick a monster.
            Assert.Equal(10, row.MonsterANum + row.MonsterBNum + row.MonsterCNum + row.MonsterDNum);
            // Counts different places, so it fails both for a wave that is not full and for two
            // monsters on one spot.
            Assert.Equal(row.MaxMonsters, wave.DistinctBy(one => one.Offset).Count());
            Assert.All(wave, one => Assert.InRange(one.Number, first, first + 3));
            Assert.InRange(row.EliteMonster, first, first + 4);
            // At the last stage this reads one stage further, so the stats have to go on beyond
            // the table.
            Assert.True(stats.GetSpecialStatData(stage + 1).Hp > stats.GetSpecialStatData(stage).Hp);
        }
    }

    /// <summary>
    /// The boss can be fought only if the player is at the chapter's last stage, has cleared it and
    /// has not beaten that boss. The third number is the last chapter boss beaten, with -1 for
    /// none; in the last row boss 1 is already down.
    /// </summary>
    [Theory]
    [InlineData(49, 49, -1, 1)]
    [InlineData(49, 48, -1, 0)]
    [InlineData(48, 49, -1, 0)]
    [InlineData(99, 99, 1, 0)]
    public void The_chapter_boss_waits_at_the_last_stage(int now, int cleared, int bosses, int can)
    {
        Data.nowStage.Value = now;
        Data.clearStage.Value = cleared;
        Data.clearChapterBoss.Value = bosses;

        Stages.RefreshCanChapterBoss();

        Assert.Equal(can, Data.canChapterBoss.Value);
    }

    [Theory]
    [InlineData(0, 8, 0, 126), InlineData(6, 17, 3, 166), InlineData(74, 5552, 37, 784_305)]
    public void Monster_stats_lie_on_the_curves(int stage, double attack, double defense, double health) =>
        Assert.Equal(new(attack, defense, health), Assets.Get<MonsterStatSO>().GetSpecialStatData(stage));

    // An elite in a stage boss's likeness has the larger shield, for its stage's health is that of a crowd.
    [Theory, InlineData(948, null), InlineData(950, "elite"), InlineData(959, "stageBoss")]
    public void A_stage_boss_that_is_an_elite_fights_with_skills_of_its_own(int stage, string? skills) =>
        Assert.Equal(skills, Assets.Get<ChapterMonsterCompositionSO>().Leader(stage).SkillGroup);

    /// <summary>
    /// A chapter takes five numbers however many monsters it lists. Number 4 is the boss even with
    /// three monsters, and number 3, which then has no entry of its own, still gives a monster and
    /// not the boss.
    /// </summary>
    [Theory, InlineData(3, 3, "monster"), InlineData(3, 4, "boss"), InlineData(5, 4, "boss")]
    public void Only_the_last_place_of_a_chapter_is_its_stage_boss(int monsters, int number, string figure)
    {
        var monster = Assets.Get<ChapterMonsterCompositionSO>().GetEntryByFlatId(0) with { Figure = "monster" };
        var boss = monster with { Figure = "boss" };
        var chapter = new ChapterEntry
        {
            Monsters = [.. Enumerable.Repeat(monster, monsters)],
            StageBoss = boss,
            ChapterBoss = boss,
        };
        var roster = new ChapterMonsterCompositionSO { Chapters = [chapter], EliteSkillGroup = "" };
        Assert.Equal(figure, roster.GetEntryByFlatId(number).Figure);
    }

    // The first stage has attack 8 and health 126; the server's list says 40.
    [Theory]
    [InlineData(Monster_rank.Normal, Monster_type.Tanker, false, 4, 80)]
    [InlineData(Monster_rank.Normal, Monster_type.Tanker, true, 4, 96)]
    [InlineData(Monster_rank.Elite, Monster_type.Normal, false, 16, 120)]
    [InlineData(Monster_rank.Elite, Monster_type.Tanker, null, 8, 756)]
    [InlineData(Monster_rank.Boss, Monster_type.MeleeBoss, null, 32, 1260)]
    [InlineData(Monster_rank.Chapter, Monster_type.RangeBoss, null, 40, 1008)]
    public void Rank_and_type_scale_a_monster_and_the_server_tunes_only_waves(
        Monster_rank rank,
        Monster_type type,
        bool? isChallengeWave,
        double attack,
        double health
    )
    {
        // Differs from the table's 126, so the results show which base was used. The first wave
        // row gives 40 x 2 = 80, or 96 with the challenge's 1.2; the elite leader gives 126 x 6 =
        // 756.
        QVGameSetting.Ins.i_e_hp_c1[0] = 40;
        var power = isChallengeWave is { } isChallenge
            ? MonsterFormulas.OfWave(0, rank, type, isChallenge)
            : MonsterFormulas.OfLeader(0, rank, type);
        Assert.Equal(attack, power.Base.AtkPower * (1 + power.AttackBonus), 6);
        Assert.Equal(health, power.Base.Hp * (1 + power.HealthBonus), 6);
    }

    [Fact]
    public void Weights_share_out_rolls_and_waves()
    {
        var row = new StageData
        {
            MonsterA = 0,
            MonsterANum = 3,
            MonsterB = 1,
            MonsterBNum = 3,
            MonsterC = 2,
            MonsterCNum = 4,
            MonsterD = -1,
        };
        // With weights 3, 3 and 4, rolls 1 and 2 give the first monster, 3 to 5 the second and 6
        // to 9 the third. Roll 10 falls to the first again, which brings it to its three in ten.
        Assert.Equal([0, 0, 1, 1, 1, 2, 2, 2, 2, 0], Enumerable.Range(1, 10).Select(row.SelectMonster));
        // Exact shares of nine would be 2.7, 2.7 and 3.6. Rounding each would make ten, so the
        // last kind gets only 3.
        Assert.Equal([(0, 3), (1, 3), (2, 3)], row.Wave(size: 9));
    }

    [Fact]
    public void A_formation_puts_tanks_first_and_starts_a_row_for_each_type_and_after_eight()
    {
        var places = Formation.Of([(0, 5), (5, 4), (1, 1)]).ToList();
        // Number 1 is the tank, and comes first though it was listed last; the others keep their
        // order.
        Assert.Equal([1, 0, 0, 0, 0, 0, 5, 5, 5, 5], places.Select(place => place.Number));
        Assert.Equal(new Vector2(-0.5f, 0.75f), places[0].Offset);
        Assert.Equal((4.5f, 4.5f), (places[7].Offset.X, places[8].Offset.X));
        Assert.Equal(-0.72f, places[8].Offset.Y, 0.001f);
        // The last monster has the same number as the three before it, yet stands in a new row,
        // five further along than places 7 and 8.
        Assert.Equal(new Vector2(9.5f, 0.75f), places[9].Offset);
    }

    /// <summary>
    /// Clearing 49 for the first time keeps the player there with the boss due; once boss 0 is
    /// beaten, the same clear leads to 50. Merely arriving at 49 does not make the boss due. Relic
    /// points are the chapter counted from 1, so stage 120 gives 120 / 50 + 1 = 3, but stage 1999
    /// gives only 5. After the last boss the player stays at 1999.
    /// </summary>
    [Theory]
    [InlineData(0, -1, -1, 1, 1, false)]
    [InlineData(49, 48, -1, 49, 1, true)]
    [InlineData(49, 60, 0, 50, 0, false)]
    [InlineData(48, 49, -1, 49, 0, false)]
    [InlineData(120, 119, 1, 121, 3, false)]
    [InlineData(1999, 1998, 38, 1999, 5, true)]
    [InlineData(1999, 1999, 39, 1999, 0, false)]
    public void A_clear_leads_on_or_to_the_chapter_boss_and_only_the_first_gives_relic_points(
        int stage,
        int cleared,
        int lastBoss,
        int next,
        int relicPoints,
        bool isBossDue
    )
    {
        (Data.nowStage.Value, Data.clearStage.Value, Data.clearChapterBoss.Value) = (stage, cleared, lastBoss);
        Assert.Equal(relicPoints > 0, StageProgress.ClearStage());
        Assert.Equal((next, relicPoints, isBossDue), (Stages.Now, Data.relicCost.Value, Stages.IsChapterBossDue));
        // Replaying an earlier stage must not lower the best stage cleared.
        Assert.Equal(Math.Max(stage, cleared), Data.clearStage.Value);
    }

    [Fact]
    public void A_stage_beyond_the_last_comes_back_with_everything_cleared()
    {
        // A stage number past the end is pulled back to 1999, and the stages and chapter bosses
        // all count as beaten.
        Data.nowStage.Value = 2100;
        Stages.LimitToLastStage();
        Assert.Equal((1999, 1999, true), (Stages.Now, Data.clearStage.Value, Stages.IsAllChapterClear));
    }

    [Fact]
    public void The_bestiary_names_every_monster_and_leads_to_the_stages_reached()
    {
        var bestiary = Assets.Get<ArchivesMonsterDatabase>();
        var all = bestiary.GetAll();
        // Five monsters for each of the forty chapters.
        Assert.Equal(200, all.Count);
        Assert.All(all, one => Assert.True(Texts.Has(one.NameTerm) && Sprites.Has(one.SpriteName)));
        // The kills needed grow from level to level, and at level 10 int.MaxValue puts a further
        // level out of reach.
        Assert.Equal(
            [10, 10, 16, 24, 38, 59, 92, 144, 225, 351, int.MaxValue],
            Enumerable.Range(0, 11).Select(level => ArchivesMonsterDatabase.GetRequiredKill(all[1], level))
        );
        // Of a stage boss only one falls in a fight.
        Assert.InRange(
            Enumerable.Range(0, 10).Sum(level => ArchivesMonsterDatabase.GetRequiredKill(all[4], level)),
            50,
            100
        );
        // One past the last number must give the Null type and not throw.
        Assert.Equal(Monster_type.Null, bestiary.GetMonsterTypeByID(200));

        // Monster 14 is the fifth of chapter 2, whose stages start at 100. Its shortcut leads to
        // stage 109, which is reached only once 108 is cleared, so 107 is not enough.
        Data.clearStage.Value = 107;
        Assert.False(bestiary.TryGetShortcutStage(14, out _));
        Data.clearStage.Value = 108;
        Assert.True(bestiary.TryGetShortcutStage(14, out var stage));
        Assert.Equal(109, stage);
    }
}
