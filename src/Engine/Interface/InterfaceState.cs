/*
 * Keeps the field being edited and the drag threshold; a new selection ends the old edit before
 * its own begins.
 */
namespace Engine;

/// <summary>The per-game state behind <see cref="Interface"/>.</summary>
internal sealed class InterfaceState
{
    public Field? Selected { get; private set; }
    public float DragThreshold { get; set; } = 30;

    public void Select(Field? field)
    {
        if (Selected == field)
            return;
        var left = Selected;
        // Assigned before End and Begin run, so both already see the new selection.
        Selected = field;
        left?.End();
        field?.Begin();
    }
}
