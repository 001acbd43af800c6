using Engine;

namespace Game;

/// <summary>What a run or a sweep has brought, and how the player may go on from there.</summary>
/// <param name="Floor">Counted from 0; always 0 in a dungeon without floors.</param>
public sealed record DungeonResult(Dungeon Dungeon, int Floor, IReadOnlyList<Reward> Rewards)
    : PopupArgs(GameScenePopupIndex.DungeonResultPopup)
{
    public int Runs { get; init; } = 1;

    /// <summary>Null in a dungeon with floors.</summary>
    public (int Now, int Best)? Kills { get; init; }

    /// <summary>Whether this run beat the record.</summary>
    public bool IsRecord { get; init; }
    public bool OffersRetry { get; init; }
    public bool OffersNextFloor { get; init; }
}

/// <param name="Dungeon">Whose tab opens.</param>
public sealed record DungeonPopupArgs(Dungeon Dungeon) : PopupArgs(GameScenePopupIndex.DungeonPopup);

/// <summary>
/// One dungeon's rules. Entering is free: the key is taken together with the payment of the result, so a run that ends
/// without one costs nothing.
/// </summary>
public abstract class Dungeon
{
    private const int MaxSweeps = 999;

    public required Sp_stage_type Kind { get; init; }
    public required string NameTerm { get; init; }
    public required MoneyVisualType Key { get; init; }
    public int FirstQuest { get; init; }
    public int FirstJob { get; init; }

    /// <summary>The guided quests' action that a result counts for.</summary>
    public string? QuestAction { get; init; }

    /// <summary>The badges that its rewards may light.</summary>
    public RedDotType? Badges { get; init; }
    public bool SweepsCountForMissions { get; init; } = true;

    public string Name => Texts.Get(NameTerm);
    public Cost Price => new(Key, 1);
    public int AffordableSweeps => Math.Min(Price.AffordableCount, MaxSweeps);

    /// <summary>The server can hide the spirit land.</summary>
    public bool IsOffered => Kind != Sp_stage_type.SpiritLand || QVGameSetting.Ins.i_spirit_land_open == 1;

    public string? LockedBecause => Unlocks.WhyLocked(FirstQuest) ?? JobTexts.LockOf(FirstJob);

    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    protected static DungeonData Tables => Assets.Get<DungeonData>();

    /// <summary>What most rewards are multiplied by.</summary>
    protected static float RewardFactor => 1 + StatManager.Instance.Stats.Final(StatString.DungeonReward);

    public virtual string Title(int floor) => Name;

    /// <summary>Whether there is something to fight there, whatever the keys.</summary>
    public abstract bool CanFight(int floor);

    public abstract bool CanSweep(int floor);

    /// <summary>What that many swept runs pay. What is drawn stands there as its box.</summary>
    public abstract List<Reward> SweepPreview(int floor, int runs);

    /// <summary>What the lobby shows of one run.</summary>
    public virtual List<Reward> Preview(int floor) => SweepPreview(floor, 1);

    /// <summary>The monster that the lobby shows.</summary>
    public abstract MonsterEntry LeaderOf(int floor);

    /// <summary>Pays several runs without a fight. Null when that is refused; nothing has changed then.</summary>
    public DungeonResult? Sweep(int floor, int runs)
    {
        if (runs is < 1 or > MaxSweeps || !CanSweep(floor))
            return null;
        var result = Settle(runs, () => PaySweep(floor, runs) with { Runs = runs });
        if (result != null && SweepsCountForMissions)
            Missions.Report(Deed.ClearDungeon, runs);
        return result;
    }

    protected abstract DungeonResult PaySweep(int floor, int runs);

    /// <summary>Takes the keys, and only then records and pays. Null without enough keys.</summary>
    protected DungeonResult? Settle(int runs, Func<DungeonResult> pay)
    {
        if (!Price.Times(runs).Pay())
            return null;
        var result = pay();
        if (QuestAction != null)
            QuestManager.Instance.ProgressQuest(QuestAction, 1);
        if (Badges is { } badges)
            RedDotManager.Instance.ForceEvaluateAll(badges);
        Dungeons.Cleared.Raise(result);
        return result;
    }
}
