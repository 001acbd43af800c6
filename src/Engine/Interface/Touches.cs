/*
 * Routes pointer, wheel, key and frame input to the interface. OnPointer opens a Touch at each
 * press, feeds it while it moves and removes it at its end. OnFrame then reads the positions kept
 * in the open touches to zoom with two fingers, and updates the hover.
 */
using System.Numerics;

namespace Engine;

/// <summary>Brings pointers to the interface beneath them.</summary>
internal sealed class Touches : ITouch
{
    private readonly List<Touch> down = [];
    private readonly List<Visual> hits = [];
    private readonly Keyboard keyboard = App.Current.Shared<Keyboard>();
    private SceneObject? hovered;

    public void OnPointer(Pointer pointer)
    {
        var touch = down.Find(t => t.Id == pointer.Id);
        if (pointer.Phase == PointerPhase.Began)
        {
            // Cleared before the Touch is built, because its constructor runs OnDown, and a focus
            // set there must survive.
            keyboard.Focused = null;
            down.Add(new Touch(pointer, Top(pointer.Position)));
        }
        else if (pointer.Phase == PointerPhase.Moved)
            touch?.Move(pointer, Top(pointer.Position));
        else if (touch != null && down.Remove(touch))
            touch.End(pointer, Top(pointer.Position));
    }

    /// <summary>
    /// Climbs from the topmost visual to the first object with a live Scroll or zoom component,
    /// which alone takes the wheel. Two clicks zoom by 1.15 * 1.15 = 1.3225, and negative clicks
    /// shrink.
    /// </summary>
    public void OnWheel(Vector2 at, float clicks)
    {
        for (var thing = Top(at)?.Object; thing != null; thing = thing.Parent)
        {
            foreach (var component in thing.Components)
            {
                if (!component.IsLive)
                    continue;
                if (component is Scroll scroll)
                    scroll.Roll(clicks);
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
        // With a pointer down or no mouse, the current object is passed back in, which leaves the
        // hover as it is.
        Hover(mouse is { } at && down.Count == 0 ? Targets.Nearest<IHover>(Top(at)?.Object) : hovered);
    }

    public bool IsOverInterface(int pointer) => down.Find(t => t.Id == pointer)?.Under != null;

    public bool OnKey(Key key) => keyboard.OnKey(key);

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
        hovered = over;
        if (left.IsAlive())
            Targets.Tell<IHover>(left, static h => h.OnHover(false));
        if (over.IsAlive())
            Targets.Tell<IHover>(over, static h => h.OnHover(true));
    }

    // The first two fingers on the same thing that can zoom.
    private void Zoom()
    {
        for (var i = 1; i < down.Count; i++)
        {
            // The oldest touch is always one of the pair.
            var (a, b) = (down[0], down[i]);
            if (a.Zooms == null || a.Zooms != b.Zooms)
                continue;
            // Zooming replaces dragging, so both drags end first. This does nothing when none is
            // running.
            a.StopDrag();
            b.StopDrag();
            // Fingers that go from 100 to 150 apart give a factor of 1.5. A former distance of 0
            // gives 1, which avoids dividing by zero.
            var (was, now) = (Vector2.Distance(a.Before, b.Before), Vector2.Distance(a.Now, b.Now));
            var (from, to) = ((a.Before + b.Before) / 2, (a.Now + b.Now) / 2);
            if (from == to && was == now)
                return;
            Targets.Tell<IZoom>(a.Zooms, z => z.OnZoom(from, to, was > 0 ? now / was : 1));
            return;
        }
    }
}
