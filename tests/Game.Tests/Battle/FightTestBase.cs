/*
 * Sets up a real battle in which damage is easy to read: the training ground is cleared, one
 * monster is placed, and the archer's stats are reduced to known values. Derived tests change
 * stats and levels through the setters, shoot with Hit and read the result from Taken. With 100
 * attack power, that number is also a percentage of attack power.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle;

/// <summary>The real battle with one standing monster, and an archer of 100 attack power without criticals.</summary>
public abstract class FightTestBase : IDisposable
{
    protected FightTestBase()
    {
        TrainingGround.Clear(Game);
        Monster = TrainingGround.Place();
        // The reset has to come before the Set calls, or it would wipe out their values.
        Stats.ResetAll();
        Set(StatString.AttackPower, 100);
        Set(StatString.CriticalP, 0);
        Set(StatString.ECriticalP, 0);
    }

    protected static PlayerStats Stats => StatManager.Instance.Stats;
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    protected static BuffManager Buffs => BuffManager.Instance;
    protected TestGame Game { get; } = new(Players.Fresh);
    protected MonsterEntity Monster { get; }
    protected StatusEffectController Statuses => Monster.statusEffectController;
    /// <summary>
    /// Health lost since the monster was placed, rounded to three places so that floating-point
    /// residue doesn't break exact comparisons.
    /// </summary>
    protected double Taken => Math.Round(TrainingGround.Health - Monster.Stats.hp, 3);

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Set(StatString key, double value) => Stats.GetStat(key).Value = value;

    /// <summary>
    /// Skills are numbered from 1 and the list from 0, so skill 1 is kept at index 0.
    /// </summary>
    protected static void SetLevel(int skill, int level) => Data.skillLevel[skill - 1].Value = level;

    protected HitResult Hit(Shot shot) => PlayerHits.Instance.Attack(Monster, shot);
}
