using Engine;

namespace Game.Screens;

/// <summary>A summon level with the gauge that leads to the next one.</summary>
public sealed class SummonLevelBar : Component
{
    [Wired]
    private Label level = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired("gauge/text")]
    private Label count = null!;

    public void Show(SummonTrack track)
    {
        var (have, need) = track.Progress;
        level.Text = LevelText.Of(track.ShownLevel);
        gauge.Value = (float)have / need;
        count.Number("{0:,}/{1:,}", have, need);
    }
}
