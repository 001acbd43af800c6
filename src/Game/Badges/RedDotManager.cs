using Engine;

namespace Game;

/// <summary>Owns the badges. Whoever changes what a badge depends on evaluates its group afterwards.</summary>
public sealed class RedDotManager : Singleton<RedDotManager>
{
    private readonly Dictionary<string, RedDotNode> nodes = [];
    private readonly List<RedDotNode>[] groups = [.. Enum.GetValues<RedDotType>().Select(_ => new List<RedDotNode>())];

    public override void OnWake()
    {
        base.OnWake();
        foreach (var link in BadgeTree.Links)
        {
            var node = GetNode(link.Key);
            node.IsManual = link.IsManual;
            GetNode(link.Parent).AddChild(node);
            groups[(int)link.Group].Add(node);
        }
    }

    /// <summary>Registers the conditions of every <see cref="BadgeSet"/> and evaluates them.</summary>
    public void Init()
    {
        foreach (var set in Discover.All<BadgeSet>())
            set.Register(this);
        ForceEvaluateAll();
    }

    public RedDotNode GetNode(RedDotKey key) => GetNode(key.ToString());

    /// <summary>A key that the tree does not have gets a node of its own, without a parent.</summary>
    public RedDotNode GetNode(string key)
    {
        if (!nodes.TryGetValue(key, out var node))
            nodes.Add(key, node = new RedDotNode());
        return node;
    }

    public void RegisterCondition(RedDotKey key, Func<bool> condition) => GetNode(key).Condition = condition;

    public void RegisterCondition(string key, Func<bool> condition) => GetNode(key).Condition = condition;

    public void Evaluate(RedDotKey key) => GetNode(key).Evaluate();

    public void ForceEvaluateAll()
    {
        foreach (var node in nodes.Values.ToArray()) // a condition may look up a new key
            node.Evaluate();
    }

    /// <summary>Runs the conditions of one group only and allocates nothing, so it may run at every kill.</summary>
    public void ForceEvaluateAll(RedDotType group)
    {
        foreach (var node in groups[(int)group])
            node.Evaluate();
    }
}

internal sealed class BadgeStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        RedDotManager.Instance.Init();
        life.Add<BadgeClock>();
        foreach (var period in Enum.GetValues<Every>())
            GlobalEventModule.AddEvent(period, RedDotManager.Instance.ForceEvaluateAll, life);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, RedDotManager.Instance.ForceEvaluateAll, life);
    }
}
