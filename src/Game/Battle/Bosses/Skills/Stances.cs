using Engine;
using Libraries;

namespace Game.Battle;

/// <summary>The boss reels for its cool time and does nothing. A broken shield or a passive forces it in.</summary>
public sealed class BossGroggySkillSo : BossActiveSkillSo
{
    private const float ToastSeconds = 1.8f;

    /// <summary>A hundredth of it is added to the damage reduction: -3000 lets the boss take 30 % more.</summary>
    public float DamageIncreaseRate { get; init; }
    public float GroggyEffectDuration { get; init; }

    /// <summary>Announces it in a toast.</summary>
    [Names("term")]
    public string? GroggyTerm { get; init; }

    public override bool IsLock => true;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossGroggySkillSo data, Boss boss) : BossActiveRuntime<BossGroggySkillSo>(data, boss)
    {
        private double endTime;

        protected override void OnEnter()
        {
            endTime = Time.Now + Data.CoolTime;
            Boss.Play(Data.AnimationName, loop: true);
            var reduction = Stats.GetStat(StatString.DamageReduce);
            reduction.TempModifier += Data.DamageIncreaseRate / 100;
            Schedule.After(Data.GroggyEffectDuration, () => reduction.TempModifier -= Data.DamageIncreaseRate / 100);
            if (Data.GroggyTerm != null)
                BaseSimpleToastManager.Instance.SetToast(Data.GroggyTerm, ToastSeconds);
        }

        protected override NodeState OnUpdate() => Time.Now < endTime ? NodeState.Running : NodeState.Success;
    }
}

/// <summary>Having been groggy, the boss grows stronger and faster for the rest of the fight.</summary>
public sealed class BossFloodActiveSO : BossActiveSkillSo
{
    public float AtkMulti { get; init; }
    public float AtkSpeed { get; init; }

    public override bool IsLock => true;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossFloodActiveSO data, Boss boss) : BossActiveRuntime<BossFloodActiveSO>(data, boss)
    {
        protected override bool CheckConditions() => Board.Groggy is { State: SkillState.Exiting };

        protected override void OnExecute()
        {
            PlayEffect(Boss.Object.Position);
            Stats.GetStat(StatString.AttackPower).Buff += Data.AtkMulti;
            Stats.GetStat(StatString.AttackSpeed).TempModifier += Data.AtkSpeed;
        }
    }
}

/// <summary>The boss is invulnerable for a while, and uses another skill as often as that allows.</summary>
public sealed class BossOverReactSkillSo : BossActiveSkillSo
{
    public int InvincibleTime { get; init; } = 3;
    public BossActiveSkillSo? ActiveSkill { get; init; }

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossOverReactSkillSo data, Boss boss)
        : BossActiveRuntime<BossOverReactSkillSo>(data, boss)
    {
        private readonly BossActiveRuntime? sub = data.ActiveSkill?.CreateRuntime(boss);
        private double endTime;

        protected override bool CheckConditions() => Boss.IsInRange();

        protected override void OnEnter()
        {
            Boss.Entity.Invincibility = true;
            endTime = Time.Now + Data.InvincibleTime;
            Boss.Play(Data.AnimationName, loop: false);
        }

        protected override NodeState OnUpdate()
        {
            if (Time.Now >= endTime)
                return NodeState.Success;
            if (sub is { State: not SkillState.Running } && sub.CanUse())
                sub.EnterSkill();
            else if (sub?.UpdateSkill() == NodeState.Success)
            {
                sub.ExitSkill();
                Boss.StandIdle();
            }
            return NodeState.Running;
        }

        protected override void OnExit()
        {
            Boss.Entity.Invincibility = false;
            sub?.ExitSkill();
        }
    }
}

/// <summary>A wounded boss takes up the skills of another group, and is invulnerable meanwhile.</summary>
public sealed class BossPhaseChangeSkillSo : BossActiveSkillSo
{
    public required BossSkillGroupSO NextPhaseSkillGroup { get; init; }
    public int TriggerHpPercent { get; init; } = 50;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossPhaseChangeSkillSo data, Boss boss)
        : BossActiveRuntime<BossPhaseChangeSkillSo>(data, boss)
    {
        protected override bool CheckConditions() => Stats.hp / Stats.MaxHp * 100 <= Data.TriggerHpPercent;

        protected override void OnEnter()
        {
            Boss.Entity.Invincibility = true;
            base.OnEnter();
        }

        protected override void OnExecute()
        {
            PlayEffect(Boss.Object.Position);
            Board.InitActiveSkill(Data.NextPhaseSkillGroup);
        }

        protected override void OnExit() => Boss.Entity.Invincibility = false;
    }
}

/// <summary>A gesture that harms nobody.</summary>
public sealed class BossPlayAnimActionSo : BossActiveSkillSo
{
    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossPlayAnimActionSo data, Boss boss) : BossActiveRuntime(data, boss)
    {
        protected override void OnExecute() => PlayEffect(Boss.AimPoint);
    }
}

/// <summary>The boss stands still until another skill is forced in.</summary>
public sealed class BossWaitSkillSo : BossActiveSkillSo
{
    public float ExtraRange { get; init; } = 3;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossWaitSkillSo data, Boss boss) : BossActiveRuntime<BossWaitSkillSo>(data, boss)
    {
        // Once it has been groggy, what it waits for is over, and nothing would end the wait.
        protected override bool CheckConditions() =>
            Boss.IsInRange(Data.ExtraRange) && Board.Groggy is not { State: SkillState.Exiting };

        protected override NodeState OnUpdate() => NodeState.Running;
    }
}
