using System.Numerics;
using Engine;

namespace Game;

/// <summary>How much there is of a currency. It counts up to a new amount, and its icon jumps for what arrives.</summary>
public sealed class Purse : Component
{
    private const float Speed = 6,
        Jumps = 0.25f;

    [Wired]
    private Image icon = null!;

    [Wired("amount")]
    private Label label = null!;

    /// <summary>Written out in thousands instead of the short form.</summary>
    [Wired]
    private bool full;
    private double shown,
        amount;
    private float jump;

    public SceneObject Icon => icon.Object;

    public void Show(double value, bool atOnce = false)
    {
        amount = value;
        if (atOnce)
            shown = value;
        Write();
    }

    public void Jump() => jump = 1;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (jump > 0)
        {
            jump = MathF.Max(0, jump - Time.RealDelta / Jumps);
            icon.Object.LocalScale = new Vector2(1 + 0.25f * MathF.Sin(jump * MathF.PI));
        }
        if (shown == amount)
            return;
        shown += (amount - shown) * Math.Min(1, Speed * Time.RealDelta);
        if (Math.Abs(amount - shown) <= Math.Abs(amount) * 1e-5 + 0.5)
            shown = amount;
        Write();
    }

    private void Write()
    {
        if (full)
            label.Number("{0:,}", Math.Round(shown));
        else
            label.Short(shown);
    }
}
