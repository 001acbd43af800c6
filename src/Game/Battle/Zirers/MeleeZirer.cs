using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// A companion that fights on the road: it chases the nearest monster, dashes the last stretch, and walks home when
/// none is left.
/// </summary>
public sealed class MeleeZirer : Zirer
{
    private const float SearchIntervalSeconds = 0.5f;
    private const float DashSpeedFactor = 5;
    private const float CrowdingForce = 3;

    /// <summary>A dash ends this near to its target, as a share of the attack range.</summary>
    private const float DashStopShare = 0.8f;
    private const float ArrivedDistance = 0.22f;
    private const float LeftHomeDistance = 0.5f;

    /// <summary>Monsters on the very edge of the area count as inside.</summary>
    private const float AreaTolerance = 0.25f;

    private static readonly Vector2 SeparationRadius = new(0.8f, 0.6f);

    private Dash? dash;
    private bool isHome;
    private double nextSearch;
    private double nextDash;

    /// <summary>A target that has stepped out of reach is followed only after this; null while it is in reach.</summary>
    private double? holdEnd;

    private static Castle Castle => Battlefield.Instance.castle;

    private float MoveSpeed =>
        AttackData.MoveSpeed
        + (Castle.IsMoving, StageManager.Instance.sp_Stage_Type) switch
        {
            (true, Sp_stage_type.Infiltration or Sp_stage_type.Front) => 1,
            (true, Sp_stage_type.Bounty) => 2,
            (true, Sp_stage_type.Null) => Castle.CurrentSpeed,
            _ => 0,
        };

    public override bool IsInDetectRange(Vector2 point) =>
        IsWithin(
            point,
            StageManager.Instance.sp_Stage_Type switch
            {
                Sp_stage_type.Conquest => new Vector2(6),
                Sp_stage_type.World_boss => new Vector2(20),
                _ => AttackData.DetectRange,
            }
        );

    /// <summary>A rolling castle pushes those along who stand and fight, so that they never end up within it.</summary>
    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Castle.IsMoving)
            Object.Position = MeleeArea.Clamp(Object.Position);
    }

    internal override void Restart()
    {
        base.Restart();
        nextDash = 0;
        if (!MeleeArea.Contains(Object.Position))
            Object.Position = Home.Position;
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        dash = null;
    }

    protected override void Interrupt()
    {
        base.Interrupt();
        isHome = false;
        holdEnd = 0;
        nextSearch = 0;
    }

    protected internal override Enemy? FindTargetInReach() =>
        ZirerTargets.Nearest(this, static (unit, point) => unit.IsWithin(point, unit.AttackData.AttackRange));

    protected override void Act()
    {
        if (dash is { } running)
        {
            ContinueDash(running);
            return;
        }
        if (TryBeginCast())
        {
            Face(Target!.MeleePoint);
            Rest();
            return;
        }
        Search();
        if (Target is { } enemy)
            Engage(enemy.MeleePoint);
        else if (Time.Now >= SwingEnd)
            WalkHome();
    }

    private void Search()
    {
        if (Time.Now < nextSearch)
            return;
        nextSearch = Time.Now + SearchIntervalSeconds;
        var nearest = ZirerTargets.Nearest(
            this,
            static (_, point) => Vector2.Distance(MeleeArea.Clamp(point), point) <= AreaTolerance
        );
        if (nearest != Target)
            holdEnd = 0;
        Target = nearest;
    }

    private void Engage(Vector2 goal)
    {
        var data = AttackData;
        isHome = false;
        Face(goal);
        if (IsWithin(goal, data.AttackRange))
        {
            holdEnd = null;
            Rest();
            MakeRoom(goal);
            if (IsAttackReady)
                BeginAttack();
        }
        else if (IsAttackReady && Time.Now >= nextDash && IsWithin(goal, data.DashRange))
        {
            nextDash = Time.Now + data.DashCooltime;
            var windUp = Swing();
            dash = new Dash(Time.Now + windUp, windUp, goal, HasLeft: false);
        }
        else if (Time.Now < Math.Max(holdEnd ??= Time.Now + AttackInterval, SwingEnd))
        {
            Rest();
        }
        else
        {
            Rest(isWalking: true);
            MoveToward(goal, MoveSpeed);
        }
    }

    /// <summary>Those who fight one monster spread around it, as far as they can still reach it.</summary>
    private void MakeRoom(Vector2 goal)
    {
        var shift = Separation() * CrowdingForce * Time.Delta;
        var toGoal = goal - Object.Position;
        if (!IsWithin(goal - shift, AttackData.AttackRange))
            shift -= toGoal * Vector2.Dot(shift, toGoal) / toGoal.LengthSquared();
        if (IsWithin(goal - shift, AttackData.AttackRange))
            Object.Position = MeleeArea.Clamp(Object.Position + shift);
    }

    // The blow falls on arrival, or when the animation ends. A dash at a monster that has died ends without one.
    private void ContinueDash(Dash running)
    {
        if (Time.Now < running.Start)
            return;
        if (!running.HasLeft)
            Effects.PlayDash(Object.Position);
        var goal = Target?.MeleePoint ?? running.Goal;
        dash = running with { Goal = goal, HasLeft = true };
        if (Time.Now < SwingEnd && !IsWithin(goal, AttackData.AttackRange * DashStopShare))
        {
            Face(goal);
            MoveToward(goal, MoveSpeed * DashSpeedFactor);
            return;
        }
        dash = null;
        CountFromBlow(running.WindUp);
        if (Target is { } enemy)
            ExecuteAttack(enemy);
    }

    private void WalkHome()
    {
        var home = Home.Position;
        isHome = Vector2.Distance(Object.Position, home) <= (isHome ? LeftHomeDistance : ArrivedDistance);
        Rest(isWalking: !isHome || Castle.IsMoving);
        Face(isHome ? Object.Position + Vector2.UnitX : home);
        if (!isHome || Castle.IsMoving)
            MoveToward(home, isHome ? Castle.CurrentSpeed : MoveSpeed);
    }

    private bool IsWithin(Vector2 point, Vector2 radii) => ((point - Object.Position) / radii).LengthSquared() < 1;

    private void Face(Vector2 point)
    {
        if (Math.Abs(point.X - Object.Position.X) >= 0.01f)
            Figure.Mirrored = point.X < Object.Position.X;
    }

    private void MoveToward(Vector2 goal, float speed)
    {
        var next = Object.Position.Toward(goal, speed * Time.Delta);
        Object.Position = MeleeArea.Clamp(next + Separation() * Time.Delta);
    }

    /// <summary>The push away from other melee companions, in units a second.</summary>
    private Vector2 Separation()
    {
        var push = Vector2.Zero;
        var units = ZirerManager.Instance.Units;
        for (var i = 0; i < units.Count; i++)
        {
            var away = Object.Position - units[i].Object.Position;
            var nearness = 1 - (away / SeparationRadius).Length();
            if (units[i] is MeleeZirer { Object.Active: true } && nearness > 0 && away.LengthSquared() >= 0.001f)
                push += Vector2.Normalize(away) * nearness * SeparationRadius.X;
        }
        return push;
    }

    private readonly record struct Dash(double Start, float WindUp, Vector2 Goal, bool HasLeft);
}
