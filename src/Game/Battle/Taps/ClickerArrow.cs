using Engine;

namespace Game.Battle;

/// <summary>The picture of a tap attack. It stays where it was put, or sticks in its target.</summary>
public sealed class ClickerArrow : Component
{
    private Enemy? target;
    private int targetLife;

    public void SetTarget(Enemy enemy)
    {
        target = enemy;
        targetLife = enemy.Life;
        Object.Position = enemy.AimPoint;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (target is { IsLive: true } && target.Life == targetLife)
            Object.Position = target.AimPoint;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        target = null;
    }
}
