using Engine;

namespace Game.Battle;

/// <summary>Whether skills are used by themselves: then it glows, and its arrows go round.</summary>
public sealed class AutoButton : Component
{
    private const float Turns = 50;

    [Wired]
    private Image glow = null!,
        arrows = null!;

    public bool IsOn { get; private set; } = true;

    public void Switch()
    {
        IsOn = !IsOn;
        arrows.Gray = !IsOn;
        glow.FadeTo(IsOn ? 1 : 0, 0.2f);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOn)
            arrows.Object.LocalAngle -= Turns * Time.RealDelta;
    }
}
