/*
 * Fills the bubble with a line's portrait, name and words, and replays its short growth from 0.7
 * to full size for each line shown.
 */
using Engine;

namespace Game.Screens;

/// <summary>A short line with its speaker's portrait.</summary>
public sealed class TalkBubble : Component
{
    private const float GrowSeconds = 0.2f;

    [Wired]
    private Image face = null!;

    [Wired]
    private Label speaker = null!,
        text = null!;

    public void Show(Dialogue line)
    {
        face.Sprite = Sprites.Get(line.Portrait);
        speaker.Text = line.Name;
        text.Text = line.Words;
        Object.ScaleTo(1, GrowSeconds, new TweenOptions(Ease.OutBack), from: 0.7f);
    }
}
