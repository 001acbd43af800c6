using Engine;

namespace Game;

/// <summary>One mission. Rows of a kind stand in the order of that kind's enum.</summary>
public sealed class MissionRow
{
    public Quest_type Kind { get; init; }

    [Names("term")]
    public string Term { get; init; } = "";
    public Sprite? Icon { get; init; }
    public int Goal { get; init; }

    /// <summary>Points, or for a repeat mission the amount of its item.</summary>
    public int Pays { get; init; }
    public MoneyVisualType Item { get; init; } = MoneyVisualType.Null;
}

/// <summary>What a claim has paid: items, and points that open boxes.</summary>
public readonly record struct MissionGain(List<Reward> Given, int Points = 0);

/// <summary>The missions of one tab, with their counters.</summary>
public abstract class MissionList(Quest_type kind, DB_PrefInt[] counters)
{
    public Quest_type Kind => kind;
    public MissionRow[] Rows { get; } = [.. Assets.Table<MissionRow>().Where(row => row.Kind == kind)];

    /// <summary>Whether "claim all" has anything to do.</summary>
    public abstract bool CanClaimAny { get; }
    protected DB_PrefInt[] Counters => counters;

    /// <summary>The counter itself is below 0 when spending was taken back that had already been claimed for.</summary>
    public int Count(int mission) => Math.Max(0, counters[mission].Value);

    public virtual bool IsClaimed(int mission) => false;

    /// <summary>A mission that cannot be claimed gains nothing.</summary>
    public abstract MissionGain Claim(int mission);

    public abstract MissionGain ClaimAll();

    public bool CanClaim(int mission) => IsReached(mission) && !IsClaimed(mission);

    /// <summary>False when the mission counts no more.</summary>
    internal virtual bool AddProgress(int mission, int count)
    {
        counters[mission].Value = (int)Math.Min((long)counters[mission].Value + count, int.MaxValue);
        return true;
    }

    protected bool IsReached(int mission) => Count(mission) >= Rows[mission].Goal;

    protected bool CanClaimAnyMission()
    {
        for (var mission = 0; mission < Rows.Length; mission++) // at every kill: no garbage
        {
            if (CanClaim(mission))
                return true;
        }
        return false;
    }
}
