using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A monster led by a behaviour tree: it walks in, makes its entrance, and uses its skills in turn.</summary>
public class Boss : Enemy
{
    private const float RangePerCastleLevel = 0.1f;

    [Wired(".")]
    private BehaviorTreeController tree = null!;

    [Wired]
    private Template hitEffect = null!,
        heavyHitEffect = null!;

    /// <summary>That of its entry; the template's holds for an entry without one.</summary>
    [Wired]
    public BossSkillGroupSO bossSkillGroup { get; private set; } = null!;

    public BossBlackboard Blackboard => (BossBlackboard)tree.Blackboard!;
    public BossEntity Entity => (BossEntity)monsterEntity;

    /// <summary>The tip of its weapon, or its head.</summary>
    public Vector2 AttackPoint => Figure.Bone("point") ?? AimPoint;

    /// <summary>What its attack is worth against the castle's defence.</summary>
    public double BlowDamage =>
        DamageManager.CalculateDamage(Stats, StatManager.Instance.Stats, new Shot(AttackType.Normal));

    public override void SetLook(MonsterEntry entry)
    {
        base.SetLook(entry);
        if (entry.SkillGroup is { } name)
            bossSkillGroup = Assets.Get<BossSkillGroupSO>(name);
    }

    public override void InitStatus()
    {
        base.InitStatus();
        Stats.GetStat(StatString.AttackRange).Value = bossSkillGroup.attackRange;
        Entity.Invincibility = false;
        Entity.RemoveShield();
        var blackboard = new BossBlackboard(this);
        tree.CreateTree(BossTree.Create(blackboard), blackboard);
        SetActiveTree(true);
        blackboard.InitActiveSkill(bossSkillGroup);
        blackboard.InitPassiveSkill(bossSkillGroup);
    }

    /// <summary>The tree moves it from the spawn on.</summary>
    public override void StartAttack() { }

    public override void StopEnemy()
    {
        SetActiveTree(false);
        StandIdle();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        (tree.Blackboard as BossBlackboard)?.Schedule.RunDue();
    }

    public void SetActiveTree(bool on) => tree.SetActive(on);

    public bool IsInRange(float extraRange = 0) =>
        disTarget <= extraRange + Stats.Final(StatString.AttackRange) + CastleDatabase.CurLevel * RangePerCastleLevel;

    /// <summary>The middle of a part of its figure; null for a figure without that part.</summary>
    public Vector2? PointOf(RaidMonsterBoneType part) =>
        Figure.Bone(
            part switch
            {
                RaidMonsterBoneType.Head => "head",
                RaidMonsterBoneType.Neck => "neck",
                RaidMonsterBoneType.Body => "body",
                RaidMonsterBoneType.Wing => "wing",
                _ => "foot",
            }
        );

    /// <param name="amount">Taken as it is: neither defence nor damage reduction lowers it.</param>
    public void HitCastle(double amount, bool isHeavy = false)
    {
        var castle = Battlefield.Instance.castle;
        SharedEffects.Instance.Play(isHeavy ? heavyHitEffect : hitEffect, castle.AimPoint, bossSkillGroup.HitSprite);
        castle.View.Hit(at: null);
        castle.Entity.TakeDamage(amount, DamageKind.Castle);
    }

    internal override void Dead()
    {
        // The archer waits for the end of the entrance, which the other monsters of the fight may outlive.
        if (!Blackboard.IsIntroExecuted)
            GlobalEventModule.EmitEvent(BossEvent.EntranceEnded);
        base.Dead();
    }

    /// <summary>Takes back all that its skills began, so that a corpse neither hexes nor holds anybody.</summary>
    protected override void EndFight()
    {
        if (tree.Blackboard is not BossBlackboard { Schedule.HasEnded: false })
            return;
        tree.DisposeTree();
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
    }
}

public enum RaidMonsterBoneType
{
    Head,
    Neck,
    Body,
    Wing,
    Foot,
}
