using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>What outlasts the skills of a boss. The end of its fight drops it, and takes back what has to be.</summary>
public sealed class BossSchedule
{
    private readonly List<(double Time, Action Action, bool IsUndo)> entries = [];

    public bool HasEnded { get; private set; }

    /// <summary>Runs an action later, unless the fight has ended by then.</summary>
    public void After(float seconds, Action action) => entries.Add((Time.Now + seconds, action, false));

    /// <summary>Takes something back after so long, or when the fight ends before that.</summary>
    public void UndoAfter(float seconds, Action undo) => entries.Add((Time.Now + seconds, undo, true));

    public void UndoAtEnd(Action undo) => UndoAfter(float.PositiveInfinity, undo);

    /// <summary>Puts an object on the field for so long, or for the whole fight.</summary>
    public void Show(Template template, Vector2 at, float seconds = float.PositiveInfinity) =>
        UndoAfter(seconds, template.Create(Scenes.Find<World>()!.Object, at).Destroy);

    // Backwards, because an action may schedule another one or end the fight.
    internal void RunDue()
    {
        for (var i = entries.Count - 1; i >= 0 && !HasEnded; i--)
        {
            var (time, action, _) = entries[i];
            if (time > Time.Now)
                continue;
            entries.RemoveAt(i);
            action();
        }
    }

    internal void End()
    {
        HasEnded = true;
        var undos = entries.FindAll(entry => entry.IsUndo);
        entries.Clear();
        foreach (var entry in undos)
            entry.Action();
    }
}
