using System.Numerics;
using Engine;

namespace Game;

/// <summary>A tap fires once on release; holding fires at an increasing rate. Sliding away cancels.</summary>
public sealed class HoldButton : HoldRepeat
{
    private const float FirstStepSeconds = 0.15f;
    private const float SlowStepSeconds = 0.5f;
    private const float FastStepSeconds = 0.1f;

    protected override float SecondStepSeconds => 0.8f;

    public override void OnUp(Pointer p)
    {
        var isTap = IsHeld && Fired == 0 && p.Phase == PointerPhase.Ended;
        base.OnUp(p);
        if (isTap)
            Fire();
    }

    public override void OnMove(Pointer p)
    {
        var space = Object.Space!;
        if (Vector2.Distance(space.FromScreen(p.Position), space.FromScreen(p.Start)) > Interface.DragThreshold)
            StopHold();
    }

    public override void OnExit(Pointer p) => StopHold();

    protected override float Delay(int fired) =>
        fired switch
        {
            0 => FirstStepSeconds,
            1 => SecondStepSeconds,
            2 or 3 => SlowStepSeconds,
            _ => FastStepSeconds,
        };
}

/// <summary>Fires on press and repeats after a delay, in game time.</summary>
public sealed class BaseHoldButton : HoldRepeat
{
    protected override Clock Clock => Clock.Game;
    protected override float SecondStepSeconds => 1;
}

/// <summary>
/// Fires on press and repeats after a short delay, until the pointer is released or leaves the button.
/// </summary>
public sealed class HoldRepeatButton : HoldRepeat
{
    public override void OnExit(Pointer p) => StopHold();
}
