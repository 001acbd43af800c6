using Engine;

namespace Game;

/// <summary>
/// The lines that introduce the current quest, one at a time. A line can be held back until the player has reached the
/// place that it speaks of.
/// </summary>
public sealed class Talk : Singleton<Talk>
{
    private Dialogue[] lines = [];
    private int position;

    /// <summary>A line's turn has come. A listener may still <see cref="Hold"/> it.</summary>
    public Signal<Dialogue> Reached { get; } = new();

    /// <summary>The player has read the last line.</summary>
    public Signal Ended { get; } = new();

    public bool IsHeld { get; private set; }

    /// <summary>The line on the screen, or null.</summary>
    public Dialogue? Line => position < lines.Length && !IsHeld ? lines[position] : null;

    /// <summary>Drops whatever is shown or held. An empty group is no talk, and has no end.</summary>
    public void Begin(Dialogue[] group)
    {
        lines = group;
        MoveTo(0);
    }

    public void NextDialogue()
    {
        if (Line == null)
            return;
        MoveTo(position + 1);
        if (position == lines.Length)
            Ended.Raise();
    }

    public void Hold() => IsHeld = true;

    /// <summary>Shows the held line, once; nothing when none is held.</summary>
    public void ShowHeld() => IsHeld = false;

    private void MoveTo(int index)
    {
        position = index;
        IsHeld = false;
        if (Line is { } line)
            Reached.Raise(line);
    }
}
