using System.Numerics;
using Engine;

namespace Game;

/// <summary>A tap fires once on release; holding fires at an increasing rate. Sliding away cancels.</summary>
public sealed class HoldButton : HoldRepeat
{
    [Wired]
    private float firstFireDelay = 0.15f;

    [Wired]
    private float startDelay = 0.8f;

    [Wired]
    private float repeatRate = 0.5f;

    [Wired]
    private float repeatRapidRate = 0.1f;

    public void SetHoldAction(Action? action) => Action = action;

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
            0 => firstFireDelay,
            1 => startDelay,
            2 or 3 => repeatRate,
            _ => repeatRapidRate,
        };
}

/// <summary>Fires on press and repeats after a delay, in game time.</summary>
public sealed class BaseHoldButton : HoldRepeat
{
    [Wired]
    private float startDelay = 1;

    [Wired]
    private float repeatRate = 0.1f;

    protected override Clock Clock => Clock.Game;

    protected override float Delay(int fired) =>
        fired == 0 ? 0
        : fired == 1 ? startDelay
        : repeatRate;
}

/// <summary>
/// Fires on press and repeats after a short delay, until the pointer is released or leaves the button.
/// </summary>
public sealed class HoldRepeatButton : HoldRepeat
{
    [Wired]
    private float startDelay = 0.4f;

    [Wired]
    private float repeatRate = 0.1f;

    public void SetAction(Action? action) => Action = action;

    public override void OnExit(Pointer p) => StopHold();

    protected override float Delay(int fired) =>
        fired == 0 ? 0
        : fired == 1 ? startDelay
        : repeatRate;
}
