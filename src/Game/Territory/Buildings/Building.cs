using System.Collections.Immutable;
using static Game.Define.Tutorial;

namespace Game;

/// <summary>
/// A building of the territory. Once its mission is met it can be upgraded, which costs only time on the server's
/// clock, so it goes on while the game is closed. Every rank adds a bonus and has a reward.
/// </summary>
public sealed partial class Building
{
    private const int InstantDiamondsPerMinute = 250;

    private static readonly ImmutableArray<int> BonusPercents = [0, 1, 2, 3, 4, 5, 7, 10];
    private static readonly ImmutableArray<int> RewardDiamonds = [0, 50, 100, 150, 200, 300, 500, 1000];
    private static readonly ImmutableArray<int> RewardTickets = [0, 0, 10, 20, 30, 60, 90, 150];
    private static readonly GuideRow[] Raised =
    [
        new([UpgradeGuardianStar], Done: false, () => Guide.Ping(GuideTarget.StarTab)),
        new([UpgradeMine, UpgradeTerritory, BuildCommandCenter], Done: false, Guide.ReportAndClaim),
    ];

    public required TerritoryBuildingType Type { get; init; }
    public required TerritoryRegion Region { get; init; }

    /// <summary>The building's node of the badge tree.</summary>
    public required RedDotKey Badge { get; init; }

    /// <summary>The stat that its ranks raise.</summary>
    public StatString BonusStat { get; init; } = StatString.AttackPower;

    public string NameTerm => $"Building{Type}";
    public GameScenePopupIndex Popup => GameScenePopupIndex.TerritoryArchivesPopup + (int)Type;

    public DB_PrefInt RankCell => Cells(Data).Rank;

    /// <summary>The server time at which the running upgrade began; below 1 while there is none.</summary>
    public DB_PrefLong UpgradeStartCell => Cells(Data).UpgradeStart;

    public BuildingRank Rank => TerritoryRankUtil.ToRank(RankCell.Value);
    public bool IsBuilt => Rank > BuildingRank.Lock;

    /// <summary>Its badges stay dark until the player can reach it.</summary>
    public bool ShowsBadges => IsIntroduced(Data) && TerritoryRegions.IsOpen(Region);

    /// <summary>The badges of what it offers stay dark while those tabs are locked.</summary>
    public bool ShowsOffers => ShowsBadges && IsBuilt;

    public bool IsMax => Rank == BuildingRank.SSS;

    public BuildingMission Mission => IsBuilt ? UpgradeMission : BuildMission ?? UpgradeMission;
    public int MissionCount => Mission.Count(Data);
    public int MissionGoal => IsMax ? 0 : Goals[(int)Rank];

    /// <summary>How long the upgrade from the current rank takes.</summary>
    public int UpgradeSeconds => IsMax ? 0 : Seconds[(int)Rank];

    /// <summary>An upgrade is running, or its time is over and it waits for <see cref="FinishUpgrade"/>.</summary>
    public bool HasUpgrade => UpgradeStartCell.Value > 0;

    public long RemainingSeconds =>
        HasUpgrade
            ? UpgradeSeconds - Math.Clamp(Clock.GetServerEpochTime() - UpgradeStartCell.Value, 0, UpgradeSeconds)
            : 0;

    public bool CanUpgrade => Clock.IsServerTimeSynced && !IsMax && !HasUpgrade && MissionCount >= MissionGoal;

    /// <summary>Whether an upgrade's time is over.</summary>
    public bool CheckUpgrade => HasUpgrade && Clock.IsServerTimeSynced && RemainingSeconds == 0;

    /// <summary>Only whole minutes are charged.</summary>
    public Cost InstantCost =>
        new(MoneyVisualType.Diamond, RemainingSeconds / 60 * InstantDiamondsPerMinute, DiaSpendSource.Instant);

    public bool HasReward => Cells(Data).ClaimedRewards.Value < (int)Rank;

    /// <summary>Whether the player has come far enough to be called to it.</summary>
    private Func<DB_PlayerGameData, bool> IsIntroduced { get; init; } = null!;

    private Func<DB_PlayerGameData, SavedCells> Cells { get; init; } = null!;
    private BuildingMission UpgradeMission { get; init; } = null!;

    /// <summary>The mission before it is built, where that is another one.</summary>
    private BuildingMission? BuildMission { get; init; }

    /// <summary>By the rank that is left, from Lock to SS; so are <see cref="Seconds"/>.</summary>
    private ImmutableArray<int> Goals { get; init; } = [43, 50, 100, 200, 300, 400, 500];
    private ImmutableArray<int> Seconds { get; init; } = [1, 900, 7200, 18000, 28800, 43200, 86400];

    /// <summary>What the ranks above D pay instead of diamonds.</summary>
    private MoneyVisualType? Ticket { get; init; }

    private StepClaims Claims =>
        new(Cells(Data).ClaimedRewards, step => [RewardOf((BuildingRank)step)], DiaGainSource.Etc);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVTime Clock => QVTime.Ins;

    public static int BonusPercent(BuildingRank rank) => BonusPercents[(int)rank];

    public Reward RewardOf(BuildingRank rank) =>
        Ticket is { } ticket && rank > BuildingRank.D
            ? new(ticket, RewardTickets[(int)rank])
            : new(MoneyVisualType.Diamond, RewardDiamonds[(int)rank]);

    public bool IsClaimed(BuildingRank rank) => Claims.IsClaimed((int)rank);

    /// <summary>Pays every unclaimed reward up to a rank that has been reached, and returns what was given.</summary>
    public List<Reward> ClaimUpTo(BuildingRank rank)
    {
        var given = rank <= Rank ? Claims.ClaimUpTo((int)rank) : [];
        EvaluateBadges();
        return given;
    }

    public bool StartUpgrade()
    {
        if (!CanUpgrade)
            return false;
        UpgradeStartCell.Value = Clock.GetServerEpochTime();
        EvaluateBadges();
        return true;
    }

    /// <summary>Raises the rank if the upgrade's time is over.</summary>
    public void FinishUpgrade()
    {
        if (CheckUpgrade)
            Raise();
    }

    /// <summary>Buys the rest of the running upgrade's time.</summary>
    public bool FinishInstantly()
    {
        if (!HasUpgrade || !InstantCost.Pay())
            return false;
        Raise();
        return true;
    }

    public static void EvaluateBadges() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryNormalChange);

    private void Raise()
    {
        UpgradeStartCell.Value = 0;
        if (IsMax)
            return;
        RankCell.Value = (int)Rank + 1;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(); // a new rank also opens what the building offers
        Guide.React(Raised);
    }

    private readonly record struct SavedCells(DB_PrefInt Rank, DB_PrefInt ClaimedRewards, DB_PrefLong UpgradeStart);
}
