using Engine;

namespace Game.Screens;

/// <summary>The box of a talk, with its speaker behind it.</summary>
public sealed class TalkBox : Component
{
    private const float FadeSeconds = 0.2f;

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private Label words = null!,
        text = null!;

    [Wired]
    private SceneObject next = null!;

    /// <param name="asks">Whether only an answer goes on, not a click on the box.</param>
    public void Show(Dialogue line, bool asks = false)
    {
        next.SetActive(!asks);
        words.Text = line.Name;
        text.Text = line.Words;
        text.FadeTo(1, FadeSeconds, from: 0);
        var data = Skeletons.Get(line.Figure);
        if (figure.Data != data)
        {
            figure.Data = data;
            figure.FadeTo(1, FadeSeconds, from: 0);
        }
        figure.Loop(line.Speaker == Speaker.Ella ? $"{line.Face}" : "idle");
    }
}
