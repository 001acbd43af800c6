using System.Numerics;

namespace Game.Battle;

/// <summary>Deals the hits of monsters and bosses on the castle.</summary>
public static class MonsterHits
{
    /// <param name="at">Where the blow lands.</param>
    /// <param name="fixedDamage">Replaces the formula, and so ignores the castle's defence.</param>
    public static void Attack(MonsterEntity attacker, Vector2 at, double? fixedDamage = null)
    {
        var castle = Battlefield.Instance.castle;
        var damage = fixedDamage is { } amount
            ? DamageManager.CalculateFixDamage(castle.Entity.Stats, amount)
            : DamageManager.CalculateDamage(attacker.Stats, castle.Entity.Stats, new Shot(AttackType.Normal));
        castle.View.Hit(at);
        FeverSystem.Instance.CountCastleHit(attacker.monster_Type);
        if (fixedDamage != 0)
            castle.Entity.TakeDamage(damage, DamageKind.Castle);
    }
}
