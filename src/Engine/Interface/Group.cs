namespace Engine;

/// <summary>Fades, locks or opens to touches all that stands beneath it.</summary>
public sealed class Group : Component, IFaded
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off lets presses through to what lies behind.</summary>
    public bool BlocksTouch { get; set; } = true;

    /// <summary>Off turns all controls off.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Stands apart from the groups above it.</summary>
    public bool IgnoresParents { get; set; }
}
