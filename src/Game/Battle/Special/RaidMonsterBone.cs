using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A part of the raid boss: an unseen target that follows a bone of its figure.</summary>
public sealed class RaidMonsterBone : Enemy
{
    /// <summary>From the boss to the road before its feet.</summary>
    [Wired]
    private Vector2 meleeOffset = Vector2.Zero;

    public RaidBattle Battle { get; private set; } = null!;
    public RaidMonsterBoneType BoneType { get; private set; }

    /// <summary>The boss is charging, and this part is its weak spot.</summary>
    public bool IsExposed =>
        Battle.Boss.Blackboard.CurrentActive is { IsCharging: true } skill && skill.SkillData.BoneType == BoneType;

    public override bool IsLarge => true;
    public override Vector2 MeleePoint => Battle.Boss.Object.Position + meleeOffset;

    public void InitBone(RaidBattle battle, RaidMonsterBoneType type)
    {
        Battle = battle;
        BoneType = type;
        monsterEntity.controlImmun = true;
        Object.Child("shadow")!.SetActive(false);
        FollowBone();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsTargetable)
            return;
        FollowBone();
        // What weakens the boss weakens all of its parts.
        Weakness(this).TempModifier = Weakness(Battle.Boss).TempModifier;
    }

    public override void StopEnemy()
    {
        base.StopEnemy();
        Battle.Boss.StopEnemy();
    }

    private static BaseStat Weakness(Enemy enemy) => enemy.monsterEntity.Stats.GetStat(StatString.DamageReduce);

    private void FollowBone() => Object.Position = Battle.Boss.PointOf(BoneType) ?? Object.Position;
}

/// <summary>A part has no defence and never dies. What it takes is the score.</summary>
public sealed class RaidMonsterBoneEntity : MonsterEntity
{
    private const double ExposedFactor = 1.5;

    public override void TakeDamage(double amount, DamageKind kind, HitDetails details = default)
    {
        var bone = (RaidMonsterBone)Enemy;
        if (!bone.CanBeHit)
            return;
        amount = Math.Max(0, amount) * (bone.IsExposed ? ExposedFactor : 1);
        ShowNumber(amount, kind, details);
        bone.Battle.AddDamage(amount);
    }
}
