using Engine;
using Libraries;

namespace Game;

/// <summary>
/// Runs a unit's behaviour tree while it is switched on, a few times a second rather than in every frame. Switching it
/// off disposes of the blackboard, so a pooled unit makes its tree anew or arms the old one again.
/// </summary>
public sealed class BehaviorTreeController : Component
{
    [Wired]
    private float updateInterval = 0.03f;
    private Node? root;
    private float remaining;

    /// <summary>Off holds the tree where it stands.</summary>
    public bool IsActive { get; private set; } = true;
    public Blackboard? Blackboard { get; private set; }

    public void CreateTree(Node rootNode, Blackboard blackboard)
    {
        root = rootNode;
        Blackboard = blackboard;
        remaining = updateInterval;
    }

    public void SetActive(bool on) => IsActive = on;

    public void ResetTree()
    {
        root?.Reset();
        Blackboard?.ResetBlackboard();
    }

    public void DisposeTree() => Blackboard?.Dispose();

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsActive || root == null || (remaining -= Time.Delta) > 0)
            return;
        remaining = updateInterval;
        root.Update();
    }

    public override void OnDisable()
    {
        DisposeTree();
        base.OnDisable();
    }

    public override void OnDestroy()
    {
        DisposeTree();
        base.OnDestroy();
    }
}
