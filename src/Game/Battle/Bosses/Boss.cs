using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>
/// A monster that a behaviour tree leads: it walks in, makes its entrance, and then uses its skills in turn.
/// </summary>
public class Boss : Enemy
{
    [Wired(".")]
    private BehaviorTreeController tree = null!;

    /// <summary>Set by the spawner before <see cref="InitStatus"/>; the template's holds otherwise.</summary>
    [Wired]
    public BossSkillGroupSO bossSkillGroup { get; set; } = null!;

    public BossBlackboard Blackboard => (BossBlackboard)tree.Blackboard!;

    public override void InitStatus()
    {
        base.InitStatus();
        Stats.GetStat(StatString.AttackRange).Value = bossSkillGroup.attackRange;
        monsterEntity.Invincibility = false;
        ((BossEntity)monsterEntity).RemoveShield();
        var blackboard = new BossBlackboard(this, bossSkillGroup);
        tree.CreateTree(BossTree.Create(blackboard), blackboard);
        SetActiveTree(true);
    }

    /// <summary>The tree moves it from the spawn on.</summary>
    public override void StartAttack() { }

    public override void StopEnemy()
    {
        SetActiveTree(false);
        StandIdle();
    }

    public void SetActiveTree(bool on) => tree.SetActive(on);

    public void PlayJumpAnimation() => Play("jump_attack1_1", loop: false);

    public void LandingAnimation() => Play("jump_attack1_2", loop: false);
}
