/*
 * Stages fights for their hit effects: status effects, damage numbers, the damage meter and a
 * change of battle power. The methods clear the training ground, put up monsters or a boss with
 * enormous health, and then apply effects or numbers directly instead of waiting for them to
 * occur. Place sets out the rows of monsters that ShowStatuses and ShowNumbers use.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class HitSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/hits, every status effect", ShowStatuses) { Seconds = 0.3f },
            new("situations/hits, every number, meter and battle power", ShowNumbers) { Seconds = 0.3f },
            new("situations/hits, a late party on one boss", StrikeOneBoss) { Player = Players.Veteran, Seconds = 0 },
            new(
                "situations/hits, debuffs of a boss",
                game =>
                {
                    TrainingGround.Clear(game);
                    SpawnManager.Instance.SpawnChapterBoss();
                    // The ground was cleared just before, so the first living monster is the boss.
                    var boss = Monsters.Living[0].monsterEntity;
                    boss.Stats.GetStat(StatString.MaxHp).Value = 1e30;
                    // Raising the maximum alone leaves the current health as it was, so it is set
                    // too, here to 60 % of the bar.
                    boss.Stats.hp = 0.6 * boss.Stats.MaxHp;
                    game.Seconds(4);
                    foreach (var type in Enum.GetValues<StatusEffectType>()[1..])
                        boss.statusEffectController.ApplyEffect(type, 5);
                }
            ),
        ];

    /// <summary>
    /// Lays monsters out in rows of six, each row lower and shifted to the right. The divisions are
    /// whole: i = 7 is column 1 of row 1, at x = -2.8 + 1.35 + 0.4 = -1.05 and y = -0.7 - 0.9 =
    /// -1.6.
    /// </summary>
    private static MonsterEntity Place(int i) =>
        TrainingGround.Place(-2.8f + i % 6 * 1.35f + i / 6 * 0.4f, -0.7f - i / 6 * 0.9f, i % 4, health: 1e30);

    private static void StrikeOneBoss(TestGame game)
    {
        Battlefield.Instance.castle.Entity.Invincibility = true;
        StatManager.Instance.Stats.GetStat(StatString.AttackSpeed).Value = 1000;
        // Lowered before the ground is cleared, so that the boss doesn't get company during the
        // long fight.
        SpawnManager.Instance.GlobalMaxMonsterCount = 1;
        TrainingGround.Clear(game);
        SpawnManager.Instance.SpawnChapterBoss();
        var boss = Monsters.Living[0].monsterEntity;
        boss.Stats.GetStat(StatString.MaxHp).Value = 1e300;
        boss.Stats.hp = boss.Stats.MaxHp;
        Battlefield.Instance.player.StartAttack();
        game.Seconds(12);
        foreach (
            var type in (StatusEffectType[])[StatusEffectType.Poison, StatusEffectType.Burn, StatusEffectType.Bleed]
        )
            boss.statusEffectController.ApplyEffect(type, 5);
        // Gives the three effects time to deal damage before the picture.
        game.Seconds(2);
    }

    private static void ShowStatuses(TestGame game)
    {
        TrainingGround.Clear(game);
        // The range skips the first value of the enum, and the subtraction below makes up for it:
        // type 1 stands at place 0.
        foreach (var type in Enum.GetValues<StatusEffectType>()[1..])
            Place((int)type - 1).statusEffectController.ApplyEffect(type, 5);
    }

    private static void ShowNumbers(TestGame game)
    {
        TrainingGround.Clear(game);
        var panel = game.Get<DamageMeter>();
        panel.OpenDamageMeter();
        panel.StartDamageCheck();
        panel.SwitchDamageInfo();
        // The meter has to be running before the reports below, which are added to what these 18
        // seconds of fighting brought.
        game.Seconds(18);

        var meter = DamageMeterManager.Instance;
        meter.Report(new(DamageSource.Skill, 24), 1.6e9);
        meter.Report(new(DamageSource.Weapon, 7), 1.12e9);
        meter.Report(new(DamageSource.Zirer, 174), 7.482e8);
        meter.Report(new(DamageSource.Dot, (int)StatusEffectType.Burn), 6.551e8);
        // Multiplying by 3.7 per kind gives numbers of different lengths: 961, about 3,556, about
        // 13,156 and so on.
        foreach (var kind in Enum.GetValues<DamageKind>())
            Place((int)kind).ShowNumber(961 * Math.Pow(3.7, (int)kind), kind);

        DB_PlayerGameData.Ins.firstCastle.Value = 1;
        // The stored power is cut by a tenth, so that the calculation below finds a difference to
        // show.
        DB_PlayerGameData.Ins.powerPoint.Value *= 0.9;
        StatManager.Instance.CalPowerPoint();
    }
}
