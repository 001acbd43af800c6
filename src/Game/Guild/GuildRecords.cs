using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>A guild as the server has last described it, in a list, a ranking or in full.</summary>
public sealed record GuildInfo
{
    public int Number { get; init; }
    public string Name { get; init; } = "";
    public string Leader { get; init; } = "";
    public int LeaderUser { get; init; }
    public int Mark { get; init; }
    public int Pattern { get; init; }
    public JoinType JoinType { get; init; }
    public int JoinLevel { get; init; }
    public string Description { get; init; } = "";
    public string Notice { get; init; } = "";
    public int NoticeCount { get; init; }
    public int Level { get; init; }

    /// <summary>Counted within the current level.</summary>
    public int Exp { get; init; }
    public int MemberCount { get; init; }
    public int Capacity { get; init; }
    public bool IsFull => MemberCount >= Capacity;
    public bool IsLocked { get; init; }

    /// <summary>The members' power; in the raid ranking their damage.</summary>
    public double Power { get; init; }

    /// <summary>0 outside a ranking.</summary>
    public int Rank { get; init; }

    public static GuildInfo Read(JsonObject row) =>
        new()
        {
            Number = row["GNO"].Int(),
            Name = row["GNAME"].Text(),
            Leader = row["GLEADER"].Text(),
            LeaderUser = row["GLUN"].Int(),
            Mark = row["GMARK"].Int(),
            Pattern = row["GPTN"].Int(),
            JoinType = (JoinType)row["GJT"].Int(),
            JoinLevel = row["JCL"].Int(),
            Description = row["GDESC"].Text(),
            Notice = row["GNOTICE"].Text(),
            NoticeCount = row["GNCNT"].Int(),
            Level = row["GLV"].Int(),
            Exp = row["GEXP"].Int(),
            MemberCount = row["GMCNT"].Int(),
            Capacity = row["GMMAX"].Int(),
            IsLocked = row["GILOCK"].Int() == 1,
            Power = row["PW"].Finite(),
            Rank = (row["RO"] ?? row["MyR"]).Int(),
        };
}

/// <summary>A member of a guild, or an applicant.</summary>
public sealed record GuildMember
{
    public int User { get; init; }
    public string Nickname { get; init; } = "";
    public int Portrait { get; init; }
    public Gender Gender { get; init; }
    public int Level { get; init; }
    public double Power { get; init; }

    /// <summary>As the server writes it; see <see cref="GuildTexts.LastLogin"/>.</summary>
    public string LastLogin { get; init; } = "";
    public int Contribution { get; init; }
    public int ContributionToday { get; init; }
    public long RaidDamage { get; init; }
    public GuildRole Role { get; init; }

    public static GuildMember Read(JsonObject row, int leaderUser = 0) =>
        new()
        {
            User = row["UN"].Int(),
            Nickname = row["NI"].Text(),
            Portrait = row["PC"].Int(),
            Gender = row["GD"] is { } gender ? (Gender)gender.Int() : Gender.Unknown,
            Level = row["PLV"].Int(),
            Power = row["PO"].Finite(),
            LastLogin = row["LGD"].Text(),
            Contribution = row["CONTR"].Int(),
            ContributionToday = row["CONTRD"].Int(),
            RaidDamage = row["RD"].Number<long>(),
            Role =
                row["UN"].Int() == leaderUser ? GuildRole.Master
                : row["ROLE"].Int() == (int)GuildRole.ViceMaster ? GuildRole.ViceMaster
                : GuildRole.Member,
        };
}

/// <param name="Own">The row of the player's guild; null without one.</param>
public sealed record GuildBoard(IReadOnlyList<GuildInfo> Rows, GuildInfo? Own)
{
    public GuildInfo? RowOf(int guild) => Own?.Number == guild ? Own : Rows.FirstOrDefault(row => row.Number == guild);
}
