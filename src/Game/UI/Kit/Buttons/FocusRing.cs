/*
 * Compares the focused control with the last one in each late phase, and on a change destroys the
 * ring and creates another from its template under the newly focused object.
 */
using Engine;

namespace Game;

/// <summary>Draws a ring around the control with keyboard focus.</summary>
public sealed class FocusRing
{
    private Component? around;
    private SceneObject? ring;

    public FocusRing() => App.Current.On(Phase.Late, Follow);

    private void Follow()
    {
        var focused = Interface.Focused;
        if (focused == around && (focused == null || ring.IsAlive()))
            return;
        if (ring.IsAlive())
            ring.Destroy();
        around = focused;
        ring = focused == null ? null : Templates.Find(nameof(FocusRing))?.Create(focused.Object);
    }
}
