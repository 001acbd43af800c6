/*
 * Turns raw pointer, wheel and frame events into calls on interface components. A press creates a
 * PointerTracker, which then receives the moves and the release of the same pointer id. The list
 * of trackers is the shared state that pinching, hovering and IsOverInterface read. OnFrame
 * compares positions that the trackers stored during OnPointer, while keys go straight to the
 * shared keyboard router.
 */
using System.Numerics;

namespace Engine;

/// <summary>Routes pointers to the interface objects under them.</summary>
internal sealed class PointerRouter : IPointerRouter
{
    /// <summary>
    /// Held pointers in the order of their presses, so index 0 is the oldest one still down.
    /// </summary>
    private readonly List<PointerTracker> down = [];
    private readonly List<Visual> hits = [];
    private readonly KeyboardRouter keyboard = App.Current.Shared<KeyboardRouter>();
    private SceneObject? hovered;

    public void OnPointer(Pointer pointer)
    {
        var touch = down.Find(t => t.Id == pointer.Id);
        if (pointer.Phase == PointerPhase.Began)
        {
            var under = Top(pointer.Position);
            keyboard.Focused = null;
            // Typing ends before the press, so that a button finds the whole text.
            if (Interface.Selected is { } field && EventTargets.Nearest<IPress>(under?.Object) != field.Object)
                field.Deactivate();
            down.Add(new PointerTracker(pointer, under));
        }
        else if (pointer.Phase == PointerPhase.Moved)
            touch?.Move(pointer, Top(pointer.Position));
        else if (touch != null && down.Remove(touch))
        {
            // The tracker has left the list by now, so handlers called from End already get false
            // from IsOverInterface for this pointer.
            touch.End(pointer, Top(pointer.Position));
            if (down is [var staying])
                staying.ResumeDrag();
        }
    }

    public void OnWheel(Vector2 at, float clicks)
    {
        // Climbs from the topmost visual and stops at the first live component that scrolls or
        // zooms, so an inner list keeps the wheel from an outer one.
        for (var target = Top(at)?.Object; target != null; target = target.Parent)
        {
            foreach (var component in target.Components)
            {
                if (!component.IsLive)
                    continue;
                if (component is Scroll scroll)
                    scroll.OnWheel(clicks);
                else if (component is IZoom zoom)
                    zoom.OnZoom(at, at, MathF.Pow(1.15f, clicks));
                else
                    continue;
                return;
            }
        }
    }

    public void OnFrame(Vector2? mouse)
    {
        Zoom();
        // While a pointer is down, or without a mouse position, the current object is passed back
        // in and nothing changes.
        Hover(mouse is { } at && down.Count == 0 ? EventTargets.Nearest<IHover>(Top(at)?.Object) : hovered);
    }

    public bool IsOverInterface(int pointer) => down.Find(t => t.Id == pointer)?.Under != null;

    public bool OnKey(Key key) => keyboard.OnKey(key);

    public SceneObject? ControlAt(Vector2 position) => EventTargets.Nearest<IClick>(Top(position)?.Object);

    public SceneObject? ControlFor(Key key) => keyboard.ControlFor(key);

    private Visual? Top(Vector2 screen)
    {
        hits.Clear();
        Interface.HitAll(screen, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    private void Hover(SceneObject? over)
    {
        if (hovered == over)
            return;
        var left = hovered;
        // Stored before the hooks run, so a nested call sees the new state.
        hovered = over;
        if (left.IsAlive())
            EventTargets.Send<IHover>(left, static h => h.OnHover(false));
        if (over.IsAlive())
            EventTargets.Send<IHover>(over, static h => h.OnHover(true));
    }

    // A pinch is the first finger and another one on the same zoomable object.
    private void Zoom()
    {
        for (var i = 1; i < down.Count; i++)
        {
            var a = down[0];
            var b = down[i];
            if (a.ZoomTarget == null || a.ZoomTarget != b.ZoomTarget)
                continue;
            a.StopDrag();
            b.StopDrag();
            var was = Vector2.Distance(a.Before, b.Before);
            var now = Vector2.Distance(a.Now, b.Now);
            var from = (a.Before + b.Before) / 2;
            var to = (a.Now + b.Now) / 2;
            if (from == to && was == now)
                return;
            // Fingers going from 100 to 150 apart give 1.5; a previous distance of zero gives 1
            // instead of a division by zero.
            EventTargets.Send<IZoom>(a.ZoomTarget, z => z.OnZoom(from, to, was > 0 ? now / was : 1));
            return;
        }
    }
}
