using Engine;

namespace Game;

/// <summary>What a toast is about decides what ends it before its time.</summary>
public enum ToastTopic
{
    /// <summary>It ends with the fight, and stays over windows.</summary>
    Any,

    /// <summary>It ends with the fight, and when the player leaves that for a window.</summary>
    Fight,

    /// <summary>It ends when a window opens.</summary>
    Gains,
}

/// <summary>One toast of the column.</summary>
public sealed class BaseSimpleToast : Component
{
    private const float FadeInSeconds = 0.2f;
    private const float FadeOutSeconds = 0.3f;
    private const float DriftHeight = 20;

    [Wired(".")]
    private Group canvasGroup = null!;

    [Wired(".")]
    private Box box = null!;

    [Wired]
    private Label countText = null!;
    private Running life;
    private Tween move;
    private int slotIndex;

    /// <summary>Whether it is fading out, and so no longer moves with the column.</summary>
    public bool IsDying { get; private set; }

    public ToastTopic Topic { get; private set; }
    public string Text => countText.Text;
    public float Width => box.Rect.Width;

    public void Show(string text, float seconds, ToastTopic topic)
    {
        Topic = topic;
        life.Stop();
        countText.Text = text;
        IsDying = false;
        slotIndex = 0;
        move.Cancel();
        box.Place = default;
        Object.Index = int.MaxValue;
        Object.SetActive(true);
        life = Run(ct => Animate(seconds, ct));
    }

    public void Hide()
    {
        life.Stop();
        Object.SetActive(false);
    }

    /// <summary>Moves up one slot to make room for a new toast. It never moves down when toasts below it end.</summary>
    public void StepUp(float spacing, float seconds) => MoveTo(spacing * ++slotIndex, seconds);

    private void MoveTo(float height, float seconds)
    {
        move.Cancel();
        move = box.SlideTo(new(0, height), seconds);
    }

    private async Task Animate(float seconds, CancellationToken ct)
    {
        await canvasGroup.FadeTo(1, FadeInSeconds, default, 0).Finished(ct);
        await Frames.Delay(Clock.Real, seconds, ct);
        IsDying = true;
        MoveTo(box.Place.Y + DriftHeight, FadeOutSeconds);
        await canvasGroup.FadeTo(0, FadeOutSeconds, default, 1).Finished(ct);
        Object.SetActive(false);
    }
}
