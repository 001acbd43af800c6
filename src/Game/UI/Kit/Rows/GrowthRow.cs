using Engine;

namespace Game;

/// <summary>The row of an upgrade. Each step flashes its picture.</summary>
public sealed class GrowthRow : Component
{
    private const float LightSeconds = 0.5f;
    private const float LightAlpha = 0.6f;

    [Wired]
    private Image light = null!;
    private Tween shining;

    [Wired]
    public ItemCell Cell { get; private set; } = null!;

    [Wired("level")]
    public Label LevelWords { get; private set; } = null!;

    [Wired("text")]
    public Label Name { get; private set; } = null!;

    /// <summary>The button that buys steps, below their price.</summary>
    [Wired("act")]
    public HoldButton Step { get; private set; } = null!;

    public override void OnWake()
    {
        base.OnWake();
        Step.Stepped.Add(Shine, this);
    }

    private void Shine()
    {
        shining.Cancel();
        light.Object.SetActive(true);
        shining = light.FadeTo(0, LightSeconds, new TweenOptions(Ease.InQuad), LightAlpha);
    }
}
