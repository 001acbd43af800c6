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

/// <summary>When a line waits until a screen or an effect calls <see cref="Talk.ShowHeld"/>.</summary>
public enum LineHold
{
    Never,
    WhileQuestIsOpen,
    Always,
}

/// <summary>One line of a talk. The table has those of the guided quests, in order.</summary>
public sealed class Dialogue
{
    private static readonly string[] FaceNames = ["normal", "happy", "surprise", "sad", "angry", "serious"];

    public static IReadOnlyList<Dialogue> All => Assets.Table<Dialogue>();

    /// <summary>The quest that it introduces; <c>FinishGuide</c> for the farewell after the last one.</summary>
    public Tutorial Quest { get; init; }

    [Names("term")]
    public string Term { get; init; } = "";
    public Speaker Speaker { get; init; }
    public Face Face { get; init; } = Face.Normal;

    /// <summary>
    /// The quest that the line asks for, if not the one that it introduces. A line whose quest is done is left out;
    /// <c>FinishGuide</c> never is, and stands for a line that asks for nothing.
    /// </summary>
    public Tutorial? Aim { get; init; }

    /// <summary>Shown in a bubble beside the place that it speaks of, and not in the talk box.</summary>
    public bool IsSmall { get; init; }

    /// <summary>For a bubble that comes before the arrow, or without one. Others stand beside the arrow.</summary>
    public GuideTarget? Beside { get; init; }
    public LineHold Held { get; init; }

    /// <summary>Staged while the line is held.</summary>
    public GuideMark? Effect { get; init; }

    /// <summary>Shown above the talk box, as is <see cref="Item"/>.</summary>
    public int? Companion { get; init; }
    public Sprite? Item { get; init; }

    public string Words => Texts.Get(Term);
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

    public static Dialogue[] Of(Tutorial quest) => [.. All.Where(line => line.Quest == quest)];
}
