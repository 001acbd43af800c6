/*
 * Ties a row's text colour to its toggle. OnWake subscribes Show to later changes, and OnEnable
 * calls it once for the present value.
 */
using Engine;

namespace Game;

/// <summary>A row with a switch. Its text is dimmed while the switch is off.</summary>
public sealed class SwitchRow : Component
{
    private static readonly Color Shade = Color.Parse("#141c2ab8");

    [Wired(".")]
    private Toggle toggle = null!;

    [Wired("text")]
    private Label label = null!;

    [Wired]
    private Panel face = null!;

    public Toggle Toggle => toggle;

    public override void OnWake()
    {
        base.OnWake();
        toggle.Changed.Add(Show, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Stripes the list: rows 0, 2, 4 get the shade and odd rows a faded one, by their index
        // when enabled.
        face.Color = Shade.Fade(Object.Index % 2 == 0 ? 1 : 0);
        Show(toggle.IsOn);
    }

    private void Show(bool isOn) => label.Color = isOn ? Palette.Cream : Palette.Quiet;
}
