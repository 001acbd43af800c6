using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Drops out of the sky, so that the whole field shakes, and roars before it fights.</summary>
public sealed class Boss : Monster
{
    private const float High = 7, Falls = 0.45f;

    private float height;

    protected override float Reach => 8.6f;

    public void Drop()
    {
        height = High;
        figure.Play("jump_attack1_1", loop: false);
    }

    public override void OnUpdate()
    {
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
        Stand();
        Act("entrance");
        Stage.Land(this);
    }

    protected override void Stand()
    {
        base.Stand();
        figure.Shift = new Vector2(0, MathF.Max(0, height));
    }

    // Nothing holds it up.
    protected override void Stagger() { }
}
