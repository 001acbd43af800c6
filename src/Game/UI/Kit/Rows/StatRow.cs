using Engine;

namespace Game;

/// <summary>A row with a stat's current and next value.</summary>
public sealed class StatRow : Component
{
    [Wired]
    private SceneObject? shade;

    [Wired("text")]
    private Label nameLabel = null!;

    [Wired("values/value")]
    private Label value = null!;

    [Wired("values/rise")]
    private SceneObject rise = null!;

    [Wired("values/next")]
    private Label next = null!;

    public Label Name => nameLabel;

    /// <summary>Shows the current value, and the next one if it differs.</summary>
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
