using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

/// <summary>
/// The real battle with an empty field and an archer that holds its fire: a test places its own monsters.
/// </summary>
internal sealed class Arena : IDisposable
{
    public Arena(Action<AppOptions>? player = null)
    {
        Game = new TestGame(player ?? Players.Fresh);
        Game.Seconds(2);
        SpawnManager.Instance.Enabled = false;
        SpawnManager.DisableAllMonsters();
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Archer.ForceStopAttack();
    }

    public TestGame Game { get; }
    public static Player Archer => Battlefield.Instance.player;
    public static PlayerEntity Castle => Battlefield.Instance.castle.Entity;

    /// <summary>A monster on the middle lane that stands still until it is told to attack.</summary>
    public static Enemy Place(float x, double health = 1e9, string template = "battle/Enemy")
    {
        var enemy = ObjectPoolManager.Instance.Get<Enemy>(Templates.Find(template)!, new Vector2(x, -1.45f));
        enemy.SetLook(Assets.Get<ChapterMonsterCompositionSO>().GetEntryByFlatId(0));
        enemy.monsterEntity.monster_Type = Monster_type.Normal;
        enemy.monsterEntity.monster_Rank = Monster_rank.Normal;
        enemy.InitStatus();
        var stats = enemy.monsterEntity.Stats;
        stats.Initialize();
        stats.hp = stats.GetStat(StatString.MaxHp).Value = health;
        return enemy;
    }

    public static double DamageOf(Enemy enemy) => enemy.monsterEntity.Stats.MaxHp - enemy.monsterEntity.Stats.hp;

    /// <summary>Plays on until the last arrow has gone, and returns the seconds that it flew.</summary>
    public float AwaitLastArrow(float step)
    {
        var seconds = 0f;
        for (; AttackSystem.Instance.arrow_list.Count > 0; seconds += step)
        {
            Assert.True(seconds < 60, "An arrow never lands.");
            Game.Frames(1, step);
        }
        return seconds;
    }

    public void Dispose() => Game.Dispose();
}
