using Engine;
using Protocol;

namespace Game;

/// <summary>A row of a board.</summary>
/// <param name="Result">The ranked value as it is saved; see <see cref="RankingTexts.Value"/>.</param>
/// <param name="ProfileNumber">The portrait key.</param>
public readonly record struct RankingData(
    int RankingOrder,
    string UserName,
    double Result,
    int ProfileNumber,
    int ServerNumber,
    int UserNumber,
    Gender Gender
);

/// <summary>
/// The boards and the player's own ranks, as last received. The server is asked again only after a cooldown, or after
/// a failure.
/// </summary>
public sealed class Rankings : Singleton<Rankings>
{
    private readonly Dictionary<Board, RankingData[]> rows = [];
    private readonly Dictionary<Board, double> cooldownEnds = [];
    private readonly HashSet<Board> loading = [];
    private Dictionary<Board, int> ownRanks = [];
    private double ownRanksCooldownEnd;

    /// <summary>Only on a server that is shared does an account keep the rank when this computer is lost.</summary>
    public static bool IsGuestRankingLimited =>
        !ServerAddress.Ins.IsOwn
        && QVGameSetting.Ins.i_ranking_guest_high_rank != 0
        && QVServerAction.HasInstance
        && QVServerAction.Ins.LoginType == LoginType.Guest;

    /// <summary>Raised when a request has ended, however it went.</summary>
    public Signal Changed { get; } = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static double NextCooldownEnd => Time.RealNow + QVGameSetting.Ins.i_ranking_refresh_sec;

    public static double OwnScore(Board board) =>
        board switch
        {
            Board.Stage => Data.clearStage.Value,
            Board.Power => Profiles.OwnBestPower,
            Board.Conquest => Data.GetConquestClearCount(),
            Board.Bounty => (double)Data.bountyBestGold.Value,
            Board.Trial => Data.trialBestKill.Value,
            Board.WorldRaidOdd => Data.worldRaidScoreN1.Value,
            Board.WorldRaidEven => Data.worldRaidScoreN2.Value,
            Board.TrialRaidOdd => Data.trialRaidScoreN1.Value,
            Board.TrialRaidEven => Data.trialRaidScoreN2.Value,
            _ => Data.pvpRankingScore.Value,
        };

    /// <summary>The player's score as the board lists it, if it does: the server learns of a new best with the next save.</summary>
    public double ListedScore(Board board) =>
        RowsOf(board)
            .Where(row => row.UserNumber == QVServerAction.OwnUser)
            .Select(row => row.Result)
            .FirstOrDefault(OwnScore(board));

    /// <summary>Best first; empty before the first answer.</summary>
    public IReadOnlyList<RankingData> RowsOf(Board board) => rows.GetValueOrDefault(board, []);

    public bool HasAnswer(Board board) => rows.ContainsKey(board);

    public bool IsLoading(Board board) => loading.Contains(board);

    /// <summary>0 while unranked, and null before the first answer.</summary>
    public int? OwnRank(Board board) => ownRanks.TryGetValue(board, out var rank) ? rank : null;

    public void Refresh(Board board)
    {
        if (QVServerAction.IsOnline && Time.RealNow >= cooldownEnds.GetValueOrDefault(board) && loading.Add(board))
            Run(ct => Load(board, ct));
    }

    /// <summary>Asks at once, as after a new score.</summary>
    public void Reload(Board board)
    {
        cooldownEnds.Remove(board);
        Refresh(board);
    }

    public void RefreshOwnRanks()
    {
        if (!QVServerAction.IsOnline || Time.RealNow < ownRanksCooldownEnd)
            return;
        ownRanksCooldownEnd = NextCooldownEnd;
        Run(async ct =>
        {
            if (await QVServerAction.Ins.ranking_get_personal_doing(ct, isBackground: true) is { } ranks)
                ownRanks = ranks;
            else
                ownRanksCooldownEnd = 0;
            Changed.Raise();
        });
    }

    public void SetRankingList(Board board, RankingData[] received, int ownRank)
    {
        rows[board] = received;
        ownRanks[board] = ownRank;
        cooldownEnds[board] = NextCooldownEnd;
    }

    private async Task Load(Board board, CancellationToken ct)
    {
        if (await QVServerAction.Ins.ranking_get_list_doing(board, ct) is var (received, ownRank))
            SetRankingList(board, received, ownRank);
        loading.Remove(board);
        Changed.Raise();
    }
}
