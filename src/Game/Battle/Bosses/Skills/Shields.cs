using Engine;
using Libraries;

namespace Game.Battle;

/// <summary>A shield that a skill raises, and what breaking it does to the boss.</summary>
public sealed class BossShield
{
    private const float RaiseFlash = 0.3f;

    /// <summary>Of the boss's full health.</summary>
    public required float Percent { get; init; }
    public required BossActiveSkillSo GroggySkill { get; init; }

    public void Raise(Boss boss)
    {
        boss.Entity.SetShield(Percent, () => Break(boss));
        boss.Figure.Flash = RaiseFlash;
    }

    private void Break(Boss boss)
    {
        boss.Blackboard.ForceExecuteSkill(GroggySkill.CreateRuntime(boss));
        boss.Entity.RemoveShield();
        SharedEffects.Instance.Play(Templates.Find("effects/bosses/ShieldBreak")!, boss.AimPoint);
        SoundManager.Instance.Play("SFX/ShieldBreak", Define.Sound.BattleEffect);
        // A raid boss itself cannot be hurt; the part that the archer aims at stands for it.
        ZirerPassiveEvent.Raise(
            PassiveEvent.BrokeShield,
            boss.IsTargetable ? boss : AttackSystem.Instance.FirstLiving()
        );
    }
}

/// <summary>Raises a shield that stays until it is broken.</summary>
public sealed class BossBarrierSkillSo : BossActiveSkillSo
{
    public required BossShield Shield { get; init; }
    public float ExtraRange { get; init; } = 3;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossBarrierSkillSo data, Boss boss) : BossActiveRuntime<BossBarrierSkillSo>(data, boss)
    {
        protected override bool CheckConditions() => Stats.CurrentShield <= 0 && Boss.IsInRange(Data.ExtraRange);

        protected override void OnExecute() => Data.Shield.Raise(Boss);
    }
}

/// <summary>
/// Swings through a section of an animation under a shield, with the part <see cref="BossActiveSkillSo.BoneType"/>
/// exposed. The next skill follows unless the shield breaks in time.
/// </summary>
public sealed class DragonChargeSkillSo : BossActiveSkillSo
{
    public required BossShield Shield { get; init; }
    public required BossActiveSkillSo NextSkill { get; init; }

    /// <summary>The warning that stays up during the charge.</summary>
    [Names("term")]
    public required string AtkTerm { get; init; }
    public float ChargeTime { get; init; } = 5;
    public required float AnimationEndTime { get; init; }

    /// <summary>Swings there and back within the charge; with 0 the section plays at its own pace.</summary>
    public int LoopCount { get; init; }

    private float Section => AnimationEndTime - AnimationStartTime;
    private float SwingSeconds => LoopCount > 0 ? ChargeTime / (2 * LoopCount) : Section;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(DragonChargeSkillSo data, Boss boss)
        : BossActiveRuntime<DragonChargeSkillSo>(data, boss)
    {
        private readonly BossActiveRuntime next = data.NextSkill.CreateRuntime(boss);
        private double chargeStart;
        private int swings;

        protected override void OnEnter()
        {
            IsCharging = true;
            chargeStart = Time.Now;
            swings = 0;
            BaseSimpleToastManager.Instance.SetToast(Data.AtkTerm, Data.ChargeTime);
            SoundManager.Instance.Play("SFX/job_charge", Define.Sound.BattleEffect);
            Data.Shield.Raise(Boss);
            Swing();
        }

        protected override NodeState OnUpdate()
        {
            var elapsed = Time.Now - chargeStart;
            if (elapsed >= Data.ChargeTime)
                Board.ForceExecuteSkill(next);
            else if (elapsed >= swings * Data.SwingSeconds)
                Swing();
            return NodeState.Running;
        }

        protected override void OnExit()
        {
            IsCharging = false;
            Boss.Entity.RemoveShield();
        }

        private void Swing()
        {
            var isBack = swings++ % 2 == 1;
            Boss.Figure.Speed = 1;
            if (Boss.Figure.Play(Data.AnimationName, loop: false) is not { } entry)
                return;
            (entry.Start, entry.End, entry.Mix) = (Data.AnimationStartTime, Data.AnimationEndTime, 0);
            entry.Speed = (isBack ? -1 : 1) * Data.Section / Data.SwingSeconds;
            entry.Time = isBack ? Data.Section : 0;
        }
    }
}
