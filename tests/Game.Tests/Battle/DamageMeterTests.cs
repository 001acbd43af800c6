/*
 * Checks the damage meter against the health that monsters really lose in a running battle. One
 * test brings every damage source into a long fight and compares the meter's rows and grand total
 * with the missing health. The other hits a monster that cannot be hurt and expects the meter to
 * stay at zero. Both reset the meter after the monsters are placed and before the measured time
 * runs.
 */
using System.Numerics;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class DamageMeterTests
{
    private const int BowWithSkill = 26;

    private static readonly Vector2 Sky = new(640, 400);

    private static DamageMeterManager Meter => DamageMeterManager.Instance;

    [Fact]
    public void In_a_fight_with_every_source_the_rows_add_up_to_the_health_that_was_lost()
    {
        using var arena = new Arena(Players.Veteran);
        arena.Game.Seconds(10);
        // Ten million times the attack power keeps the monsters alive through the fight, so lost
        // health can be read from them at the end.
        var health = StatManager.Instance.Stats.AttackPower * 1e7;
        Enemy[] monsters = [Arena.Place(-1, health), Arena.Place(0, health), Arena.Place(2, health)];
        DB_PlayerGameData.Ins.weapon.Value = DB_PlayerGameData.SetWeapon(Weapon_type.Short_bow, BowWithSkill);
        Perks.Slots[0].Value = Perks.ExtraArrows;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        DB_PlayerGameData.Ins.onAutoSkill.Value = 1;
        Meter.ResetAndStart();
        Arena.Archer.StartAttack();
        for (var round = 0; round < 10; round++)
        {
            // Adding round % 3 to an enum value steps through three consecutive effects, so ten
            // rounds apply each of them at least three times.
            monsters[0].monsterEntity.statusEffectController.ApplyEffect(StatusEffectType.Bleed + round % 3, 5);
            monsters[1].monsterEntity.statusEffectController.ApplyEffect(StatusEffectType.Rupture + round % 3, 5);
            arena.Game.Tap(Sky);
            arena.Game.Seconds(4);
        }

        List<MeterEntry> rows = [];
        Meter.GetSnapshot(rows);
        var lost = monsters.Sum(monster => health - monster.monsterEntity.Stats.hp);
        // One source can fill several rows, hence Distinct; Order matches the ascending order of
        // Enum.GetValues.
        Assert.Equal(Enum.GetValues<DamageSource>(), rows.Select(row => row.Source.Source).Distinct().Order());
        // The tolerance is a hundredth of the last row, so that even the loss of that row's damage
        // would be noticed.
        Assert.Equal(lost, rows.Sum(row => row.Total), rows[^1].Total / 100);
        Assert.Equal(lost, Meter.GrandTotal, rows[^1].Total / 100);
    }

    [Fact]
    public void Taps_and_ticks_on_an_invulnerable_monster_are_not_counted()
    {
        using var arena = new Arena();
        var monster = Arena.Place(1);
        // The bleeding starts before the monster becomes invulnerable, so its ticks fall due while
        // nothing can hurt it.
        monster.monsterEntity.statusEffectController.ApplyEffect(StatusEffectType.Bleed, 5);
        monster.monsterEntity.Invincibility = true;
        var before = Arena.DamageOf(monster);
        Meter.ResetAndStart();
        arena.Game.Tap(Sky);
        arena.Game.Seconds(3);
        Assert.Equal((0, before), (Meter.GrandTotal, Arena.DamageOf(monster)));
    }
}
