using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Shows what state a boss is in: shielded or invulnerable, charging, and which part it exposes.</summary>
public sealed class BossView : Component
{
    private const float SharedDomeDistance = 0.5f;

    private static readonly Vector2 WarningOffset = new(-1.9f, 0);

    [Wired(".")]
    private Boss boss = null!;

    /// <summary>Drawn for a figure one unit high.</summary>
    [Wired]
    private SceneObject dome = null!;

    [Wired]
    private SceneObject warning = null!,
        sight = null!;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        dome.SetActive(IsShielded(boss) && !StandsUnderAnotherDome());
        dome.LocalScale = new Vector2(Object.ToLocal(boss.HeadPoint).Y);
        var skill = boss.Blackboard.CurrentActive;
        Show(warning, skill is { IsCharging: true } ? Object.Position + WarningOffset : null);
        Show(sight, skill is { IsCharging: true, SkillData.BoneType: { } part } ? boss.PointOf(part) : null);
    }

    private static bool IsShielded(Boss boss) =>
        boss is { IsTargetable: true, Entity: { IsDeath: false } entity }
        && (entity.Stats.CurrentShield > 0 || entity.Invincibility);

    /// <summary>Bosses that nobody defeats gather on one spot, where their domes would hide everything.</summary>
    private bool StandsUnderAnotherDome()
    {
        foreach (var other in Monsters.Living)
        {
            if (other == boss)
                return false;
            if (
                other is Boss earlier
                && IsShielded(earlier)
                && Math.Abs(earlier.Object.Position.X - boss.Object.Position.X) < SharedDomeDistance
            )
                return true;
        }
        return false;
    }

    // A mark keeps its size, however the boss is scaled. It moves first, because it flashes as soon as it is active.
    private void Show(SceneObject mark, Vector2? at)
    {
        mark.Position = at ?? Object.Position;
        mark.LocalScale = Vector2.One / Object.LocalScale;
        mark.SetActive(at != null);
    }
}
