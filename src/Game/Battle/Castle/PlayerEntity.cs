using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The combat record of the castle and its archer.</summary>
public sealed class PlayerEntity : BaseEntity
{
    private const float ReviveProtectionSeconds = 3;

    private double protectionEnd;
    private Zirer? protector;

    public override PlayerStats Stats => StatManager.Instance.Stats;

    /// <summary>Asked in order when no health is left; one that returns true has healed the castle.</summary>
    public List<Func<PlayerEntity, bool>> Rescuers { get; } = [];

    protected override Vector2 NumberPoint => Battlefield.Instance.castle.AimPoint + new Vector2(-0.5f, 0.5f);

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Ready, Restore, this);
    }

    public override void TakeDamage(double amount, DamageKind kind, HitDetails details = default)
    {
        // Nothing that still flies in a transition may cost the castle its health or a rescue.
        if (Invincibility || IsDeath || Time.Now < protectionEnd || StageManager.Instance.IsFading)
            return;
        var isEmpty = LoseHealth(amount);
        ShowNumber(amount, kind, details);
        if (isEmpty && !IsRescued())
        {
            IsDeath = true;
            StageManager.Instance.FailAndRestart();
        }
    }

    /// <summary>Ignores all hits for a moment, or until the companion that has saved the castle leaves.</summary>
    public void ProtectAfterRevive(Zirer? companion = null) =>
        (protectionEnd, protector) = (Time.Now + ReviveProtectionSeconds, companion);

    /// <summary>For a battle that is won: a shot still in flight must not take the win away.</summary>
    public void ProtectUntilNextFight() => (protectionEnd, protector) = (double.PositiveInfinity, null);

    public void EndProtectionBy(Zirer companion)
    {
        if (protector == companion)
            protectionEnd = 0;
    }

    private bool IsRescued() =>
        ZirerPassiveEvent.Raise(PassiveEvent.FatalDamage) || Rescuers.Exists(rescue => rescue(this));

    private void Restore()
    {
        ResetDeath();
        protectionEnd = 0;
        Stats.hp = Stats.MaxHp;
    }
}
