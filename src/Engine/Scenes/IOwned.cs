namespace Engine;

/// <summary>How long owned things live.</summary>
public enum Until
{
    Destroyed,
    Inactive,
}

/// <summary>Whatever runs on an object and ends with it: a task, a tween.</summary>
internal interface IOwned
{
    /// <summary>The component that it ends with; none when only its object counts.</summary>
    Component? By { get; }
    Until Life { get; }
    void End();
}
