namespace Engine;

/// <summary>Keeps its object as big as its content, whatever size its box was given.</summary>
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

    /// <summary>Settles it at once, for code that wants to say so.</summary>
    public void Now() => Interface.Settle(Object.Get<Box>());

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        Object?.Placing?.Equipped();
    }
}
