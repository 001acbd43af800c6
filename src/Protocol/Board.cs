namespace Protocol;

/// <summary>The ranking boards, by their numbers in requests. Each raid alternates between two.</summary>
public enum Board
{
    Stage = 1,
    Power = 2,
    Conquest = 3,
    Bounty = 4,
    Trial = 5,
    Duels = 6,
    WorldRaidOdd = 501,
    WorldRaidEven = 502,
    TrialRaidOdd = 511,
    TrialRaidEven = 512,
}

public static class Boards
{
    public static IReadOnlyList<Board> All { get; } = Enum.GetValues<Board>();

    /// <summary>Raid boards span all servers of a region; the others hold the players of one server.</summary>
    public static bool IsRaid(this Board board) => board >= Board.WorldRaidOdd;

    /// <summary>The saved cell that is ranked, which is also the key of the player's rank in answers.</summary>
    public static string Key(this Board board) =>
        board switch
        {
            Board.Stage => "stgClear",
            Board.Power => "poMax",
            Board.Conquest => "conquestCnt",
            Board.Bounty => "bountyBG",
            Board.Trial => "trialBK",
            Board.Duels => "pvpRecord",
            Board.WorldRaidOdd => "wrRecordN1",
            Board.WorldRaidEven => "wrRecordN2",
            Board.TrialRaidOdd => "trRaidN1",
            Board.TrialRaidEven => "trRaidN2",
            _ => throw new ArgumentOutOfRangeException(nameof(board)),
        };
}
