using System.Numerics;
using Engine;

namespace Game.Battle;

/// <content>Running in, slowing down before the castle, and shooting at it.</content>
public partial class Enemy
{
    private const float AttackAnimationSpeed = 0.7f;
    private const float MaxWalkAnimationSpeed = 2.5f;
    private const float HurriesBeyondViewShare = 1.1f;

    [Wired]
    private Template meleeShot = null!,
        rangedShot = null!;

    private bool isMarching;
    private bool canMove;
    private double nextAttackTime;
    private double marchStartTime;

    /// <summary>In units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>The slanted distance to the castle.</summary>
    public float disTarget =>
        Battlefield.Cal_distance_degree_collider_x(Object.Position, Battlefield.Instance.castle.AimPoint);

    /// <summary>Its own walking speed, before it slows down near the castle.</summary>
    public float MoveSpeed =>
        Stats.Final(StatString.MoveSpeed)
        * MonsterTypes.Of(monsterEntity.monster_Type).move_scale
        * QVGameSetting.Ins.f_move_scale
        * Battlefield.Instance.MonsterSpeedFactor;

    protected MonsterStats Stats => monsterEntity.Stats;

    public virtual void StartAttack()
    {
        marchStartTime = Time.Now;
        StopPull();
        isMarching = true;
    }

    /// <summary>Whether it stands to the right of that share of the view's width.</summary>
    public bool IsBeyondView(float share) => Object.Position.X > CameraController.FromView(new Vector2(share, 0)).X;

    public void StopAttack() => isMarching = false;

    /// <summary>It stands idle and cannot be hit: it has died, or the fight is over.</summary>
    public virtual void StopEnemy()
    {
        SetActiveCollider(false);
        canMove = false;
        StandIdle();
    }

    public void StandIdle()
    {
        Velocity = Vector2.Zero;
        Figure.Speed = 1;
        Figure.Loop(Idle);
    }

    /// <summary>Walks to the left, with an animation as fast as the feet carry.</summary>
    public void WalkAt(float speed, float rise = 0)
    {
        Velocity = new Vector2(-speed, rise);
        Figure.Loop(Walk);
        var stride = Figure.GroundSpeed(Walk) * Figure.Object.LocalScale.X * Object.LocalScale.X;
        Figure.Speed = stride > 0 ? Math.Min(speed / stride, MaxWalkAnimationSpeed) : 1;
    }

    /// <summary>Walks, and hurries while it is out of sight.</summary>
    public void WalkIn(float speed, float hurryFactor) =>
        WalkAt(IsBeyondView(HurriesBeyondViewShare) ? speed * hurryFactor : speed);

    /// <returns>The seconds that one run of the animation takes; 0 when the figure has none of that name.</returns>
    public float Play(string animation, bool loop, float speed = 1)
    {
        Figure.Speed = speed;
        Figure.Play(animation, loop);
        return Figure.Length(animation) / speed;
    }

    private void ResetMovement()
    {
        isMarching = false;
        canMove = true;
        nextAttackTime = 0;
        StandIdle();
    }

    private void March()
    {
        if (monsterEntity.IsDeath || IsFlinching || !canMove)
            return;
        if (IsActionDisabled || Battlefield.Instance.stage_end)
            StandIdle();
        else
            MoveAttack();
    }

    /// <summary>One frame of a monster that is free to act.</summary>
    protected virtual void MoveAttack()
    {
        var field = Assets.Get<SpawnDataSO>();
        var range = Stats.Final(StatString.AttackRange) + field.AttackRange[CastleDatabase.CurLevel];
        var distance = disTarget;
        if (distance > range)
        {
            var speed = MonsterMotion.ApproachSpeed(
                distance,
                range,
                MoveSpeed,
                Battlefield.Instance.MonsterSpeedFactor
            );
            WalkAt(speed, MonsterMotion.GatherSpeed(field, distance, Object.Position.Y));
            return;
        }
        Velocity = Vector2.Zero;
        if (Time.Now >= nextAttackTime)
            Shoot();
        else if (Figure.CurrentName is Walk or Idle)
            StandIdle();
    }

    protected void Launch(bool isRanged) =>
        ObjectPoolManager.Instance.Get<MonsterShot>(isRanged ? rangedShot : meleeShot, AimPoint).Launch(this);

    private void Shoot()
    {
        Play(Attack, loop: false, AttackAnimationSpeed);
        Figure.Queue(Idle, loop: true);
        var type = monsterEntity.monster_Type;
        Launch(isRanged: type is Monster_type.Mage or Monster_type.Archer or Monster_type.RangeBoss);
        nextAttackTime = Time.Now + MonsterMotion.AttackInterval(type, Stats.GetStat(StatString.AttackSpeed));
    }
}
