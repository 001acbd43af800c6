using Engine;
using Libraries;
using static Game.Define;

namespace Game.Battle;

/// <summary>How a boss fights.</summary>
public sealed class BossSkillGroupSO
{
    public required float attackRange { get; init; }

    /// <summary>The least seconds that its entrance takes.</summary>
    public int IntroDuration { get; init; }
    public BossActiveSkillSo[] activeSkills { get; init; } = [];
}

/// <summary>The values of a skill. Its state in a fight is a <see cref="BossActiveRuntime"/>.</summary>
public abstract class BossActiveSkillSo
{
    /// <summary>In seconds, from the skill's start.</summary>
    public float Cooldown { get; init; }

    public abstract BossActiveRuntime CreateRuntime(Boss boss);
}

public abstract class BossActiveRuntime(BossActiveSkillSo data)
{
    private double readyTime;

    public virtual bool CanUse => Time.Now >= readyTime;

    public virtual void EnterSkill() => readyTime = Time.Now + data.Cooldown;

    public abstract NodeState UpdateSkill();
}

/// <summary>One blow at the castle, halfway through the attack animation.</summary>
public sealed class BossNormalAttack : BossActiveSkillSo
{
    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossNormalAttack data, Boss boss) : BossActiveRuntime(data)
    {
        private double? hitTime;
        private double endTime;

        public override bool CanUse =>
            base.CanUse && boss.disTarget <= boss.monsterEntity.Stats.Final(StatString.AttackRange);

        public override void EnterSkill()
        {
            base.EnterSkill();
            var seconds = boss.Play("attack", loop: false);
            hitTime = Time.Now + seconds / 2;
            endTime = Time.Now + seconds;
        }

        public override NodeState UpdateSkill()
        {
            if (Time.Now >= hitTime)
            {
                hitTime = null;
                MonsterHits.Attack(boss.monsterEntity, Battlefield.Instance.castle.AimPoint);
            }
            return Time.Now < endTime ? NodeState.Running : NodeState.Success;
        }
    }
}
