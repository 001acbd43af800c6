using Engine;

namespace Game.Battle;

/// <summary>Slows the archer.</summary>
public sealed class BossChillPassiveSo : BossPassiveSo
{
    /// <summary>A hundredth of it is taken from the attack speed: 2000 costs a fifth of an attack a second.</summary>
    public required float SlowPercent { get; init; }

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossChillPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        public override void OnEnable() =>
            Schedule.Weaken(stats => stats.GetStat(StatString.AttackSpeed).TempModifier -= data.SlowPercent / 100);
    }
}

/// <summary>Every few skills stun the archer and the companions. Skills during the stun do not count.</summary>
public sealed class BossStackPassiveSo : BossPassiveSo
{
    public int TriggerCount { get; init; } = 8;
    public float Duration { get; init; } = 3;

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossStackPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        private int stack;
        private double stunEnd;

        public override void OnAttack()
        {
            if (Time.Now < stunEnd || ++stack < data.TriggerCount)
                return;
            stack = 0;
            stunEnd = Time.Now + data.Duration;
            Schedule.Hold(BossRestraints.Archer, data.Duration);
            Schedule.Hold(BossRestraints.AllCompanions, data.Duration);
            var archer = Battlefield.Instance.player.View;
            archer.SetFrozen(true);
            Schedule.UndoAfter(data.Duration, () => archer.SetFrozen(false));
        }
    }
}

/// <summary>Takes a share of the castle's full health at a fixed interval.</summary>
public sealed class BossTimerPassiveSo : BossPassiveSo
{
    public float Interval { get; init; } = 3;
    public int DamagePercent { get; init; } = 3;

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossTimerPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        public override void OnEnable() => Schedule.After(data.Interval, Hit);

        private void Hit()
        {
            Schedule.After(data.Interval, Hit);
            Boss.HitCastle(StatManager.Instance.Stats.MaxHp * data.DamagePercent / 100);
        }
    }
}
