namespace Engine;

/// <summary>
/// Plays a sequence of sprites on its object's sprite view or image, restarting each time it is enabled.
/// </summary>
public sealed class FrameAnimation : Component
{
    private double start;
    private int shown = -1;

    public Sprite[] Frames { get; set; } = [];
    public float FramesPerSecond { get; set; } = 12;

    /// <summary>Whether it loops; if not, it holds the last frame.</summary>
    public bool Loop { get; set; } = true;

    private double Now => Time.SteppedTotal(Object.Space?.Clock ?? Clock.Game);

    public override void OnEnable()
    {
        base.OnEnable();
        start = Now;
        shown = -1;
        Show();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Show();
    }

    private void Show()
    {
        if (Frames.Length == 0)
            return;
        var number = (int)Math.Min((Now - start) * FramesPerSecond, int.MaxValue);
        number = Loop ? number % Frames.Length : Math.Min(number, Frames.Length - 1);
        if (number == shown)
            return;
        shown = number;
        if (Object.Get<IShowsSprite>() is { } view)
            view.Sprite = Frames[number];
    }
}

/// <summary>A visual with one sprite.</summary>
public interface IShowsSprite
{
    Sprite? Sprite { get; set; }
}
