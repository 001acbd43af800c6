using Engine;

namespace Game.Battle;

/// <summary>A boss's guard: it walks up to its line, again when it is pushed back, and never attacks.</summary>
public sealed class Protector : Enemy
{
    private const float HurryFactor = 3;

    /// <summary>Its line, as a share of the view's width.</summary>
    [Wired]
    private float targetViewportX = 0.7f;

    /// <summary>In units a second.</summary>
    [Wired]
    private float walkSpeed = 1;

    public override void InitStatus()
    {
        base.InitStatus();
        Stats.GetStat(StatString.MoveSpeed).Value = walkSpeed;
    }

    protected override void MoveAttack()
    {
        if (IsBeyondView(targetViewportX))
            WalkIn(Stats.Final(StatString.MoveSpeed), HurryFactor);
        else
            StandIdle();
    }
}
