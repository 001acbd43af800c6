using Engine;
using Libraries;

namespace Game.Battle;

public enum BossEvent
{
    /// <summary>A boss has made its entrance, or died in it: the archer attacks again.</summary>
    EntranceEnded,
}

/// <summary>What a boss does, by priority: a lock skill, its entrance, its next skill, or walking on.</summary>
internal static class BossTree
{
    public static Node Create(BossBlackboard board) =>
        With(
            new SelectorNode(),
            new ServeLockSkill(board),
            With(new SequenceNode(), new WalkIn(board), new Entrance(board)),
            new UseSkill(board),
            new WalkToCastle(board.Boss)
        );

    private static CompositeNode With(CompositeNode parent, params Node[] children)
    {
        foreach (var child in children)
            parent.AddChild(child);
        return parent;
    }

    /// <summary>Updates the current skill. False when it has ended and has forced no other one in.</summary>
    private static bool Continues(BossBlackboard board, BossActiveRuntime skill)
    {
        if (skill.UpdateSkill() == NodeState.Running || board.CurrentActive != skill)
            return true;
        board.ExitCurrentSkill();
        board.Boss.StandIdle();
        return false;
    }

    /// <summary>It cannot be hit before it stands.</summary>
    private sealed class WalkIn(BossBlackboard board) : Node
    {
        private const float HurryFactor = 4;

        protected override NodeState OnUpdate()
        {
            var boss = board.Boss;
            if (boss.monsterEntity.IsDeath || board.IsIntroExecuted)
                return NodeState.Failure;
            var hasArrived = !boss.IsBeyondView(BossBlackboard.SummonViewportThreshold);
            boss.SetActiveCollider(hasArrived);
            if (hasArrived)
                return NodeState.Success;
            boss.WalkIn(boss.MoveSpeed, HurryFactor);
            return NodeState.Running;
        }
    }

    /// <summary>Lasts as long as the entrance skill, and at least the group's time.</summary>
    private sealed class Entrance(BossBlackboard board) : Node
    {
        private BossActiveRuntime? skill;
        private double endTime;

        protected override void OnStart()
        {
            endTime = Time.Now + board.Boss.bossSkillGroup.IntroDuration;
            board.Boss.StandIdle();
            skill = board.IntroActive;
            skill?.EnterSkill();
        }

        protected override NodeState OnUpdate()
        {
            if (skill?.UpdateSkill() == NodeState.Running)
                return NodeState.Running;
            skill?.ExitSkill();
            board.Boss.StandIdle();
            if (Time.Now < endTime)
                return NodeState.Running;
            board.IsIntroExecuted = true;
            GlobalEventModule.EmitEvent(BossEvent.EntranceEnded);
            return NodeState.Success;
        }
    }

    /// <summary>Fails when the lock skill ends, so that the rest of the tree runs in the same tick.</summary>
    private sealed class ServeLockSkill(BossBlackboard board) : Node
    {
        protected override NodeState OnUpdate() =>
            board.CurrentActive is { SkillData.IsLock: true } skill && Continues(board, skill)
                ? NodeState.Running
                : NodeState.Failure;
    }

    /// <summary>Plays the current skill to its end, also one that was forced in while the boss walked.</summary>
    private sealed class UseSkill(BossBlackboard board) : Node
    {
        protected override NodeState OnUpdate()
        {
            if (board.CurrentActive == null)
                board.ForceExecuteSkill(board.GetAvailableRuntimeSkill());
            if (board.CurrentActive is not { } skill)
                return NodeState.Failure;
            return Continues(board, skill) ? NodeState.Running : NodeState.Success;
        }
    }

    /// <summary>Unlike an ordinary monster's, its range does not grow with the castle.</summary>
    private sealed class WalkToCastle(Boss boss) : Node
    {
        protected override NodeState OnUpdate()
        {
            if (boss.MoveSpeed > 0 && boss.disTarget > boss.monsterEntity.Stats.Final(StatString.AttackRange))
            {
                boss.WalkAt(boss.MoveSpeed);
                return NodeState.Running;
            }
            boss.StandIdle();
            return NodeState.Success;
        }
    }
}
