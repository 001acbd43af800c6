/*
 * Shows a damage ranking that is counted elsewhere and passed in. Show fills the rows, while the
 * other methods change the look or tell listeners: Stop flips the public IsStopped, Begin raises
 * Reset, and Toggle raises Toggled. No amounts are kept here, so stopping or resetting the count
 * is up to those who read these.
 */
using Engine;

namespace Game.Battle;

/// <summary>Who dealt how much damage: three bars that open a list. The list can be folded, stopped and begun anew.</summary>
public sealed class MeterPanel : Component
{
    private const float Unfolded = 150,
        Folded = 48;

    [Wired]
    private SceneObject openObj = null!;

    [Wired]
    private Box frame = null!;

    [Wired]
    private Group rows = null!;

    [Wired]
    private Image pause = null!,
        fold = null!;

    [Wired]
    private Label time = null!,
        total = null!;

    [Wired]
    private MeterRow[] row = null!;

    [Wired]
    private Sprite stopSign = null!,
        playSign = null!;
    private bool isFolded;

    public bool IsOpen => openObj.Active;
    public bool IsStopped { get; private set; }
    public Signal Reset { get; } = new();
    public Signal<bool> Toggled { get; } = new();

    public void Toggle()
    {
        var opens = !openObj.ActiveSelf;
        openObj.SetActive(opens);
        Toggled.Raise(opens);
        if (opens)
            openObj.ScaleTo(1, 0.22f, new TweenOptions(Ease.OutBack), from: 0.85f);
    }

    public void Stop()
    {
        IsStopped = !IsStopped;
        // The sign shows what the next press will do.
        pause.Sprite = IsStopped ? playSign : stopSign;
    }

    public void Begin() => Reset.Raise();

    public void Fold()
    {
        isFolded = !isFolded;
        fold.Object.TurnTo(isFolded ? 180 : 0, 0.2f);
        // Only the height changes; the rows stay active and just turn transparent.
        frame.SizeTo(frame.Size with { Y = isFolded ? Folded : Unfolded }, 0.2f, new TweenOptions(Ease.OutCubic));
        rows.FadeTo(isFolded ? 0 : 1, 0.15f);
    }

    /// <summary>Shows the strongest ones, which come first.</summary>
    public void Show(float seconds, double sum, ReadOnlySpan<(string Term, Sprite? Icon, double Amount)> entries)
    {
        time.Clock(seconds);
        total.Short(sum);
        for (var i = 0; i < row.Length; i++)
        {
            row[i].Object.SetActive(i < entries.Length);
            // Rows without an entry are not filled, so an empty span never reaches entries[0].
            // That first entry must hold the largest amount, as the bars are measured against it.
            if (i < entries.Length)
                row[i].Show(entries[i].Term, entries[i].Icon, entries[i].Amount, sum, entries[0].Amount);
        }
    }
}
