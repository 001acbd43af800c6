using Engine;
using Libraries;

namespace Game;

/// <summary>
/// Updates a unit's behaviour tree at a fixed interval while enabled. Disabling disposes of the blackboard, so a pooled
/// unit must create or re-arm its tree on reuse.
/// </summary>
public sealed class BehaviorTreeController : Component
{
    private const float UpdateSeconds = 0.03f;

    private Node? root;
    private float remaining;

    /// <summary>While false, the tree is paused.</summary>
    public bool IsActive { get; private set; } = true;
    public Blackboard? Blackboard { get; private set; }

    public void CreateTree(Node rootNode, Blackboard blackboard)
    {
        root = rootNode;
        Blackboard = blackboard;
        remaining = UpdateSeconds;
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
        remaining = UpdateSeconds;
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
