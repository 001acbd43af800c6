namespace Game;

/// <summary>What a profile shows: the player's own, or another's as the server sent it.</summary>
public sealed record ProfileData
{
    public required int UserNum { get; init; }
    public required Gender Gender { get; init; }
    public required int ProfileCharKey { get; init; }
    public required int ProfileFrameKey { get; init; }
    public required string Nickname { get; init; }
    public required int VipTier { get; init; }
    public required string ServerName { get; init; }

    /// <summary>Empty without a guild.</summary>
    public string GuildName { get; init; } = "";

    /// <summary>On the stage board; below 1 is unranked.</summary>
    public required int Ranking { get; init; }
    public required double BestBattlePower { get; init; }
    public required double BattlePower { get; init; }
    public required int PlayerLevel { get; init; }
    public required int JobTier { get; init; }
    public required int MaxClearStage { get; init; }
    public required long PlayTimeSec { get; init; }
    public required int CollectionZirerNum { get; init; }
    public required int ConquestAreaCount { get; init; }

    /// <summary>One less than the bow's <see cref="WeaponItemData.Id"/>.</summary>
    public required int WeaponValue { get; init; }
    public required int CoreIndex { get; init; }
    public required int CastleIndex { get; init; }
    public required int BarrierIndex { get; init; }

    /// <summary>Five ranged and four melee companions; -1 for an empty place.</summary>
    public required int[] Party { get; init; }
}
