using Engine;

namespace Game.Screens;

/// <summary>The time that is left. In the last seconds it turns red and beats.</summary>
public sealed class GameClock : Component
{
    private const int UrgentSeconds = 5;

    [Wired]
    private Slider bar = null!;

    [Wired]
    private Image fill = null!;

    [Wired]
    private Label text = null!;
    private int shown = -1;

    public bool ShowsMinutes { get; set; }

    /// <summary>Null hides it.</summary>
    public void Show(TimedGame? game)
    {
        Object.SetActive(game != null);
        if (game == null)
            return;
        bar.Value = 1 - game.Progress;
        var seconds = (int)MathF.Ceiling(game.SecondsLeft);
        if (seconds == shown)
            return;
        shown = seconds;
        if (ShowsMinutes)
            text.Number("{0}:{1:00}", seconds / 60, seconds % 60);
        else
            text.Number("{0}", seconds);
        fill.Sprite = Sprites.Get(seconds <= UrgentSeconds ? "fill_hp" : "fill_mana");
        if (seconds <= UrgentSeconds)
            text.Object.Pop(1.8f);
    }
}
