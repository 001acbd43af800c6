/*
 * Supplies one picture for each notable moment in the fights against the bosses. Fight has Meet
 * place the boss on an emptied battlefield, waits until its intro is over, and then checks the
 * given condition until it holds. From that moment the stated seconds pass and the picture is
 * taken, as Seconds is 0. A condition that is simply true counts the time from the end of the
 * intro, as with the moon witch and her 28 seconds.
 */
using Engine;
using Game;
using Game.Battle;

namespace Gallery;

internal sealed class BossSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Fight("stag howls", 0, 0.3f, _ => BossRestraints.HoldsCompanion(0)),
            Fight("toad calls her brood", 1, 0.15f, _ => Monsters.Living.Count > 1),
            Fight("mammoth charges", 2, 1, boss => boss.Blackboard.CurrentActive is { IsCharging: true }),
            Fight("furnace flares up", 3, 0.9f, boss => boss.Entity.Invincibility, wounds: true),
            Fight("moon witch at her altar", 4, 28, _ => true),
            Fight("kraken behind his crew", 5, 3.5f, _ => Monsters.Living.Count > 1),
            Fight("sphinx behind its protector", 6, 7, _ => true),
            Fight("thunderbird strikes", 7, 0.45f, boss => boss.Figure.CurrentName == "attack"),
            Fight("reaper returns", 8, 4.3f, boss => boss.Entity.IsDeath, wounds: true),
            Fight("crystal's shield breaks", 9, 0.1f, boss => boss.Figure.CurrentName == "groggy", wounds: true),
            Fight("dragon charges", 9, 1, boss => boss.Blackboard.CurrentActive is { IsCharging: true }, isRaid: true),
            Fight("dragon spreads fear", 9, 0.4f, _ => BossRestraints.HoldsArcher, isRaid: true),
        ];

    /// <summary>A chapter's boss, so many seconds after the moment has come.</summary>
    /// <param name="wounds">The boss loses a quarter of its health a second.</param>
    private static Sample Fight(
        string name,
        int chapter,
        float seconds,
        Func<Boss, bool> moment,
        bool wounds = false,
        bool isRaid = false
    ) =>
        new(
            $"bosses/{name}",
            game =>
            {
                var boss = Meet(game, chapter, isRaid);
                game.Until(() => boss.Blackboard.IsIntroExecuted);
                game.Until(
                    () =>
                    {
                        // The condition also deals the damage, once per check. At 60 checks a
                        // second that is 60 / 240, a quarter of the full health, so an unhealed
                        // boss is worn down in four seconds.
                        if (wounds)
                            boss.Entity.TakeDamage(
                                boss.Entity.Stats.MaxHp / 240,
                                DamageKind.Plain,
                                new HitDetails { IsTick = true }
                            );
                        // Asked after the damage, so a change caused by this very tick is noticed
                        // at once.
                        return moment(boss);
                    },
                    40
                );
                // Without this the archer's arrows could change the boss's state during the
                // remaining seconds.
                Battlefield.Instance.player.ForceStopAttack();
                game.Seconds(seconds);
            }
        )
        {
            Seconds = 0,
        };

    private static Boss Meet(TestGame game, int chapter, bool isRaid)
    {
        Battlefield.Instance.castle.Entity.Invincibility = true;
        // Stages count from 0, so this is the last one of the chapter: chapter 0 gives
        // StagePerChapter - 1.
        Stages.MoveTo((chapter + 1) * Stages.StagePerChapter - 1);
        // Switched off before the old fight is given up, so that no new wave joins the boss.
        SpawnManager.Instance.Enabled = false;
        StageManager.Instance.GiveUp();
        game.Seconds(3);
        // Removes what was left over from before, which also keeps conditions on the number of
        // living monsters meaningful.
        SpawnManager.ClearAllStageMonsters();
        var entry = Assets.Get<ChapterMonsterCompositionSO>().GetChapter(chapter).ChapterBoss;
        // The raid's dragon borrows the chapter's entry and changes figure, size and skills on a
        // copy.
        if (isRaid)
            entry = entry with { Figure = "raid_dragon", Scale = 0.55f, SkillGroup = "raidDragon" };
        var power = new MonsterPower(new MonsterStatData(1, 0, 1e18));
        // The cast throws if the entry yields a monster that is not a Boss.
        return (Boss)SpawnManager.Instance.Place(entry, 0, Monster_rank.Chapter, power, SpawnPlaces.Boss(), true);
    }
}
