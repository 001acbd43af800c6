namespace Game;

/// <summary>Who talks. The number is that of the name's term.</summary>
public enum Speaker
{
    Ella,
    Amy,
    Sophia,
    Sonya,
    Bella,
    Viola,
}

/// <summary>Only Ella has more than one face.</summary>
public enum Face
{
    Normal = 1,
    Happy,
    Surprised,
    Sad,
    Angry,
    Serious,
}

/// <summary>One line of a talk.</summary>
/// <param name="IsSmall">Shown in a bubble beside the place that it speaks of, and not in the talk box.</param>
public sealed record Dialogue(int Id, Speaker Speaker, Face Face, bool IsSmall = false);
