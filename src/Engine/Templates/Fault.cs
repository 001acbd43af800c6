namespace Engine;

/// <summary>A line of a template's file.</summary>
public readonly record struct Spot(string File, int Line);

/// <summary>What whoever uses a template may still add: parts elsewhere in the tree, or a method above a copy.</summary>
public enum Missing
{
    Nothing,
    Part,
    Method,
}

/// <summary>Something wrong in a template.</summary>
public readonly record struct Fault(Spot At, string Text, Missing Missing = default);
