using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The combat record of a unit: the one place where it takes damage, is healed and dies.</summary>
public abstract class BaseEntity : Component
{
    /// <summary>Immune to displacement: flinch, airborne, knockback and pull.</summary>
    public bool superArmor { get; set; }

    /// <summary>Immune to stun, slow, bind and all displacement.</summary>
    public bool controlImmun { get; set; }

    /// <summary>Immune to every status effect but stat changes.</summary>
    public bool effectImmun { get; set; }

    /// <summary>Accepts no status effect and no damage.</summary>
    public bool Invincibility { get; set; }

    public bool IsDeath { get; protected set; }
    public abstract CharacterStats Stats { get; }

    public bool ResistsControl => controlImmun || effectImmun || Invincibility;
    public bool ResistsDisplacement => superArmor || ResistsControl;
    public float HealthShare => (float)Math.Clamp(Stats.hp / Stats.MaxHp, 0, 1);

    /// <summary>Where its floating numbers start.</summary>
    protected abstract Vector2 NumberPoint { get; }

    public abstract void TakeDamage(double amount, DamageKind kind, HitDetails details = default);

    public void ShowNumber(double amount, DamageKind kind, HitDetails details = default)
    {
        if (!SettingPopup.IsOnDamageText || StageManager.Instance.IsFading) // burns go on, but the field is dark
            return;
        if (kind == DamageKind.Heal || CrowdLod.Instance.AllowDamageText())
            DamageTexts.Instance.Show(this, Object.Space!.ToScreen(NumberPoint), amount, kind, details);
    }

    /// <summary>The dead stay dead: a shot or a repair may outlast them.</summary>
    public void Heal(double amount)
    {
        if (IsDeath)
            return;
        ShowNumber(amount, DamageKind.Heal);
        Stats.hp = Math.Min(Stats.hp + amount, Stats.MaxHp);
    }

    public void ResetDeath() => IsDeath = false;

    /// <summary>A negative hit, as from more than 100 % damage reduction, heals nobody.</summary>
    /// <returns>Whether no health is left.</returns>
    protected bool LoseHealth(double amount)
    {
        Stats.hp = Math.Max(0, Stats.hp - Math.Max(0, amount));
        return Stats.hp == 0;
    }
}
