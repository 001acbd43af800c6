using Engine;

namespace Game.Battle;

/// <summary>The picture of a tap attack. It stays where it was put, or sticks in its target.</summary>
public sealed class ClickerArrow : Component
{
    private EnemyRef target;

    public void SetTarget(Enemy enemy)
    {
        target = new EnemyRef(enemy);
        Object.Position = enemy.AimPoint;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Object.Position = target.Body?.AimPoint ?? Object.Position;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        target = default;
    }
}
