namespace Engine;

/// <summary>A file and line, for error messages.</summary>
public readonly record struct Spot(string File, int Line);

/// <summary>
/// What a template lacks that its user may still supply: a part elsewhere in the tree, or a method above the copy.
/// </summary>
public enum Missing
{
    Nothing,
    Part,
    Method,
}

/// <summary>An error in a template or data file.</summary>
public readonly record struct Fault(Spot At, string Text, Missing Missing = default);
