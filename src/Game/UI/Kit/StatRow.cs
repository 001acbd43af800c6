using Engine;

namespace Game;

/// <summary>A value, and what it may become.</summary>
public sealed class StatRow : Component
{
    [Wired]
    private SceneObject? shade;

    [Wired("text")]
    private Label words = null!;

    [Wired("values/value")]
    private Label value = null!;

    [Wired("values/rise")]
    private SceneObject rise = null!;

    [Wired("values/next")]
    private Label next = null!;

    public Label Name => words;

    /// <summary>What it is now and, where that differs, what it will be.</summary>
    public void Show(string now, string then = "")
    {
        value.Text = now;
        next.Show(then == now ? "" : then);
        rise.SetActive(next.Object.ActiveSelf);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        shade?.SetActive(Object.Index % 2 == 0);
        Show(value.Text, next.Text);
    }
}
