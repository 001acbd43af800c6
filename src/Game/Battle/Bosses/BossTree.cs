using System.Numerics;
using Engine;
using Libraries;
using static Game.Define;

namespace Game.Battle;

public enum BossEvent
{
    /// <summary>A boss has made its entrance: archer and companions attack again.</summary>
    EntranceEnded,
}

/// <summary>What a boss does, by priority: its entrance, its next usable skill, or walking up to the castle.</summary>
internal static class BossTree
{
    public static Node Create(BossBlackboard board) =>
        With(
            new SelectorNode(),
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

    /// <summary>It hurries while it is out of sight, and cannot be hit before it stands.</summary>
    private sealed class WalkIn(BossBlackboard board) : Node
    {
        private const float HurriesBeyondViewShare = 1.1f;
        private const float StopsAtViewShare = 0.9f;
        private const float HurryFactor = 4;

        protected override NodeState OnUpdate()
        {
            var boss = board.Boss;
            if (boss.monsterEntity.IsDeath || board.IsIntroExecuted)
                return NodeState.Failure;
            var hasArrived = !IsBeyond(StopsAtViewShare);
            boss.SetActiveCollider(hasArrived);
            if (hasArrived)
                return NodeState.Success;
            boss.WalkAt(boss.MoveSpeed * (IsBeyond(HurriesBeyondViewShare) ? HurryFactor : 1));
            return NodeState.Running;
        }

        private bool IsBeyond(float viewShare) =>
            board.Boss.Object.Position.X > CameraController.FromView(new Vector2(viewShare, 0)).X;
    }

    private sealed class Entrance(BossBlackboard board) : Node
    {
        private double endTime;

        protected override void OnStart()
        {
            endTime = Time.Now + board.Group.IntroDuration;
            board.Boss.StandIdle();
            if (board.Group.IntroDuration == 0)
                return;
            board.Boss.Play("entrance", loop: false);
            board.Boss.Figure.Queue("idle", loop: true);
            SoundManager.Instance.Play("SFX/Roar", Define.Sound.BattleEffect);
        }

        protected override NodeState OnUpdate()
        {
            if (Time.Now < endTime)
                return NodeState.Running;
            board.IsIntroExecuted = true;
            GlobalEventModule.EmitEvent(BossEvent.EntranceEnded);
            return NodeState.Success;
        }
    }

    private sealed class UseSkill(BossBlackboard board) : Node
    {
        protected override void OnStart()
        {
            board.CurrentActive = board.GetAvailableRuntimeSkill();
            if (board.CurrentActive is not { } skill)
                return;
            board.Boss.Velocity = Vector2.Zero;
            skill.EnterSkill();
        }

        protected override NodeState OnUpdate() => board.CurrentActive?.UpdateSkill() ?? NodeState.Failure;

        protected override void OnEnd() => board.CurrentActive = null;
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
