/*
 * Protects a boss through the presence of other monsters. One passive places a protector, raises
 * the boss's damage reduction and polls once a second for the protector's fall; the other
 * recomputes invulnerability at each spawn and death. Both register their clean-up with the
 * schedule for the end of the fight.
 */
using Engine;

namespace Game.Battle;

/// <summary>The boss takes less damage while its protector lives, and turns groggy when that falls.</summary>
public sealed class BossDespairPassiveSo : BossPassiveSo
{
    /// <summary>
    /// The boss may react to the fall up to about a second late.
    /// </summary>
    private const float CheckSeconds = 1;

    public required MonsterEntry Protector { get; init; }
    public float ProtectionBuffPercent { get; init; } = 70;
    public required Template DespairEffect { get; init; }

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossDespairPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        private Enemy? protector;

        public override void OnEnable()
        {
            const Monster_rank rank = Monster_rank.Normal;
            var power = MonsterFormulas.OfWave(Stages.Now, rank, data.Protector.Type, isChallenge: true);
            var number = Boss.Entity.monsterNumber;
            protector = SpawnManager.Instance.Place(data.Protector, number, rank, power, SpawnPlaces.Boss(), false);
            protector.StartAttack();
            // Check subtracts the same amount, so the two lines must change together.
            Stats.GetStat(StatString.DamageReduce).TempModifier += data.ProtectionBuffPercent;
            Schedule.After(CheckSeconds, Check);
            Schedule.UndoAtEnd(Dismiss);
        }

        private void Check()
        {
            // Whatever makes the protector untargetable counts as its fall. Check is then not
            // queued again, so the reduction is taken off only once.
            if (protector is { IsTargetable: true })
            {
                Schedule.After(CheckSeconds, Check);
                return;
            }
            protector = null;
            Stats.GetStat(StatString.DamageReduce).TempModifier -= data.ProtectionBuffPercent;
            // A dead boss loses the reduction but is not forced into the groggy skill.
            if (Boss.Entity.IsDeath)
                return;
            SharedEffects.Instance.Play(data.DespairEffect, Boss.AimPoint);
            Board.ForceExecuteSkill(Board.Groggy);
        }

        private void Dismiss()
        {
            // A protector that has already fallen is left alone.
            if (protector is { IsTargetable: true })
                protector.StartDissolve();
        }
    }
}

/// <summary>The boss is invulnerable until a spawn or a death leaves it alone, so it needs a summons.</summary>
public sealed class BossPridePassiveSo : BossPassiveSo
{
    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(boss);

    private sealed class Runtime(Boss boss) : BossPassiveRuntime(boss)
    {
        public override void OnEnable()
        {
            var (spawned, died) = (Monsters.OnAnyMonsterSpawned, Monsters.OnAnyMonsterDead);
            // Set without counting, so even a boss that stands alone is invulnerable until the
            // first spawn or death.
            Boss.Entity.Invincibility = true;
            spawned.Add(Check);
            died.Add(OnDead);
            // The events are shared by all monsters, so handlers left in them would go on changing
            // this boss after its fight.
            Schedule.UndoAtEnd(() =>
            {
                spawned.Remove(Check);
                died.Remove(OnDead);
                Boss.Entity.Invincibility = false;
            });
        }

        private void OnDead(MonsterEntity dead) => Check();

        /// <summary>
        /// The boss itself is among the living, so a count of 1 means it is alone. A later spawn
        /// makes it invulnerable again.
        /// </summary>
        private void Check() => Boss.Entity.Invincibility = Monsters.Living.Count > 1;
    }
}
