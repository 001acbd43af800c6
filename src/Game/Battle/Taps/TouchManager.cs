using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The monster that the player has chosen for the archer in a raid, and the mark over it.</summary>
public sealed class TouchManager : Singleton<TouchManager>
{
    private readonly List<Collider> touched = [];

    [Wired]
    private SceneObject touchMark = null!;

    public static bool IsRaid =>
        StageManager.Instance.sp_Stage_Type is Sp_stage_type.World_boss or Sp_stage_type.Wyvern;

    /// <summary>Kept until it dies or a transition begins; outside a raid, only until the end of the frame.</summary>
    public Enemy? TargetMonster { get; private set; }

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Paused, ClearTarget, this);
    }

    public void SetTarget(Enemy enemy) => TargetMonster = enemy;

    public void ClearTarget() => TargetMonster = null;

    /// <summary>Chooses the monster at a place of the field. Without one, the choice stays.</summary>
    public void Targeting(Vector2 at)
    {
        if (Overlap.Point(Object.Space, at, ColliderKind.Monster, touched, max: 1) > 0)
            TargetMonster = touched[0].Object.Get<Enemy>() ?? TargetMonster;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (IsRaid && TargetMonster is { IsLive: true, monsterEntity.IsDeath: false })
            touchMark.Position = TargetMonster.AimPoint;
        else
            ClearTarget();
        touchMark.SetActive(TargetMonster != null);
    }
}
