using Engine;
using Game.Battle;

namespace Game.Tests.Battle;

/// <summary>The real battle, in which monsters and castle take no harm but what the test deals.</summary>
internal static class ProtectedBattle
{
    private static PlayerEntity Castle => Battlefield.Instance.castle.Entity;

    public static void Begin(TestGame game)
    {
        Monsters.OnAnyMonsterSpawned.Add(() => Monsters.Living[^1].monsterEntity.Invincibility = true);
        Castle.Invincibility = true;
        game.Frames(2);
    }

    public static void Kill(Enemy enemy)
    {
        enemy.monsterEntity.Invincibility = false;
        enemy.monsterEntity.TakeDamage(double.MaxValue, default);
    }

    public static void KillAll() => Array.ForEach(Monsters.Living.ToArray(), Kill);

    /// <summary>A skill may save the castle.</summary>
    public static void DestroyCastle()
    {
        Castle.Invincibility = false;
        Castle.TakeDamage(1e30, default);
        Castle.Invincibility = true;
    }
}
