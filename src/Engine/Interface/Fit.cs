namespace Engine;

/// <summary>Sizes its object to the content, overriding the size of its box.</summary>
public sealed class Fit : Component
{
    public bool Width
    {
        get;
        set => Set(ref field, value);
    }
    public bool Height
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Updates the layout now instead of at the next read.</summary>
    public void Now() => Interface.Settle(Object.Get<Box>());

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        Object?.Placing?.OnComponentsChanged();
    }
}
