using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using Game.Battle;
using Game.Tests;
using SkiaSharp;

namespace Benchmarks.Battle;

/// <summary>
/// A veteran's idle farming with 100 monsters and 400 arrows on the field, five skills on auto, nine companions, fever
/// and the whole interface.
/// </summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    private const int MonsterCount = 100;
    private const int ArrowCount = 400;

    /// <summary>So tough that a few die every second.</summary>
    private const int HealthInAttacks = 3000;

    private readonly SKNoDrawCanvas canvas = new(1280, 720);
    private TestGame game = null!;
    private double health;

    [GlobalSetup]
    public void FillTheField()
    {
        game = new TestGame(Players.Veteran);
        game.Frames();
        SpawnManager.Instance.GlobalMaxMonsterCount = MonsterCount;
        DB_PlayerGameData.Ins.onAutoSkill.Value = 1;
        Battlefield.Instance.castle.Entity.Invincibility = true;
        health = StatManager.Instance.Stats.AttackPower * HealthInAttacks;
        for (var i = 0; i < 600; i++)
        {
            Step();
            Draw();
        }
        Console.WriteLine($"// {Monsters.Living.Count} monsters, {AttackSystem.Instance.arrow_list.Count} arrows");
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark]
    public void Step()
    {
        var app = game.App;
        var attacks = AttackSystem.Instance;
        var bow = Battlefield.Instance.player.View.BowPoint;
        var monsters = Monsters.Living;
        if (monsters.Count < MonsterCount)
            SpawnManager.Instance.MonsterSpawn(Chance.Int(0, 4));
        foreach (var monster in monsters)
        {
            if (monster.monsterEntity.Stats is var stats && stats.MaxHp != health)
                stats.hp = stats.GetStat(Define.StatString.MaxHp).Value = health;
        }
        for (var i = attacks.arrow_list.Count; i < ArrowCount && monsters.Count > 0; i++)
            attacks.Fire(BowArrows.Normal, bow, monsters[Chance.Int(0, monsters.Count)]);
        if (!FeverSystem.Instance.IsFever)
            FeverSystem.Instance.ForceFeverStart();
        app.Step(1 / 60f);
    }

    /// <summary>Our own work for a picture, without filling its pixels.</summary>
    [Benchmark]
    public void Draw() => game.App.Draw(canvas);
}
