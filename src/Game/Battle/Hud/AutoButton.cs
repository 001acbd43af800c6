using Engine;

namespace Game.Battle;

/// <summary>Whether skills are used by themselves: then it glows, and its arrows go round.</summary>
public sealed class AutoButton : Component
{
    private const float DegreesPerSecond = 50;

    [Wired]
    private Image glow = null!,
        arrows = null!;

    [Wired(".")]
    private Button button = null!;

    public Signal Clicked => button.Clicked;

    public bool IsOn
    {
        get => !arrows.Gray;
        set
        {
            arrows.Gray = !value;
            glow.Object.SetActive(value);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOn)
            arrows.Object.LocalAngle = (arrows.Object.LocalAngle - DegreesPerSecond * Time.RealDelta) % 360;
    }
}
