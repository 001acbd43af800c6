using Engine;

namespace Game;

/// <summary>A value that the next step of growth may raise.</summary>
public sealed class GrowthStat : Component
{
    [Wired("text")] private Label words = null!;
    [Wired("values/value")] private Label value = null!;
    [Wired("values/arrow")] private SceneObject arrow = null!;
    [Wired("values/next")] private Label next = null!;

    public Label Name => words;

    /// <summary>What it is now and, where that differs, what it will be.</summary>
    public void Show(string now, string then = "")
    {
        value.Text = now;
        next.Show(then == now ? "" : then);
        arrow.SetActive(next.Object.ActiveSelf);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(value.Text, next.Text);
    }
}
