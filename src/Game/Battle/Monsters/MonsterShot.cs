/*
 * Flies a pooled shot to the castle and strikes on arrival. Launch has to run for each flight,
 * since it sets the owner, its life and the scatter that OnUpdate reads. The target is worked out
 * anew each frame, so the shot follows a moving castle.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A monster's attack on its way to the castle. A melee blow is one without a picture.</summary>
public sealed class MonsterShot : Component
{
    private const float ScatterRadius = 0.2f;

    /// <summary>In units a second.</summary>
    [Wired]
    private float speed = 7;

    [Wired]
    private Particles? trail;

    private Enemy owner = null!;
    private int ownerLife;
    private Vector2 aimOffset;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, ReturnToPool, this);
    }

    public void Launch(Enemy from)
    {
        owner = from;
        ownerLife = from.Life;
        aimOffset = Chance.InCircle() * ScatterRadius;
        trail?.Object.SetActive(SettingPopup.IsOnMonsterAtkEffect);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var target = Battlefield.Instance.castle.AimPoint + aimOffset;
        var way = target - Object.Position;
        var step = speed * Time.Delta;
        // A longer way than one step is never zero, so Normalize is well defined, and the shot
        // cannot overshoot.
        if (way.Length() > step)
        {
            Object.Position += Vector2.Normalize(way) * step;
            return;
        }
        ReturnToPool();
        // InitStatus raises Life, so a monster that has begun another life does not strike with a
        // shot from the former one.
        if (owner.Life == ownerLife)
            MonsterHits.Attack(owner.monsterEntity, target);
    }

    private void ReturnToPool() => ObjectPoolManager.Instance.ReturnObject(Object);
}
