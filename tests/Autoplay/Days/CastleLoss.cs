using Engine;
using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>
/// Adds up the health that the castle loses, also what has been healed since: a companion may raise a fallen castle in
/// the middle of a fight.
/// </summary>
internal sealed class CastleLoss : Component
{
    private double health;

    /// <summary>In percent of the full health.</summary>
    public double Percent { get; private set; }

    private static PlayerStats Castle => Battlefield.Instance.castle.Entity.Stats;

    /// <summary>Begins to count anew, in the battle that is shown.</summary>
    public static CastleLoss Follow()
    {
        var loss = Battlefield.Instance.castle.Object.GetOrAdd<CastleLoss>();
        (loss.health, loss.Percent) = (Castle.hp, 0);
        return loss;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Read();
    }

    public void Read()
    {
        Percent += 100 * Math.Max(0, health - Castle.hp) / Castle.MaxHp;
        health = Castle.hp;
    }
}
