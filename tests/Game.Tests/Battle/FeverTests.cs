/*
 * Follows the fever gauge through a running battle: charging by kills, three phases, the end, the
 * cooldown, and the ways it is drained or cut short. Tests feed it through Kill, which fells weak
 * monsters, and read the gauge from FeverSystem and its effects from the archer's final stats and
 * the battlefield's monster speed. Most begin with StartCharging, because the gauge needs a job
 * tier above 0 and ten kills before it moves.
 */
using System.Numerics;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class FeverTests : IDisposable
{
    private readonly Arena arena = new();

    private static FeverSystem Fever => FeverSystem.Instance;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static PlayerStats Stats => StatManager.Instance.Stats;

    public void Dispose() => arena.Dispose();

    [Theory, InlineData(0, 10, 0), InlineData(1, 9, 0), InlineData(1, 10, 10)]
    public void The_gauge_charges_from_the_first_job_and_the_tenth_kill(int job, int kills, float gauge)
    {
        Data.jobTier.Value = job;
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        // Kills already counted on this stage are subtracted, so the stage's total comes to
        // exactly the number in the row.
        Kill(kills - StageManager.Instance.now_monster_kill);
        arena.Game.Seconds(2);
        Assert.Equal(gauge, Fever.feverNum, 0.2f);
        Assert.Equal(job > 0, arena.Game.Get<FeverBar>().Object.Active);
    }

    [Fact]
    public void Kills_raise_it_through_three_phases_that_change_the_fight_and_a_cooldown_follows()
    {
        StartCharging();
        // Taken before any phase begins. Every phase is compared with these same values, so its
        // bonus replaces that of the phase before: +200 speed in phase 2, not 100 + 200.
        var (speed, gold) = (Stats.Final(StatString.AttackSpeed), Stats.Final(StatString.GoldAmount));
        var deeds = 0;
        Missions.Reported.Add(report => deeds += report.Deed == Deed.ActivateFever ? 1 : 0);

        foreach (
            var (kills, phase, moreSpeed, moreGold, monsters) in new[]
            {
                (50, 1, 100f, 1.5f, 1.2f),
                (10, 2, 200, 1.8f, 1.5f),
                (20, 3, 400, 3, 2),
            }
        )
        {
            // Stopping one kill short shows that the phase changes exactly on the last kill. The
            // counts follow the ten from StartCharging and add up from phase to phase.
            Kill(kills - 1);
            Assert.Equal(phase - 1, Fever.feverPhase);
            Kill(1);
            Assert.Equal((phase, monsters), (Fever.feverPhase, Battlefield.Instance.MonsterSpeedFactor));
            Assert.Equal(speed + moreSpeed, Stats.Final(StatString.AttackSpeed), 0.01f);
            Assert.Equal(gold + moreGold, Stats.Final(StatString.GoldAmount), 0.01f);
        }
        // The three phases count as one fever in the player data, but each of them reports a deed.
        Assert.Equal((1, 3), (Data.allFeverNum.Value, deeds));

        // 9.9 seconds after the third phase the fever still runs, and at 10.1 it is over.
        arena.Game.Seconds(9.9f);
        Assert.True(Fever.IsFever);
        arena.Game.Seconds(0.2f);
        Assert.Equal((speed, 1f), (Stats.Final(StatString.AttackSpeed), Battlefield.Instance.MonsterSpeedFactor));
        // About 39 seconds after the end a kill still adds nothing; two seconds later the gauge
        // has begun to fill again.
        arena.Game.Seconds(39);
        Kill(1);
        Assert.Equal(0, Fever.feverNum);
        arena.Game.Seconds(2);
        Assert.InRange(Fever.feverNum, 4, 7);
    }

    [Theory, InlineData(Monster_type.Normal, 0), InlineData(Monster_type.Archer, 18), InlineData(Monster_type.Mage, 18)]
    public void A_hit_on_the_castle_drains_the_charging_gauge(Monster_type attacker, float left)
    {
        StartCharging();
        // Ten kills on top of the ten from StartCharging bring the gauge to about 20. A hit by a
        // normal monster empties it, while one by an archer or a mage takes 2 and leaves 18.
        Kill(10);
        var monster = Arena.Place(3).monsterEntity;
        monster.monster_Type = attacker;
        MonsterHits.Attack(monster, Vector2.Zero, fixedDamage: 1);
        Assert.Equal(left, Fever.feverNum, 0.5f);
    }

    [Fact]
    public void The_guide_starts_it_one_kill_short_of_the_top_and_a_challenge_ends_it()
    {
        Data.nowQuestNum.Value = 17;
        QuestManager.Instance.FirstStart();
        Assert.Equal(2, Fever.feverPhase);
        Kill(1);
        Assert.Equal(3, Fever.feverPhase);
        // Measured in phase 3, so it contains that phase's 400, which must be gone after the
        // challenge begins.
        var speed = Stats.Final(StatString.AttackSpeed);

        StageManager.Instance.ChallengeMode();
        arena.Game.Seconds(2);
        Assert.Equal(speed - 400, Stats.Final(StatString.AttackSpeed), 0.01f);
        Assert.False(arena.Game.Get<FeverBar>().Object.Active);
    }

    private void StartCharging()
    {
        Data.jobTier.Value = 1;
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Kill(10);
    }

    /// <summary>
    /// Each monster has 1 health and takes 1 damage, so it falls at once. The single frame
    /// afterwards lets the battle handle the deaths, and it runs even when the count is zero.
    /// </summary>
    private void Kill(int count)
    {
        for (var i = 0; i < count; i++)
            Arena.Place(3, health: 1).monsterEntity.TakeDamage(1, DamageKind.Plain);
        arena.Game.Frames();
    }
}
