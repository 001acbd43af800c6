/*
 * Carries one pointer through press, drag and click. The constructor collects the press handlers
 * and sends OnDown; Move may turn the press into a drag, which cancels the press first; End
 * releases what is left and decides on the click. The handlers are kept in lists, so those that
 * got the beginning also get the end, wherever the pointer is by then.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tracks one pointer from press to release.</summary>
internal sealed class PointerTracker
{
    private readonly List<IPress> pressed = [];
    private readonly List<IDrag> dragged = [];
    private readonly SceneObject? clickTarget;
    private bool outside;
    private bool isDrag;
    /// <summary>
    /// Only ever goes from true to false: one cancelled release rules out the click for good.
    /// </summary>
    private bool mayClick = true;

    public PointerTracker(Pointer pointer, Visual? under)
    {
        Id = pointer.Id;
        Under = under;
        Before = Now = pointer.Position;
        clickTarget = EventTargets.Nearest<IClick>(under?.Object);
        ZoomTarget = EventTargets.Nearest<IZoom>(under?.Object);
        under?.Object.InParents<Scroll>()?.StopGliding(); // or the list carries the control away before the click
        if (EventTargets.Nearest<IPress>(under?.Object) is { } target)
            EventTargets.Send<IPress>(target, pressed.Add);
        foreach (var press in pressed.ToArray())
            Guard.Run(press.OnDown, pointer, press);
    }

    public int Id { get; }

    /// <summary>The visual that was pressed.</summary>
    public Visual? Under { get; }
    public SceneObject? ZoomTarget { get; }
    public Vector2 Before { get; private set; }
    public Vector2 Now { get; private set; }

    public void Move(Pointer pointer, Visual? over)
    {
        Before = pointer.Position - pointer.Delta;
        Now = pointer.Position;
        if (Under == null)
            return;
        // A drag that begins here empties the press list, so the same call sends OnDrag but no
        // OnMove.
        if (!isDrag && IsBeyondDragThreshold(pointer))
            BeginDrag(pointer);
        if (IsTargetDisabled())
            Release(pointer with { Phase = PointerPhase.Cancelled });
        // Compares visuals, not objects. OnExit is sent once per leaving, and again if the pointer
        // returns and leaves anew.
        var left = over != Under;
        if (left && !outside)
            Send(pressed, static (press, p) => press.OnExit(p), pointer);
        outside = left;
        Send(pressed, static (press, p) => press.OnMove(p), pointer);
        Send(dragged, static (drag, p) => drag.OnDrag(p), pointer);
    }

    public void End(Pointer pointer, Visual? over)
    {
        // Must come before Release, which empties the list that IsTargetDisabled looks at.
        mayClick &= pointer.Phase == PointerPhase.Ended && !IsTargetDisabled();
        Release(pointer);
        StopDrag(pointer);
        // The handlers just called may have destroyed or deactivated the target.
        if (!mayClick || clickTarget is not { IsDestroyed: false, Active: true })
            return;
        if (EventTargets.Nearest<IClick>(over?.Object) == clickTarget)
            EventTargets.Send<IClick>(clickTarget, c => c.OnClick(pointer));
    }

    /// <summary>
    /// Leaves isDrag set, so a finger whose drag a pinch ended does not begin another until
    /// ResumeDrag.
    /// </summary>
    public void StopDrag() => StopDrag(new Pointer(Id, PointerPhase.Cancelled, Now, default, Now));

    /// <summary>Lets the finger that stays after a pinch drag again.</summary>
    public void ResumeDrag() => isDrag = dragged.Count > 0;

    private static void Send<T>(List<T> targets, Action<T, Pointer> hook, Pointer pointer)
        where T : class
    {
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            Guard.Run(p => hook(target, p), pointer, target);
        }
    }

    private bool IsTargetDisabled() => pressed.Exists(static p => p is Component { IsLive: false });

    /// <summary>
    /// Measured in the object's own space if it has one, otherwise in screen units.
    /// </summary>
    private bool IsBeyondDragThreshold(Pointer pointer)
    {
        var space = Under?.Object.Space;
        var offset =
            space == null
                ? pointer.Position - pointer.Start
                : space.FromScreen(pointer.Position) - space.FromScreen(pointer.Start);
        return offset.Length() > Interface.DragThreshold;
    }

    private void BeginDrag(Pointer pointer)
    {
        // Without a drag target isDrag stays false, so the press goes on and can still become a
        // click.
        if (EventTargets.Nearest<IDrag>(Under?.Object) is not { } target)
            return;
        isDrag = true;
        Release(pointer with { Phase = PointerPhase.Cancelled });
        EventTargets.Send<IDrag>(target, dragged.Add);
        Send(dragged, static (drag, p) => drag.OnDragBegin(p), pointer);
    }

    private void Release(Pointer pointer)
    {
        mayClick &= pointer.Phase == PointerPhase.Ended;
        var released = pressed.ToArray();
        // Cleared before the calls, so that a nested release cannot send OnUp twice.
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
