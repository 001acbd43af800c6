using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>A guild as stored, with the sums over its members.</summary>
/// <param name="Exp">Counted within the current level.</param>
/// <param name="IsLocked">The operator has frozen its texts, its master and its admissions.</param>
internal sealed record Guild(
    int Number,
    string Name,
    int Master,
    string MasterName,
    GuildInfo Info,
    string Notice,
    int NoticeCount,
    int Level,
    int Exp,
    bool IsLocked,
    int Members,
    double Power,
    double RaidDamage
)
{
    /// <summary>Each level has one seat more than the last, and the first one twenty.</summary>
    public const int SeatsBelowLevel = 19;

    public int Capacity => SeatsBelowLevel + Level;

    public int FreeSeats => Capacity - Members;

    public JsonObject ToJson() =>
        new()
        {
            ["GNO"] = Number,
            ["GNAME"] = Name,
            ["GLEADER"] = MasterName,
            ["GLUN"] = Master,
            ["GMARK"] = Info.Mark,
            ["GPTN"] = Info.Pattern,
            ["GJT"] = (int)Info.JoinType,
            ["JCL"] = Info.JoinLevel,
            ["GDESC"] = Info.Description,
            ["GNOTICE"] = Notice,
            ["GNCNT"] = NoticeCount,
            ["GLV"] = Level,
            ["GEXP"] = Exp,
            ["GILOCK"] = IsLocked ? 1 : 0,
            ["GMCNT"] = Members,
            ["GMMAX"] = Capacity,
            ["PW"] = Power.ToString(CultureInfo.InvariantCulture),
        };
}

/// <summary>What the managers of a guild can set.</summary>
internal sealed record GuildInfo(int Mark, int Pattern, JoinType JoinType, int JoinLevel, string Description);

/// <summary>A player's place in a guild.</summary>
internal sealed record Membership(int Guild, GuildRole Role, int Contribution, long RaidDamage, int NoticeRead);

/// <summary>What is counted for each player and day. All but the contribution outlasts a change of guild.</summary>
internal enum GuildDeed
{
    CheckIn,
    GoldDonation,
    DiamondDonation,
    AdAcceleration,
    DiamondAcceleration,
    Raid,
    RaidReport,
    Contribution,
}

/// <summary>What a check-in or a donation brings.</summary>
internal readonly record struct GuildGain(int Contribution, int Exp, int Coins)
{
    public static GuildGain Of(GuildDeed deed, Config config)
    {
        var (name, usual) = deed switch
        {
            GuildDeed.CheckIn => ("attendance", new GuildGain(10, 50, 50)),
            GuildDeed.GoldDonation => ("donate", new GuildGain(20, 100, 100)),
            _ => ("premium_donate", new GuildGain(30, 150, 150)),
        };
        return new GuildGain(
            config.Int($"i_guild_{name}_contr", usual.Contribution),
            config.Int($"i_guild_{name}_exp", usual.Exp),
            config.Int($"i_guild_{name}_coin", usual.Coins)
        );
    }
}
