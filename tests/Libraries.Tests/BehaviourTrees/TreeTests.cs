using Xunit;

namespace Libraries.Tests.BehaviourTrees;

public class TreeTests
{
    private readonly List<string> log = [];

    [Fact]
    public void A_sequence_goes_on_where_it_stood()
    {
        var sequence = new SequenceNode();
        sequence.AddChild(new Step(log, "a", "S"));
        sequence.AddChild(new Step(log, "b", "RRS"));

        Assert.Equal("RRSR", Evaluate(sequence, 4));
        Assert.Equal("+a a -a +b b b b -b +a a -a +b b", string.Join(' ', log));

        log.Clear();
        sequence.Reset();
        Evaluate(sequence, 1);
        Assert.Equal("+a a -a +b b", string.Join(' ', log));
    }

    [Fact]
    public void A_sequence_that_fails_begins_anew()
    {
        var sequence = new SequenceNode();
        sequence.AddChild(new Step(log, "a", "S"));
        sequence.AddChild(new Step(log, "b", "FS"));

        Assert.Equal("FS", Evaluate(sequence, 2));
        Assert.Equal("+a a -a +b b -b +a a -a +b b -b", string.Join(' ', log));
    }

    [Fact]
    public void A_selector_always_asks_the_first_child_first()
    {
        var selector = new SelectorNode();
        selector.AddChild(new Step(log, "a", "FFS"));
        selector.AddChild(new Step(log, "b", "R"));

        Assert.Equal("RRS", Evaluate(selector, 3));
        Assert.Equal("+a a -a +b b +a a -a b +a a -a", string.Join(' ', log));
    }

    [Fact]
    public void Empty_composites_have_their_answers()
    {
        Assert.Equal(NodeState.Failure, new SelectorNode().Update());
        Assert.Equal(NodeState.Success, new SequenceNode().Update());
    }

    private static string Evaluate(Node root, int times) =>
        string.Concat(Enumerable.Range(0, times).Select(_ => root.Update().ToString()[0]));

    /// <summary>Returns the results in its script, in a loop.</summary>
    private sealed class Step(List<string> log, string name, string script) : Node
    {
        private int next;

        protected override void OnStart() => log.Add("+" + name);

        protected override NodeState OnUpdate()
        {
            log.Add(name);
            return script[next++ % script.Length] switch
            {
                'S' => NodeState.Success,
                'F' => NodeState.Failure,
                _ => NodeState.Running,
            };
        }

        protected override void OnEnd() => log.Add("-" + name);
    }
}
