using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// A companion on the field: its figure, and the beat of its attacks and casts. Its timers are plain fields, so a fight
/// leaves no garbage and hiding it loses nothing.
/// </summary>
public abstract class Zirer : Component
{
    private const string AttackAnimation = "attack";

    private static readonly string[] AttackPoints = ["point_1", "point_2", "point_3", "point_4", "point_5"];

    private readonly ZirerAttacks attacks;

    private EnemyRef target;
    private Step step;
    private bool isStopped;
    private double stepEnd;
    private double nextAttack;
    private double nextCast;
    private double enhancedEnd;

    protected Zirer() => attacks = new ZirerAttacks(this);

    private enum Step
    {
        Ready,
        AttackWindUp,
        CastDelay,
        CastWindUp,
    }

    public int zirerNum { get; private set; }
    public int Species => ZirerDatabase.GetGroupNumber(zirerNum);
    public ZirerRank Rank => ZirerDatabase.GetZirerRank(zirerNum);

    /// <summary>Its place in the party; -1 for one that was called.</summary>
    public int Place { get; internal set; } = -1;

    /// <summary>Where it stands, or waits for monsters.</summary>
    public SceneObject Home { get; private set; } = null!;
    public ZirerEffects Effects { get; private set; } = null!;
    public ZirerAttackData AttackData => ZirerPowers.GetZirerNormalAttackData(zirerNum);
    public IZirerSkill? ActiveSkill { get; set; }
    public ZirerPassive Passive { get; set; } = null!;

    /// <summary>Its passive is the live one of its species.</summary>
    public bool IsActivePassive { get; internal set; }

    /// <summary>Raised after each of its normal attacks.</summary>
    public Signal<Zirer> OnAttackExecute { get; } = new();

    public Enemy? Target
    {
        get => target.Living;
        protected set => target = new EnemyRef(value);
    }

    /// <summary>1 while it looks to the right, else -1.</summary>
    public float Facing => Figure.Mirrored ? -1 : 1;

    /// <summary>Where its shots leave.</summary>
    public Vector2 AttackPos => Figure.Bone(AttackPoints[(int)Rank]) ?? Object.Position;

    /// <summary>While it is enhanced, its multi-shots and chains burst with <see cref="EnhancedPower"/>.</summary>
    public bool IsEnhanced => Time.Now < enhancedEnd;
    public double EnhancedPower { get; private set; }

    /// <summary>Seconds from one attack to the next.</summary>
    public float AttackInterval =>
        1 / (AttackData.AttackSpeed * ZirerAwakeningData.SpeedFactor(zirerNum) * Stats.Final(StatString.EAttackSpeed));

    [Wired]
    protected Skeleton Figure { get; private set; } = null!;

    /// <summary>When the running attack animation is over.</summary>
    protected double SwingEnd { get; private set; }
    protected bool IsAttackReady => Time.Now >= nextAttack;

    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static ZirerManager Manager => ZirerManager.Instance;
    private bool IsHeld => BossRestraints.HoldsCompanion(Place);
    private float ActiveCooltime => (ActiveSkill?.CoolTime ?? 0) * ZirerAwakeningData.CooldownFactor(zirerNum);

    public abstract bool IsInDetectRange(Vector2 point);

    public void Enhance(float seconds, double power)
    {
        enhancedEnd = Time.Now + seconds;
        EnhancedPower = power;
    }

    /// <summary>One hit, unless the monster is gone.</summary>
    public void Hit(Enemy? enemy, double power)
    {
        if (enemy is { IsTargetable: true })
            PlayerHits.Instance.ZirerAttack(enemy.monsterEntity, power, zirerNum);
    }

    /// <summary>One hit on each monster in a horizontal capsule.</summary>
    public void HitArea(Vector2 center, Vector2 size, double power)
    {
        using var found = ZirerTargets.InCapsule(center, size);
        foreach (var enemy in found.Enemies)
            Hit(enemy, power);
    }

    /// <summary>Takes a shot from the pool; without a template that of its element.</summary>
    public ZirerArrow SpawnZirerArrow(Vector2 at, Template? template = null)
    {
        var arrow = ObjectPoolManager.Instance.Get<ZirerArrow>(template ?? Effects.Shot, at);
        arrow.Init(this);
        return arrow;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        attacks.Update();
        if (isStopped || !Manager.IsSummoned || IsHeld)
        {
            BreakOff();
            Rest(isWalking: this is RangeZirer && Manager.IsTravelling);
            return;
        }
        if (step == Step.Ready)
            Act();
        else if (Time.Now >= stepEnd)
            FinishStep();
    }

    internal void InitZirer(int number, SceneObject home, ZirerEffects effects)
    {
        zirerNum = number;
        Home = home;
        Effects = effects;
        ZirerImageDataSO.Dress(Figure, number);
        Arm();
    }

