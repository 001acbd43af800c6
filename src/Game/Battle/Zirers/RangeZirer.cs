/*
 * Decides whom a standing companion can shoot and what it does on its turn. Act tries a cast
 * first, then an attack, and rests when neither is possible. The range test serves the search for
 * the nearest target, while random targets come from PickRandom.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>A companion that shoots from its place.</summary>
public sealed class RangeZirer : Zirer
{
    private const float SlantOffsetDegrees = 5;

    /// <summary>A box that leans like the lines across the road, the more the higher in the view it is.</summary>
    public override bool IsInDetectRange(Vector2 point)
    {
        var range = StageManager.Instance.sp_Stage_Type switch
        {
            Sp_stage_type.Conquest => new Vector2(20),
            Sp_stage_type.World_boss => new Vector2(25),
            _ => AttackData.DetectRange,
        };
        var offset = Object.Space!.ToView(Object.Position).Y switch
        {
            > 0.66f => SlantOffsetDegrees,
            < 0.33f => -SlantOffsetDegrees,
            _ => 0,
        };
        // The sideways shift of the box per unit of height. With a slant of 0.5, a point 8 up and
        // 22 across counts as 18 across, inside a range of 20.
        var slant = MathF.Tan(float.DegreesToRadians(Battlefield.slide_angle + offset));
        var way = point - Object.Position;
        return Math.Abs(way.X - slant * way.Y) <= range.X && Math.Abs(way.Y) <= range.Y;
    }

    protected override void Act()
    {
        if (TryBeginCast())
            return;
        // The target is searched anew only when an attack is ready, and stays as it was in
        // between.
        if (IsAttackReady)
            Target = FindTargetInReach();
        if (Target != null && IsAttackReady)
            BeginAttack();
        else
            Rest(isWalking: ZirerManager.Instance.IsTravelling);
    }

    protected internal override Enemy? FindTargetInReach() =>
        AttackData.IsRandomTarget
            ? ZirerTargets.PickRandom(this)
            : ZirerTargets.Nearest(this, static (unit, point) => unit.IsInDetectRange(point));
}
