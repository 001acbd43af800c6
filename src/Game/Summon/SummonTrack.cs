using Engine;

namespace Game;

public enum SummonRewardList
{
    Weapon,
    Core,
    Rampart,
    Fortress,
    Zirer,
    Pickup,
}

/// <summary>One reward for summoning. The rows of a list are claimed in their order.</summary>
public sealed class SummonRewardRow
{
    public required SummonRewardList List { get; init; }

    /// <summary>Whether the goal is a value of the counter; otherwise it is a level, counted from 0.</summary>
    public bool IsCount { get; init; }

    /// <summary>A claim takes the goal off the counter, and the row stays the next one.</summary>
    public bool Repeats { get; init; }
    public required int Goal { get; init; }
    public required MoneyVisualType Type { get; init; }
    public required int Amount { get; init; }
}

/// <summary>A counter of draws, the level that it leads to, and the rewards on the way.</summary>
public abstract class SummonTrack(SummonRewardList list, Balance counter, DB_PrefInt claimed)
{
    public IReadOnlyList<SummonRewardRow> Rows { get; } =
    [.. Assets.Table<SummonRewardRow>().Where(row => row.List == list)];

    /// <summary>Counted from 0.</summary>
    public abstract int Level { get; }

    public virtual int ShownLevel => Level + 1;

    /// <summary>What the gauge shows.</summary>
    public abstract (long Have, int Need) Progress { get; }

    public long Count => (long)counter.Value;
    public int NextRow => claimed.Value;
    public bool CanClaim => NextRow < Rows.Count && IsReached(Rows[NextRow]);

    protected Balance Counter => counter;

    public bool IsReached(SummonRewardRow row) => (row.IsCount ? Count : Level) >= row.Goal;

    public virtual Reward RewardOf(SummonRewardRow row) => new(row.Type, row.Amount);

    /// <summary>Pays the row if it is the next one and reached, and returns what was given.</summary>
    public List<Reward> Claim(int index)
    {
        if (index != NextRow || !CanClaim)
            return [];
        var row = Rows[index];
        var given = Rewards.Pay(RewardOf(row));
        if (given.Count == 0)
            return given; // the refused grant has logged why, and the row stays open
        if (row.Repeats)
            counter.TryApply(row.Goal, MoneyApplyMode.Subtract);
        else
            claimed.Value++;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SummonRewardChange);
        return given;
    }

    /// <summary>Pays every row that is reached, for a list that has no row which repeats.</summary>
    public List<Reward> ClaimAll()
    {
        List<Reward> given = [];
        while (CanClaim && Claim(NextRow) is { Count: > 0 } paid)
            given.AddRange(paid);
        return given;
    }

    internal virtual void CountDraw() => counter.AddSaturating(1);
}

/// <summary>The summon level of a kind. Its counter starts over with each level, and runs on at the top one.</summary>
public sealed class KindLevel(
    SummonRewardList list,
    DB_PrefInt level,
    DB_PrefLong exp,
    DB_PrefLong allExp,
    DB_PrefInt claimed
) : SummonTrack(list, exp, claimed)
{
    public const int Top = 9;

    private static readonly int[] GearNeeds = [100, 1000, 3500, 5500, 8000, 10000, 15000, 20000, 25000, 7000];
    private static readonly int[] ZirerNeeds = [500, 1500, 4000, 6000, 8000, 10000, 12000, 15000, 20000, 10000];

    private readonly int[] needs = list == SummonRewardList.Zirer ? ZirerNeeds : GearNeeds;

    public override int Level => Math.Clamp(level.Value, 0, Top);
    public override (long Have, int Need) Progress => (Count, needs[Level]);

    internal override void CountDraw()
    {
        base.CountDraw();
        allExp.Value++;
        if (Level == Top || Count < needs[Level])
            return;
        Counter.TryApply(needs[Level], MoneyApplyMode.Subtract);
        level.Value++;
    }
}

/// <summary>The level of one featured banner, which follows from its paid draws in this season.</summary>
public sealed class BannerLevel(DB_PrefInt draws, DB_PrefInt claimed, Func<int> featuredSpecies)
    : SummonTrack(SummonRewardList.Pickup, draws, claimed)
{
    private static readonly int[] Needs = [2000, 3000, 4500, 6000, 8000, 10000, 15000, 20000];

    public override int Level => Needs.Count(need => need <= Count);

    public override (long Have, int Need) Progress =>
        (Math.Min(Count, Needs[^1]), Needs[Math.Min(Level, Needs.Length - 1)]);

    /// <summary>The last need fills the gauge of the last level and begins no new one.</summary>
    public override int ShownLevel => Math.Min(base.ShownLevel, Needs.Length);

    public override Reward RewardOf(SummonRewardRow row) =>
        row.Type == MoneyVisualType.PickupZirer
            ? new(MoneyVisualType.Zirer, row.Amount, ZirerDatabase.GetSSSNumber(featuredSpecies()))
            : base.RewardOf(row);
}
