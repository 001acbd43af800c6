namespace Game.Battle;

/// <summary>The record of a boss with skills: it may carry a shield, and some take only certain hits.</summary>
public class BossEntity : MonsterEntity
{
    private Action? shieldBroken;

    /// <summary>Every hit counts as exactly 1.</summary>
    public bool oneDamage { get; set; }

    /// <summary>Hits of skills and companions count as 0, except the companions' higher criticals.</summary>
    public bool hitPlayerSkillOrZirer { get; set; }

    private BossBlackboard Blackboard => ((Boss)Enemy).Blackboard;

    /// <param name="percent">Of its full health; repeated calls add up.</param>
    /// <param name="onShieldBroken">Runs once, when damage has used the shield up.</param>
    public void SetShield(float percent, Action? onShieldBroken)
    {
        var barrier = Stats.GetStat(StatString.Barrier);
        barrier.Modifier += Stats.MaxHp * percent / 100;
        Stats.CurrentShield = barrier.GetFinalValue();
        shieldBroken = onShieldBroken;
    }

    public void RemoveShield()
    {
        var barrier = Stats.GetStat(StatString.Barrier);
        barrier.ResetAll();
        barrier.ResetTempAll();
        Stats.CurrentShield = 0;
        shieldBroken = null;
    }

    public override void TakeDamage(double amount, DamageKind kind, HitDetails details = default)
    {
        if (Invincibility)
            return;
        if (hitPlayerSkillOrZirer && kind is >= DamageKind.Zirer and <= DamageKind.SkillCritical3)
            amount = 0;
        if (oneDamage)
            amount = 1;
        Blackboard.NotifyOnTakeDamage(amount);
        if (Stats.CurrentShield is > 0 and var shield)
        {
            var raised = CalculateShield(amount);
            amount = raised - shield;
            if (amount <= 0)
                ShowNumber(raised, kind, details);
        }
        if (amount > 0)
            base.TakeDamage(amount, kind, details);
    }

    /// <summary>Lets the shield take a hit.</summary>
    /// <returns>What the hit is worth against a shield.</returns>
    public double CalculateShield(double amount)
    {
        var player = StatManager.Instance.Stats;
        var raised = amount * (1 + player.Final(StatString.BarrierDmgR)) + player.Final(StatString.BarrierDmg);
        Stats.CurrentShield = Math.Max(0, Stats.CurrentShield - raised);
        if (Stats.CurrentShield == 0)
            BreakShield();
        return raised;
    }

    protected override void Die()
    {
        if (!Blackboard.CheckDeathCancel())
            base.Die();
    }

    // The callback is cleared first: it may set the next shield.
    private void BreakShield()
    {
        var callback = shieldBroken;
        shieldBroken = null;
        callback?.Invoke();
    }
}
