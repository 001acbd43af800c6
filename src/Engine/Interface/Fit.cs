namespace Engine;

/// <summary>Keeps its object as big as its content, whatever size its box was given.</summary>
public sealed class Fit : Component
{
    private bool width, height;

    public bool Width
    {
        get => width;
        set => Set(ref width, value);
    }

    public bool Height
    {
        get => height;
        set => Set(ref height, value);
    }

    /// <summary>Settles it at once, for code that wants to say so.</summary>
    public void Now() => Interface.Settle(Object.Get<Box>());

    private void Set(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        Object?.Placing?.Equipped();
    }
}
