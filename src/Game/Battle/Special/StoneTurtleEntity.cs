using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Hits chip enchant stones off the mine's monster. They are only pictures.</summary>
public sealed class StoneTurtleEntity : MonsterEntity
{
    private const int Stones = 5;

    /// <summary>A grown team hits twenty times a second.</summary>
    private const float ChipSeconds = 0.25f;

    private double nextChip;

    public override void TakeDamage(double amount, DamageKind kind, HitDetails details = default)
    {
        base.TakeDamage(amount, kind, details);
        if (details.IsTick || Time.Now < nextChip)
            return;
        nextChip = Time.Now + ChipSeconds;
        var from = Object.Position + Vector2.UnitY;
        UIVfxManager.Instance.Play(MoneyVisualType.EnchantStone, Stones, Object.Space!, from, playSound: false);
    }
}
