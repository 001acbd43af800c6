using Engine;

namespace Game.Battle;

/// <summary>Once, when its health runs low, the boss grows faster and reacts with a skill.</summary>
public sealed class BossFloodPassiveSo : BossPassiveSo
{
    /// <summary>It happens at the start of the fight instead.</summary>
    public bool ForceActive { get; init; }
    public float TriggerHpPercent { get; init; } = 20;

    /// <summary>Added to an attack speed of 1.</summary>
    public required float AttackSpeedAdd { get; init; }
    public BossActiveSkillSo? ReactionSkill { get; init; }
    public required Template FloodEffect { get; init; }

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossFloodPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        private bool isTriggered;

        public override void OnEnable()
        {
            if (data.ForceActive)
                Trigger();
        }

        public override void OnTakeDamage(double damage)
        {
            if (!isTriggered && HpPercentAfter(damage) <= data.TriggerHpPercent)
                Trigger();
        }

        private void Trigger()
        {
            isTriggered = true;
            SharedEffects.Instance.Play(data.FloodEffect, Boss.Object.Position);
            Stats.GetStat(StatString.AttackSpeed).Modifier += data.AttackSpeedAdd;
            Board.ForceExecuteSkill(data.ReactionSkill?.CreateRuntime(Boss));
        }
    }
}

/// <summary>The boss's attack rises steadily as its health falls.</summary>
public sealed class BossMednessPassiveSo : BossPassiveSo
{
    private const double LeastChange = 0.01;

    public int MaxAttackPowerPercent { get; init; } = 50;

    /// <summary>The health at which the whole bonus is reached; 100 gives none.</summary>
    public float FullAttackPowerHpPercent { get; init; } = 20;

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossMednessPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        private double given;

        public override void OnTakeDamage(double damage)
        {
            var span = 100 - data.FullAttackPowerHpPercent;
            var ramp = span == 0 ? 0 : Math.Clamp((100 - HpPercentAfter(damage)) / span, 0, 1);
            var bonus = ramp * data.MaxAttackPowerPercent / 100;
            if (Math.Abs(bonus - given) < LeastChange)
                return;
            Stats.GetStat(StatString.AttackPower).Buff += bonus - given;
            given = bonus;
        }
    }
}
