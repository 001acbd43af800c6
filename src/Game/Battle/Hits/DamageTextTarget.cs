using System.Numerics;
using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>The place over a unit's head where its floating numbers start.</summary>
public sealed class DamageTextTarget : Component
{
    /// <param name="at">Another place on the field to start from.</param>
    /// <param name="dot">The status effect whose icon stands before the number.</param>
    public void TakeDamage(
        double amount,
        DamageKind kind,
        Vector2? at = null,
        bool isSub = false,
        StatusEffectType dot = StatusEffectType.Null
    )
    {
        if (!SettingPopup.IsOnDamageText || Object.Space is not { } field)
            return;
        if (kind == DamageKind.Heal || CrowdLod.Instance.AllowDamageText())
            DamageTexts.Instance.Show(field.ToScreen(at ?? Object.Position), amount, kind, isSub, dot);
    }
}
