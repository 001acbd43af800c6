using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Drops out of the sky, so that the whole field shakes, and roars before it fights.</summary>
public sealed class Boss : Monster
{
    private const float High = 7,
        Falls = 0.45f;

    private float height;
    private bool withdraws;

    protected override float Reach => 8.6f;

    public void Drop()
    {
        (height, withdraws, figure.Mirrored) = (High, false, false);
        Retire();
        figure.Play("jump_attack1_1", loop: false);
    }

    /// <summary>Turns round and walks off.</summary>
    public void Withdraw()
    {
        (height, withdraws, figure.Mirrored) = (0, true, true);
        Retire();
    }

    public override void OnUpdate()
    {
        if (withdraws)
        {
            Go(2.4f);
            if (X > 15)
                Stage.Leave(this);
            return;
        }
        if (height <= 0)
        {
            base.OnUpdate();
            return;
        }
        height -= MathF.Max(0.4f, High - height) * 2 / Falls * Time.Delta;
        if (height > 0)
        {
            Stand();
            return;
        }
        height = 0;
        Rise();
        Stand();
        Act("entrance");
        Stage.Land(this);
    }

    protected override void Stand()
    {
        base.Stand();
        figure.Shift = new Vector2(0, MathF.Max(0, height));
    }

    protected override float Flashes => 0.35f;
    protected override float Lies => 1.5f;

    // Nothing holds it up, and its health is shown elsewhere.
    protected override void Smart() { }
}