    /// <summary>Takes up what its number and weapon give it. Its first cast waits a whole cooldown.</summary>
    internal void Arm()
    {
        ActiveSkill = ZirerActiveSkillDB.Of(zirerNum);
        Passive = new ZirerPassive(this, ZirerPassiveSkillDataSO.Of(zirerNum));
        Interrupt();
        nextCast = Time.Now + ActiveCooltime;
    }

    internal void Remove() => Object.Destroy();

    /// <summary>A new fight begins, with all cooldowns over.</summary>
    internal virtual void Restart()
    {
        Interrupt();
        isStopped = false;
        nextAttack = nextCast = 0;
    }

    internal void Stop()
    {
        Interrupt();
        isStopped = true;
    }

    /// <summary>Decides what to do next; called in every frame between two attacks.</summary>
    protected abstract void Act();

    /// <summary>A monster that it could attack from where it stands.</summary>
    protected internal abstract Enemy? FindTargetInReach();

    /// <summary>Drops the attack or cast that it has begun.</summary>
    protected virtual void BreakOff() => step = Step.Ready;

    protected virtual void Interrupt()
    {
        attacks.CancelBursts();
        BreakOff();
        Target = null;
        enhancedEnd = SwingEnd = 0;
    }

    /// <summary>Begins a cast that is due at any monster that it sees. Who sees none for long passes the turn on.</summary>
    protected bool TryBeginCast()
    {
        if (ActiveSkill == null || Time.Now < nextCast || !Manager.Turns.IsMyActiveTurn(this))
            return false;
        if (FindCastTarget() is not { } enemy)
        {
            Manager.Turns.PassOn(readySince: nextCast);
            return false;
        }
        Target = enemy;
        Begin(Step.CastDelay, ZirerSkillTurns.DelaySeconds);
        return true;
    }

    protected void BeginAttack() => Begin(Step.AttackWindUp, Swing());

    /// <summary>Plays the attack animation so that it fits the interval, and returns the seconds to its blow.</summary>
    protected float Swing()
    {
        var interval = AttackInterval;
        var length = Figure.Length(AttackAnimation) is > 0 and var known ? known : 1;
        var speed = Math.Max(length, 1) / interval;
        if (Figure.Play(AttackAnimation, loop: false) is { } entry)
            entry.Speed = speed;
        SwingEnd = Time.Now + length / speed;
        nextAttack = Time.Now + interval;
        return length / speed / 2;
    }

    /// <summary>A blow that fell later than its wind-up delays the next attack.</summary>
    protected void CountFromBlow(float windUp) => nextAttack = Time.Now + AttackInterval - windUp;

    protected void ExecuteAttack(Enemy enemy)
    {
        attacks.Execute(enemy);
        Passive.Raise(PassiveEvent.OwnAttack); // even while another rank's passive is the live one of the species
        OnAttackExecute.Raise(this);
    }

    /// <summary>Stands or walks, once the attack animation is over.</summary>
    protected void Rest(bool isWalking = false)
    {
        if (Time.Now >= SwingEnd)
            Figure.Loop(isWalking ? "move" : "idle");
    }

    private void Begin(Step next, float seconds)
    {
        step = next;
        stepEnd = Time.Now + seconds;
    }

    // A target that has died meanwhile is replaced; without another the attack or the turn is not spent.
    private void FinishStep()
    {
        var finished = step;
        step = Step.Ready;
        Target = StageManager.Instance.IsFading
            ? null
            : Target ?? (finished == Step.AttackWindUp ? FindTargetInReach() : FindCastTarget());
        if (Target is not { } enemy)
        {
            nextAttack = 0;
            if (finished != Step.AttackWindUp)
                Manager.Turns.PassOn(readySince: nextCast);
        }
        else if (finished == Step.AttackWindUp)
        {
            ExecuteAttack(enemy);
        }
        else if (finished == Step.CastDelay)
        {
            Effects.PlayGround(Object.Position);
            ActiveSkill!.Announce(this);
            Begin(Step.CastWindUp, Swing());
        }
        else
        {
            nextCast = Time.Now + ActiveCooltime * (1 - Stats.Final(StatString.EActiveCool));
            Manager.Turns.NextActiveTurn();
            ActiveSkill!.Execute(this);
        }
    }

    /// <summary>
    /// A cast also takes a monster beyond the unit's reach. Where monsters die fast, a melee companion would otherwise
    /// keep its turn, and everybody waiting, for minutes.
    /// </summary>
    private Enemy? FindCastTarget() =>
        FindTargetInReach() ?? ZirerTargets.Nearest(this, static (unit, point) => unit.IsInDetectRange(point));
}
