/*
 * Marks the caret with a thin panel and the selection with one tinted panel per line, all children
 * of the label. Each Show call restarts the blink and reuses the panels, which Hide only
 * deactivates.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws the blinking caret and the selection of a text field.</summary>
internal sealed class Caret(Label label)
{
    private readonly List<Panel> marks = [];
    private readonly Panel line = Make(label, new Color(1, 0.9f, 0.6f));
    private Tween blinking;

    public void Show(List<Vector2> stops, int from, int to, int at)
    {
        var height = label.FontSize * 1.2f;
        Place(line, stops[at] - new Vector2(1, height / 2), new Vector2(2, height));
        // The cancelled blink may have left the alpha at 0.
        line.Color = line.Color with { A = 1 };
        blinking.Cancel();
        blinking = Tween.Value(
            line.Object,
            1,
            0,
            1,
            a => line.Color = line.Color with { A = a > 0.5f ? 1 : 0 },
            new TweenOptions(Ease.Linear, Repeats: -1)
        );
        // A shorter selection needs fewer panels, so only those placed below become active again.
        foreach (var mark in marks)
            mark.Object.SetActive(false);
        for (var (i, used) = (from, 0); i < to; used++)
        {
            var end = i;
            while (end < to && stops[end].Y == stops[i].Y)
                end++;
            // A selection from 2 to 5 on one line spans stops 2 to 5. If stop 4 starts a new line,
            // the first mark ends at stop 3.
            var last = end < stops.Count && stops[end].Y == stops[i].Y ? end : end - 1;
            if (used == marks.Count)
                marks.Add(Make(label, new Color(0.45f, 0.7f, 0.9f, 0.35f)));
            Place(marks[used], stops[i] - new Vector2(0, height / 2), new Vector2(stops[last].X - stops[i].X, height));
            i = end;
        }
    }

    public void Hide()
    {
        blinking.Cancel();
        line.Object.SetActive(false);
        foreach (var mark in marks)
            mark.Object.SetActive(false);
    }

    private static Panel Make(Label label, Color color)
    {
        var made = new SceneObject("mark", label.Object).Add<Panel>();
        made.Color = color;
        made.TakesTouch = false;
        // Makes LocalPosition the lower left corner, as Show's half-height offsets expect.
        made.Box.Pivot = Vector2.Zero;
        return made;
    }

    private static void Place(Panel panel, Vector2 at, Vector2 size)
    {
        panel.Object.SetActive(true);
        panel.Box.Size = size;
        panel.Object.LocalPosition = at;
    }
}
