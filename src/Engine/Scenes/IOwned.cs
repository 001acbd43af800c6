namespace Engine;

/// <summary>The lifetime of a task or tween, relative to its object.</summary>
public enum Until
{
    Destroyed,
    Inactive,
}

/// <summary>A task or tween that is cancelled with its scene object.</summary>
internal interface IOwned
{
    /// <summary>The component that it also ends with, or null.</summary>
    Component? Component { get; }
    Until Life { get; }
    void End();
}
