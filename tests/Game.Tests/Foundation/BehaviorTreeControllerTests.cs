/*
 * Checks how often BehaviorTreeController evaluates its tree and when it resets or disposes the
 * blackboard. Counting tallies evaluations and Board tallies the two blackboard calls, while
 * frames of chosen length drive the controller.
 */
using Engine;
using Libraries;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class BehaviorTreeControllerTests
{
    [Fact]
    public void A_tree_is_evaluated_a_few_times_a_second_while_its_unit_is_on()
    {
        using var game = new TestGame();
        var tree = new SceneObject("unit").Add<BehaviorTreeController>();
        var board = new Board();
        var count = new Counting();
        tree.CreateTree(count, board);
        // Twelve frames of 12 ms give one evaluation in three frames. A 50 ms frame is long enough
        // for one by itself, and never makes up for more than one.
        Assert.Equal(4, Evaluations(12, 0.012f));
        Assert.Equal(5, Evaluations(5, 0.05f));

        tree.SetActive(false);
        Assert.Equal(0, Evaluations(5, 0.05f));
        tree.SetActive(true);
        tree.ResetTree();
        // Switching the controller off only paused it; the disposal comes when its whole object is
        // switched off.
        Assert.Equal((1, 0), (board.Resets, board.Disposals));
        tree.Object.SetActive(false);
        Assert.Equal((0, 1), (Evaluations(5, 0.05f), board.Disposals));

        int Evaluations(int frames, float step)
        {
            var before = count.Updates;
            game.Frames(frames, step);
            return count.Updates - before;
        }
    }

    private sealed class Counting : Node
    {
        public int Updates { get; private set; }

        protected override NodeState OnUpdate()
        {
            Updates++;
            return NodeState.Running;
        }
    }

    private sealed class Board : Blackboard
    {
        public int Resets { get; private set; }
        public int Disposals { get; private set; }

        public override void ResetBlackboard() => Resets++;

        public override void Dispose() => Disposals++;
    }
}
