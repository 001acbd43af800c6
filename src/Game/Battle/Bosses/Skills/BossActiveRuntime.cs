/*
 * Carries one boss skill through a fight: CanUse gates it, EnterSkill starts it, UpdateSkill
 * advances it, and ExitSkill closes it. Derived kinds override the hooks, while state and cooldown
 * are kept here. UpdateSkill only reports success, so its caller must still call ExitSkill.
 */
using System.Numerics;
using Engine;
using Libraries;

namespace Game.Battle;

public enum SkillState
{
    /// <summary>It has never been entered.</summary>
    Ready,
    Running,
    Exiting,
}

/// <summary>
/// One skill of one boss in one fight. Unless a kind says otherwise, it plays its animation, acts once at its execute
/// ratio, and ends with the animation.
/// </summary>
public abstract class BossActiveRuntime(BossActiveSkillSo data, Boss boss)
{
    /// <summary>
    /// Counts from construction, so a runtime created mid-fight waits its first cooldown from that
    /// moment.
    /// </summary>
    private double cooldownEnd = Time.Now + data.FirstCooldownTime;
    private bool isUsed;
    private bool isActionExecuted;
    private double animationStart;
    private float animationSeconds;

    public BossActiveSkillSo SkillData => data;
    public SkillState State { get; private set; }
    public bool IsCoolingDown => Time.Now < cooldownEnd;

    /// <summary>It gathers strength for a blow that breaking its shield would stop.</summary>
    public bool IsCharging { get; protected set; }

    protected Boss Boss => boss;
    protected BossBlackboard Board => boss.Blackboard;
    protected BossSchedule Schedule => Board.Schedule;
    protected MonsterStats Stats => boss.Entity.Stats;

    /// <summary>
    /// CheckConditions comes last, so an override that keeps time of its own is not asked during a
    /// cooldown. State is not consulted.
    /// </summary>
    public bool CanUse() => !isUsed && !IsCoolingDown && CheckConditions();

    public void EnterSkill()
    {
        isActionExecuted = false;
        // Set before OnEnter, which may force another skill in: an ExitSkill arriving meanwhile
        // then finds this one running.
        State = SkillState.Running;
        OnEnter();
        StartCooldown(CooldownMode.WithAnimation);
    }

    public NodeState UpdateSkill() => State == SkillState.Running ? OnUpdate() : NodeState.Failure;

    public void ExitSkill()
    {
        // A repeated exit, or one before any entry, neither runs OnExit nor touches the cooldown.
        if (State != SkillState.Running)
            return;
        State = SkillState.Exiting;
        OnExit();
        StartCooldown(CooldownMode.AfterAnimation);
    }

    protected virtual bool CheckConditions() => true;

    protected virtual void OnEnter() => StartAnimation();

    protected virtual NodeState OnUpdate()
    {
        if (!isActionExecuted && HasPlayed(data.ExecuteRatio))
        {
            isActionExecuted = true;
            if (data.Sound != null)
                SoundManager.Instance.Play(data.Sound, Define.Sound.BattleEffect);
            OnExecute();
            Board.NotifyOnAttack();
        }
        return HasPlayed(1) ? NodeState.Success : NodeState.Running;
    }

    protected virtual void OnExecute() { }

    protected virtual void OnExit() { }

    /// <summary>An animation that the figure lacks counts as one second long.</summary>
    protected void StartAnimation()
    {
        var speed = data.AnimationSpeed > 0 ? data.AnimationSpeed : Stats.Final(StatString.AttackSpeed);
        boss.Figure.Speed = speed > 0 ? speed : 1;
        var entry = boss.Figure.Play(data.AnimationName, loop: false);
        entry?.Start = data.AnimationStartTime;
        animationStart = Time.Now;
        // Start must be set by now: End 2, Start 0.5 and speed 1.5 give 1 second, so an
        // ExecuteRatio of 0.5 acts after half a second.
        animationSeconds = (entry?.End - entry?.Start ?? 1) / boss.Figure.Speed;
    }

    protected bool HasPlayed(float share) => Time.Now >= animationStart + animationSeconds * share;

    protected void PlayEffect(Vector2 usualPlace)
    {
        // If the named part yields no point, no effect plays; usualPlace serves only without a
        // BoneType.
        var at = data.BoneType is { } part ? boss.PointOf(part) + new Vector2(data.XPosition, 0) : usualPlace;
        if (data.Effect != null && at != null)
            SharedEffects.Instance.Play(data.Effect, at.Value);
    }

    private void StartCooldown(CooldownMode moment)
    {
        // A running cooldown is not extended: 10 seconds begun at 0 still end at 10 when this is
        // called again at 4.
        if (data.CooldownMode != moment || IsCoolingDown)
            return;
        isUsed = data.OneTimeSkill;
        cooldownEnd = Time.Now + data.CoolTime;
    }
}

public abstract class BossActiveRuntime<T>(T data, Boss boss) : BossActiveRuntime(data, boss)
    where T : BossActiveSkillSo
{
    protected T Data => (T)SkillData;
}
