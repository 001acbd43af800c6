using Engine;

namespace Game;

/// <summary>One badge. A leaf follows its condition, an inner node is lit while any child is.</summary>
public sealed class RedDotNode
{
    private readonly List<RedDotNode> children = [];

    /// <summary>Set by <see cref="SetActive"/> alone: neither its children nor a condition change it.</summary>
    public bool IsManual { get; internal set; }
    public bool IsActive { get; private set; }
    public RedDotNode? Parent { get; private set; }
    public IReadOnlyList<RedDotNode> Children => children;
    public Signal<bool> OnValueChanged { get; } = new();
    internal Func<bool>? Condition { get; set; }

    public void SetActive(bool value)
    {
        IsActive = value;
        OnValueChanged.Raise(value);
        Parent?.Evaluate();
    }

    /// <summary>A change travels up as far as it changes the ancestors.</summary>
    public void Evaluate()
    {
        if (IsManual)
            return;
        var value = children.Count > 0 ? children.Exists(child => child.IsActive) : Condition?.Invoke() == true;
        if (value != IsActive)
            SetActive(value);
    }

    internal void AddChild(RedDotNode child)
    {
        children.Add(child);
        child.Parent = this;
    }
}
