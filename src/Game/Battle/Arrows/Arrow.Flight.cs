using System.Numerics;
using Engine;

namespace Game.Battle;

public enum ArrowMotion
{
    Linear,
    Arc,
    Homing,
    DelayedLinear,

    /// <summary>It appears on its target and stays there.</summary>
    Placed,

    /// <summary>It sticks to its target, and to its corpse.</summary>
    Follow,

    /// <summary>It stays on its target, and takes the oldest monster when that has died.</summary>
    FollowAndRetarget,

    /// <summary>It is stretched from where it was fired towards its target.</summary>
    Beam,
}

/// <content>
/// The eight ways to fly. All but homing are a formula of the arrow's age, so no frame rate changes them.
/// </content>
public sealed partial class Arrow
{
    private const float LinearDelaySeconds = 0.8f;
    private const float ArcSeconds = 0.5f;
    private const float ArcShortfall = 0.23f;
    private const float ArcPeakPerDistance = 0.6f;
    private const float MinArcPeak = 2;
    private const float HomingStepSeconds = 1 / 240f;
    private const float MinHomingStrength = 10;
    private const float MaxHomingStrength = 20;
    private const float HomingStrengthPerSecond = 7;
    private const float BackStepSeconds = 0.5f;
    private const float BeamLengthShare = 0.7f;

    private Vector2 origin;
    private Vector2 aim;
    private Vector2 velocity;
    private Vector2? backStep;
    private float homingStrength;
    private float homedSeconds;
    private bool hasLanded;

    /// <summary>How far a linear flight has come, in seconds at full speed.</summary>
    private float flownSeconds;

    public ArrowMotion moveType { get; set; }

    /// <summary>In units a second.</summary>
    public float arrow_velocity { get; set; } = 12;

    /// <summary>Keeps an arc within the view, outside which an arrow ends.</summary>
    public float maxArcPeak { get; set; } = 2.4f;

    /// <summary>How far it swings back and up before it flies; 0 for not at all.</summary>
    public float randomBack { get; set; }

    /// <summary>The dominant axis moves at the full speed, so a slanted shot is faster than a level one.</summary>
    public static Vector2 LinearVelocity(Vector2 way, float speed)
    {
        var (x, y) = (Math.Abs(way.X), Math.Abs(way.Y));
        if (Math.Max(x, y) == 0)
            return new Vector2(speed, 0);
        return way / Math.Max(x, y) * speed * new Vector2(x == y ? 0.9f : 1, 1);
    }

    private static Vector2 Direction(float degrees) =>
        new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));

    private void StartFlight(Vector2 aimPoint)
    {
        origin = Object.Position;
        aim = aimPoint;
        flownSeconds = homedSeconds = 0;
        homingStrength = MinHomingStrength;
        hasLanded = false;
        backStep = randomBack > 0 ? Direction(Chance.Float(95, 190)) * randomBack * Chance.Float(1, 1.6f) : null;
        velocity =
            moveType == ArrowMotion.Homing
                ? Direction(Chance.Float(-20, 20)) * arrow_velocity
                : LinearVelocity(aim - origin, arrow_velocity);
        Turn(velocity);
        var hasTarget = (moveType == ArrowMotion.Follow ? target.Body : Target) != null;
        if (!hasTarget && moveType is ArrowMotion.Follow or ArrowMotion.FollowAndRetarget or ArrowMotion.Beam)
            Aim(Monsters.Living is [var oldest, ..] ? oldest : null);
        switch (moveType)
        {
            case ArrowMotion.Placed or ArrowMotion.Follow or ArrowMotion.FollowAndRetarget:
                Object.Position = target.Body?.AimPoint ?? origin;
                Object.LocalAngle = 0;
                break;
            case ArrowMotion.Beam:
                StretchBeam();
                break;
        }
    }

    private void Fly()
    {
        if (backStep is { } step)
        {
            StepBack(step);
            return;
        }
        switch (moveType)
        {
            case ArrowMotion.Linear:
                FlyStraight(Time.Delta);
                break;
            case ArrowMotion.DelayedLinear:
                FlyStraight(Math.Clamp(Age - LinearDelaySeconds, 0, Time.Delta));
                break;
            case ArrowMotion.Arc when !hasLanded:
                FlyArc();
                break;
            case ArrowMotion.Follow or ArrowMotion.FollowAndRetarget:
                if (Target == null && moveType == ArrowMotion.FollowAndRetarget && Monsters.Living is [var next, _, ..])
                    Aim(next);
                Object.Position = target.Body?.AimPoint ?? Object.Position;
                break;
        }
    }

    private void FlyStraight(float seconds)
    {
        flownSeconds += seconds * (Time.Now < slowEnd ? hitSlow : 1);
        Object.Position = origin + velocity * flownSeconds;
    }

    private void FlyArc()
    {
        aim = Target?.AimPoint ?? aim;
        var end = aim - new Vector2(ArcShortfall, 0);
        var peak = Math.Min(Math.Max(ArcPeakPerDistance * Vector2.Distance(origin, end), MinArcPeak), maxArcPeak);
        var share = Math.Min(Age / ArcSeconds, 1);
        var position = Vector2.Lerp(origin, end, share) + new Vector2(0, MathF.Sin(MathF.PI * share) * peak);
        Turn(position - Object.Position);
        Object.Position = position;
        hasLanded = share == 1;
        if (hasLanded)
            Spawn(endEffArrow, null);
    }

    /// <summary>Contacts are tested at every step: a line across a long frame would cut the curve.</summary>
    private void HomeAndHit()
    {
        for (; IsLive && homedSeconds < Age; homedSeconds += HomingStepSeconds)
        {
            var from = Object.Position;
            Home();
            HitAlong(from, Object.Position);
        }
        Turn(velocity);
    }

    private void Home()
    {
        if (Target is { } prey)
        {
            homingStrength = Math.Min(homingStrength + HomingStrengthPerSecond * HomingStepSeconds, MaxHomingStrength);
            var way = prey.AimPoint - Object.Position;
            var heading = Vector2.Normalize(velocity);
            var wanted = way == Vector2.Zero ? heading : Vector2.Normalize(way);
            velocity = Vector2.Lerp(heading, wanted, HomingStepSeconds * homingStrength) * arrow_velocity;
        }
        else
        {
            homingStrength = MinHomingStrength;
            Aim(AttackSystem.NearestTo(Object.Position));
        }
        Object.Position += velocity * HomingStepSeconds;
    }

    private void StepBack(Vector2 step)
    {
        var share = Math.Min(Age / BackStepSeconds, 1);
        var eased = share * (2 - share);
        Object.Position = origin + step * eased * eased * (3 - 2 * eased);
        if (share < 1)
            return;
        backStep = null;
        origin = Object.Position;
        homedSeconds = Age;
        velocity = LinearVelocity(aim - origin, arrow_velocity);
        Turn(velocity);
        Spawn(startEffArrow, Target);
    }

    private void StretchBeam()
    {
        aim = Target?.AimPoint ?? origin + new Vector2(Battlefield.Instance.player.attack_range, 0);
        Turn(aim - origin);
        Object.LocalScale = Object.LocalScale with { X = BeamLengthShare * Vector2.Distance(origin, aim) };
    }

    private void Turn(Vector2 direction)
    {
        if (direction != Vector2.Zero)
            Object.LocalAngle = direction.Angle();
    }
}
