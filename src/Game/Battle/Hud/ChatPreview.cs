/*
 * Keeps one chat line and a switch that narrows the box. Say replaces the text even while the line
 * is off, so switching on brings back the latest one. Switch turns the line on or off at once and
 * slides only the width.
 */
using Engine;

namespace Game.Battle;

/// <summary>The last line of the chat. Switched off, only the switch remains.</summary>
public sealed class ChatPreview : Component
{
    private const float On = 428;
    private const float Off = 130;
    private const float Slides = 0.25f;

    [Wired(".")]
    private Box box = null!;

    [Wired]
    private Label line = null!;

    [Wired("switch")]
    private Image knob = null!;

    [Wired]
    private Sprite switchOn = null!,
        switchOff = null!;
    private Tween slide;

    public bool IsOn { get; private set; } = true;

    /// <summary>Shows a player's words as they were written.</summary>
    public void Say(string who, string what)
    {
        // Both go through Plain because the line carries a colour tag of its own.
        line.Text = $"<color=#f6d487>{Label.Plain(who)}</color>  {Label.Plain(what)}";
        line.FadeTo(1, 0.3f, from: 0);
    }

    public void Switch()
    {
        IsOn = !IsOn;
        knob.Sprite = IsOn ? switchOn : switchOff;
        line.Object.SetActive(IsOn);
        slide.Cancel();
        slide = box.SizeTo(box.Size with { X = IsOn ? On : Off }, Slides, new TweenOptions(Ease.OutCubic));
    }
}
