/*
 * Follows one pointer from its press to its end and turns it into press, drag and click calls. The
 * constructor fixes the targets from the visual under the press, and Move and End then compare
 * later events with it. A press ends in Release: at the lift, when a drag begins, or when a
 * pressed component is no longer live. The last two also rule out a click.
 */
using System.Numerics;

namespace Engine;

/// <summary>One pointer from its press to its end.</summary>
internal sealed class Touch
{
    private readonly List<IPress> pressed = [];
    private readonly List<IDrag> dragged = [];
    private readonly SceneObject? clicks;
    private bool outside;
    private bool isDrag;
    /// <summary>
    /// Only goes from true to false. Release and End narrow it with &amp;=, so a press that was
    /// once cancelled cannot click later.
    /// </summary>
    private bool mayClick = true;

    public Touch(Pointer pointer, Visual? under)
    {
        Id = pointer.Id;
        Under = under;
        Before = Now = pointer.Position;
        clicks = Targets.Nearest<IClick>(under?.Object);
        Zooms = Targets.Nearest<IZoom>(under?.Object);
        if (Targets.Nearest<IPress>(under?.Object) is { } target)
            Targets.Tell<IPress>(target, pressed.Add);
        foreach (var press in pressed.ToArray())
            Guard.Run(press.OnDown, pointer, press);
    }

    public int Id { get; }

    /// <summary>The visual that took the press.</summary>
    public Visual? Under { get; }
    public SceneObject? Zooms { get; }
    public Vector2 Before { get; private set; }
    public Vector2 Now { get; private set; }

    public void Move(Pointer pointer, Visual? over)
    {
        (Before, Now) = (pointer.Position - pointer.Delta, pointer.Position);
        if (Under == null)
            return;
        if (!isDrag && IsFar(pointer))
            BeginDrag(pointer);
        if (IsSwitchedOff())
            Release(pointer with { Phase = PointerPhase.Cancelled });
        // Compares visuals, not objects, so moving onto a child's visual counts as leaving. OnExit
        // is told once per departure, and again after a return.
        var left = over != Under;
        if (left && !outside)
            Tell(pressed, static (press, p) => press.OnExit(p), pointer);
        outside = left;
        Tell(pressed, static (press, p) => press.OnMove(p), pointer);
        Tell(dragged, static (drag, p) => drag.OnDrag(p), pointer);
    }

    public void End(Pointer pointer, Visual? over)
    {
        // A drag may begin and end within one frame.
        if (!isDrag && pointer.Phase == PointerPhase.Ended && IsFar(pointer))
            BeginDrag(pointer);
        // Must come before Release, which empties the list that IsSwitchedOff looks at.
        mayClick &= pointer.Phase == PointerPhase.Ended && !IsSwitchedOff();
        Release(pointer);
        StopDrag(pointer);
        if (!mayClick || clicks is not { IsDestroyed: false, Active: true })
            return;
        // The visuals may differ as long as both lead to the same click target, such as a button's
        // label and its background.
        if (Targets.Nearest<IClick>(over?.Object) == clicks)
            Targets.Tell<IClick>(clicks, c => c.OnClick(pointer));
    }

    /// <summary>
    /// Ends the drag while the pointer stays down. isDrag stays set, so a touch that has dragged
    /// does not begin a second drag.
    /// </summary>
    public void StopDrag() => StopDrag(new Pointer(Id, PointerPhase.Cancelled, Now, default, Now));

    private static void Tell<T>(List<T> targets, Action<T, Pointer> hook, Pointer pointer)
        where T : class
    {
        // An index loop tolerates a hook that changes the list, where a foreach would throw.
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            Guard.Run(p => hook(target, p), pointer, target);
        }
    }

    private bool IsSwitchedOff() => pressed.Exists(static p => p is Component { IsLive: false });

    private bool IsFar(Pointer pointer)
    {
        // Measures in the units of the pressed object's space, or in screen units without one.
        var space = Under?.Object.Space;
        var way =
            space == null
                ? pointer.Position - pointer.Start
                : space.FromScreen(pointer.Position) - space.FromScreen(pointer.Start);
        return way.Length() > Interface.DragThreshold;
    }

    private void BeginDrag(Pointer pointer)
    {
        // With no drag target the press goes on, and can still click however far the pointer
        // strays.
        if (Targets.Nearest<IDrag>(Under?.Object) is not { } target)
            return;
        isDrag = true;
        Release(pointer with { Phase = PointerPhase.Cancelled });
        Targets.Tell<IDrag>(target, dragged.Add);
        Tell(dragged, static (drag, p) => drag.OnDragBegin(p), pointer);
    }

    private void Release(Pointer pointer)
    {
        mayClick &= pointer.Phase == PointerPhase.Ended;
        var released = pressed.ToArray();
        // Emptied before the hooks run, so that a nested or later Release cannot send a second
        // OnUp.
        pressed.Clear();
        foreach (var press in released)
            Guard.Run(press.OnUp, pointer, press);
    }

    private void StopDrag(Pointer pointer)
    {
        var ended = dragged.ToArray();
        dragged.Clear();
        foreach (var drag in ended)
            Guard.Run(drag.OnDragEnd, pointer, drag);
    }
}
