/*
 * Dresses up the running scene so that one picture shows controls in several states at once. It
 * finds the active rows named "states" and treats their children by position: the first stays as
 * it is, and the next four become hovered, pressed, focused and unavailable.
 */
using Engine;

namespace Gallery;

/// <summary>Puts rows of five alike controls into their states, as no single pointer could.</summary>
internal static class ControlStates
{
    public static void Show()
    {
        var rows = new List<Row>();
        Scenes.FindAll(rows, activeOnly: true);
        foreach (var row in rows.Where(r => r.Object.Name == "states"))
        {
            // Relies on at least five children, each holding a button or toggle.
            var controls = row.Object.Children;
            Tell<IHover>(controls[1], h => h.OnHover(true));
            Tell<IPress>(controls[2], p => p.OnDown(default));
            Templates.Find("FocusRing")!.Create(Control(controls[3]));
            Turn(Control(controls[4]));
        }

        var gauges = new List<Game.CopyGauge>();
        Scenes.FindAll(gauges);
        gauges.ForEach(static gauge => gauge.Show(have: 2, need: 5));
    }

    private static void Tell<T>(SceneObject at, Action<T> tell)
        where T : class
    {
        // Works on a copy of the list, so a handler may add or remove components meanwhile.
        foreach (var component in Control(at).Components.OfType<T>().ToList())
            tell(component);
    }

    private static SceneObject Control(SceneObject at) =>
        (at.InChildren<Button>()?.Object ?? at.InChildren<Toggle>()?.Object)!;

    private static void Turn(SceneObject off)
    {
        // The order matters: a tab or cell that also has a Button is locked, not merely made
        // uninteractable.
        if (off.Get<Game.UITab>() is { } tab)
            tab.SetLock(true);
        else if (off.Get<Game.ItemCell>() is { } cell)
            cell.IsLocked = true;
        else if (off.Get<Button>() is { } button)
            button.Interactable = false;
        else if (off.Get<Game.SwitchToggle>() is { } toggle)
            toggle.Interactable = false;
    }
}
