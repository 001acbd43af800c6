using Engine;

namespace Game.Screens;

/// <summary>A combo's factor, from white at 1 to orange at its highest.</summary>
public sealed class ComboFact : Component
{
    [Wired]
    private Label value = null!;
    private float shown = 1;

    /// <param name="format">For <see cref="Label.Number"/>, such as "x{0:2}".</param>
    public void Show(float combo, float highest, string format = "x{0}")
    {
        value.Number(format, combo);
        value.Color = Color.Lerp(
            Color.White,
            GameColors.Orange,
            highest > 1 ? Math.Clamp((combo - 1) / (highest - 1), 0, 1) : 0
        );
        if (combo > shown)
            value.Object.Pop(1.15f);
        shown = combo;
    }
}
