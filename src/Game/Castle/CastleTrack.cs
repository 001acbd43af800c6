namespace Game;

/// <summary>
/// What pieces and reinforcements share: levels bought with castle parts, and a rank-up after every hundred.
/// </summary>
public abstract class CastleTrack
{
    public const int MaxLevelPerRank = 100;

    private const int LevelsWorthABadge = 3;

    public abstract int Level { get; }
    public abstract bool IsUnlocked { get; }
    public bool IsComplete => Level >= MaxLevel;
    public bool IsRankUpDue => !IsComplete && Level >= LevelLimit;

    /// <summary>Of the rank-up when that is due, else of the next level.</summary>
    public Cost NextCost => IsRankUpDue ? RankUpCost : new(MoneyVisualType.Part, EnhanceCost(Level));
    public bool CanAdvance => IsUnlocked && !IsComplete && NextCost.CanPay;
    public bool SuggestsRankUp => IsRankUpDue && CanAdvance;

    public virtual bool SuggestsEnhance =>
        IsUnlocked
        && Level + LevelsWorthABadge <= LevelLimit
        && new Cost(MoneyVisualType.Part, EnhanceCost(Level, LevelsWorthABadge)).CanPay;

    protected abstract int MaxLevel { get; }

    /// <summary>The highest level of the present rank.</summary>
    protected abstract int LevelLimit { get; }
    protected abstract Cost RankUpCost { get; }

    /// <summary>The castle parts for the step from this level to the next.</summary>
    public abstract decimal EnhanceCost(int level);

    /// <summary>Buys the rank-up when that is due, else a level. False changes nothing.</summary>
    public bool Advance()
    {
        if (!CanAdvance || !NextCost.Pay())
            return false;
        if (IsRankUpDue)
            RankUp();
        else
            LevelUp();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.CastleChange);
        return true;
    }

    protected abstract void LevelUp();

    protected abstract void RankUp();

    private decimal EnhanceCost(int level, int times) =>
        times == 0 ? 0 : EnhanceCost(level) + EnhanceCost(level + 1, times - 1);
}
