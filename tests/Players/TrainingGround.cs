using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Tests;

/// <summary>An empty field with monsters that stand still, for looking at single hits.</summary>
internal static class TrainingGround
{
    public const double Health = 1e6;

    /// <summary>Ends the spawning and removes all monsters.</summary>
    public static void Clear(TestGame game)
    {
        game.Frames(2);
        game.Until(() => !StageManager.Instance.IsFading);
        SpawnManager.Instance.Enabled = false;
        SpawnManager.ClearAllStageMonsters();
    }

    /// <summary>Strikes down all monsters, also those of a real fight.</summary>
    public static void KillAll()
    {
        foreach (var enemy in Monsters.Living.ToArray())
            enemy.monsterEntity.TakeDamage(enemy.monsterEntity.Stats.hp, default);
    }

    /// <summary>A monster without defence; by default out of the archer's reach.</summary>
    public static MonsterEntity Place(float x = 30, float y = -1.5f, int number = 0, double health = Health)
    {
        var entry = Assets.Get<ChapterMonsterCompositionSO>().GetEntryByFlatId(number);
        var at = new Vector2(x, y);
        var enemy = SpawnManager.Instance.Place(entry, number, Monster_rank.Normal, default, at, hasBossBar: false);
        var stats = enemy.monsterEntity.Stats;
        stats.GetStat(StatString.AttackPower).Value = 10;
        stats.hp = stats.GetStat(StatString.MaxHp).Value = health;
        return enemy.monsterEntity;
    }

    /// <summary>What some sources have dealt since the damage meter's start.</summary>
    public static double Dealt(Func<MeterSource, bool> isMeant)
    {
        List<MeterEntry> entries = [];
        DamageMeterManager.Instance.GetSnapshot(entries);
        return entries.Where(entry => isMeant(entry.Source)).Sum(entry => entry.Total);
    }
}
