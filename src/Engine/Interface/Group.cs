namespace Engine;

/// <summary>Controls the opacity and input of all descendants.</summary>
public sealed class Group : Component, IFaded
{
    public float Alpha { get; set; } = 1;

    /// <summary>If false, presses pass through to what lies behind.</summary>
    public bool BlocksTouch { get; set; } = true;

    /// <summary>If false, all controls beneath it are disabled.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the groups above it have no effect.</summary>
    public bool IgnoresParents { get; set; }
}
