using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Shows what state a boss is in: shielded or invulnerable, charging, and which part it exposes.</summary>
public sealed class BossView : Component
{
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
        var entity = boss.Entity;
        dome.SetActive(
            boss.IsTargetable && !entity.IsDeath && (entity.Stats.CurrentShield > 0 || entity.Invincibility)
        );
        dome.LocalScale = new Vector2(Object.ToLocal(boss.HeadPoint).Y);
        var skill = boss.Blackboard.CurrentActive;
        Show(warning, skill is { IsCharging: true } ? Object.Position + WarningOffset : null);
        Show(sight, skill is { IsCharging: true, SkillData.BoneType: { } part } ? boss.PointOf(part) : null);
    }

    // A mark keeps its size, however the boss is scaled.
    private void Show(SceneObject mark, Vector2? at)
    {
        mark.SetActive(at != null);
        mark.Position = at ?? Object.Position;
        mark.LocalScale = Vector2.One / Object.LocalScale;
    }
}
