using Engine;
using Libraries;

namespace Game.Battle;

/// <summary>A skill that ends in one hit on the castle.</summary>
public abstract class BlowSkillSo : BossActiveSkillSo
{
    /// <summary>In percent of what the kind deals.</summary>
    public int DamageMulti { get; init; } = 100;

    /// <summary>It deals the castle's whole health instead.</summary>
    public bool OneKill { get; init; }

    /// <summary>The share of the animation after which the effect shows.</summary>
    public float EffectTriggerRatio { get; init; } = 0.5f;
}

public abstract class BlowRuntime<T>(T data, Boss boss) : BossActiveRuntime<T>(data, boss)
    where T : BlowSkillSo
{
    private bool isEffectShown;

    protected virtual double Damage => Boss.BlowDamage;

    protected override bool CheckConditions() => Boss.IsInRange();

    protected override void OnEnter()
    {
        isEffectShown = false;
        base.OnEnter();
    }

    protected override NodeState OnUpdate()
    {
        if (!isEffectShown && HasPlayed(Data.EffectTriggerRatio))
        {
            isEffectShown = true;
            PlayEffect(Boss.AttackPoint);
        }
        return base.OnUpdate();
    }

    protected override void OnExecute() =>
        Boss.HitCastle(
            Data.OneKill ? StatManager.Instance.Stats.MaxHp : Damage * Data.DamageMulti / 100,
            isHeavy: Data is not BossNormalAttackSo
        );
}

public sealed class BossNormalAttackSo : BlowSkillSo
{
    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossNormalAttackSo data, Boss boss) : BlowRuntime<BossNormalAttackSo>(data, boss);
}

/// <summary>What follows a dragon's charge. It deals the bare attack power, which no defence lowers.</summary>
public sealed class AfterChargeSkillSO : BlowSkillSo
{
    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(AfterChargeSkillSO data, Boss boss) : BlowRuntime<AfterChargeSkillSO>(data, boss)
    {
        protected override double Damage => Stats.AttackPower;

        protected override bool CheckConditions() => true;
    }
}

/// <summary>A charge under a shield, then a heavy blow. Breaking the shield in time prevents the blow.</summary>
public sealed class BossStrikeSkillSo : BlowSkillSo
{
    public required BossShield Shield { get; init; }
    public string ChargeAnimationName { get; init; } = "charge";
    public float ChargeTime { get; init; } = 5;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossStrikeSkillSo data, Boss boss) : BlowRuntime<BossStrikeSkillSo>(data, boss)
    {
        private double chargeEnd;

        protected override void OnEnter()
        {
            IsCharging = true;
            chargeEnd = Time.Now + Data.ChargeTime;
            Data.Shield.Raise(Boss);
            Boss.Play(Data.ChargeAnimationName, loop: true);
            SoundManager.Instance.Play("SFX/job_charge", Define.Sound.BattleEffect);
        }

        protected override NodeState OnUpdate()
        {
            if (Time.Now < chargeEnd)
                return NodeState.Running;
            if (IsCharging)
            {
                EndCharge();
                base.OnEnter();
            }
            return base.OnUpdate();
        }

        protected override void OnExit() => EndCharge();

        private void EndCharge()
        {
            IsCharging = false;
            Boss.Entity.RemoveShield();
        }
    }
}
