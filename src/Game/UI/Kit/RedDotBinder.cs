using Engine;

namespace Game;

/// <summary>Shows the badge beneath it while the node of its key is lit.</summary>
public sealed class RedDotBinder : Component
{
    [Wired]
    private SceneObject badge = null!;

    [Wired]
    private RedDotKey key = RedDotKey.NULL;
    private RedDotNode? node;

    internal RedDotNode? Node => node;

    /// <summary>Keeps the badge dark, as on a locked button, behind which nothing can be done.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            if (node != null)
                Show(node.IsActive);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Follow(node ?? RedDotManager.Instance.GetNode(key));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        node?.OnValueChanged.Remove(Show);
    }

    public void ChangeKey(RedDotKey newKey) => ChangeKey(newKey.ToString());

    /// <summary>For cells of a list, which follow the badge of the item they show.</summary>
    public void ChangeKey(string newKey) => Follow(RedDotManager.Instance.GetNode(newKey));

    private void Follow(RedDotNode next)
    {
        node?.OnValueChanged.Remove(Show);
        node = next;
        if (Object.Active)
            node.OnValueChanged.Add(Show, this);
        Show(node.IsActive);
    }

    private void Show(bool isLit) => badge.SetActive(isLit && !IsMuted);
}
