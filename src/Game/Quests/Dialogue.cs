using Engine;

namespace Game;

/// <summary>Who talks. The number is that of the name's term.</summary>
public enum Speaker
{
    Ella,
    Amy,
    Sophia,
    Sondo,
    Viola = 5,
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
public sealed record Dialogue(int Id, Speaker Speaker, Face Face, bool IsSmall = false)
{
    private static readonly string[] FaceNames = ["normal", "happy", "surprise", "sad", "angry", "serious"];

    public string Name => Texts.Get($"NPCName{(int)Speaker}");
    public string Figure => Speaker == Speaker.Ella ? "secretary" : $"npc{Drawing}";

    public string Portrait =>
        Speaker == Speaker.Ella
            ? $"icon_character_secretary_{(int)Face:00}_{FaceNames[(int)Face - 1]}"
            : $"icon_character_NPC_{Drawing:00}";

    private int Drawing =>
        Speaker switch
        {
            Speaker.Sondo => 1,
            Speaker.Viola => 3,
            Speaker.Sophia => 4,
            _ => 5,
        };
}
