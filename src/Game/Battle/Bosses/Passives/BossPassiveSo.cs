namespace Game.Battle;

/// <summary>The values of a rule that holds for a boss's whole fight.</summary>
public abstract class BossPassiveSo
{
    public abstract BossPassiveRuntime CreateRuntime(Boss boss);
}

/// <summary>One passive of one boss in one fight. What it has to take back goes into the schedule.</summary>
public abstract class BossPassiveRuntime(Boss boss)
{
    protected Boss Boss => boss;
    protected BossBlackboard Board => boss.Blackboard;
    protected BossSchedule Schedule => Board.Schedule;
    protected MonsterStats Stats => boss.Entity.Stats;

    /// <summary>The fight begins.</summary>
    public virtual void OnEnable() { }

    /// <summary>One of the boss's skills has acted.</summary>
    public virtual void OnAttack() { }

    /// <summary>Comes before shield and health are touched.</summary>
    public virtual void OnTakeDamage(double damage) { }

    public virtual bool TryCancelDeath() => false;

    /// <summary>The percent of its health that such a hit would leave.</summary>
    protected double HpPercentAfter(double damage) => Math.Max(0, Stats.hp - damage) / Stats.MaxHp * 100;
}
