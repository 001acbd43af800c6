namespace Protocol;

public enum JoinType
{
    Immediate,
    Approval,
    Closed,
}

/// <summary>Ordered by rights. On the wire the master is known by the guild's leader, not by a role.</summary>
public enum GuildRole
{
    Member,
    ViceMaster,
    Master,
}

public enum GuildRanking
{
    Power,
    Raid,
}

public enum GuildDonation
{
    Gold,
    Diamonds,
}

/// <summary>What a request to join a guild has led to.</summary>
public enum JoinResult
{
    Joined = 1,
    Applied = 2,
}

/// <summary>What raises a guild skill by one level.</summary>
public sealed record GuildResearch(int Seconds, int Coins);

/// <summary>The numbers of guilds that game and server agree on.</summary>
public static class GuildRules
{
    public const int MaxLevel = 20;
    public const int MaxViceMasters = 3;
    public const int MaxNameLength = 20;
    public const int MaxDescriptionLength = 50;
    public const int MaxNoticeLength = 255;
    public const int Emblems = 12;
    public const int Patterns = 6;
    public const int Skills = 20;
    public const int MaxSkillLevel = 10;

    public const int GoldDonationsPerDay = 1;
    public const int DiamondDonationsPerDay = 3;
    public const int RaidsPerDay = 3;

    /// <summary>Of each kind.</summary>
    public const int AccelerationsPerDay = 3;
    public const int AdAccelerationSeconds = 900;
    public const int DiamondAccelerationSeconds = 3600;

    public const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    private const int ExpPerLevel = 12000;
    private const int CoinsPerSkillLevel = 100;

    private static readonly int[] ResearchSeconds = [4800, 9600, 19200, 33600, 52800, 76800, 105600, 139200, 177600];

    /// <summary>Letters, digits and the signs of every keyboard, with single spaces between them.</summary>
    public static bool AllowsName(string name) =>
        name.All(c => c is >= ' ' and <= '~' || AccountRules.IsNameLetter(c)) && !name.Contains("  ");

    /// <summary>0 at the top level.</summary>
    public static int ExpToNextLevel(int level) => level is >= 1 and < MaxLevel ? ExpPerLevel * level : 0;

    /// <summary>The research that starts from this skill level; null at the top, and for a locked skill.</summary>
    public static GuildResearch? ResearchFrom(int level) =>
        level is >= 1 and < MaxSkillLevel ? new(ResearchSeconds[level - 1], CoinsPerSkillLevel * level) : null;

    /// <summary>Every guild level opens one skill.</summary>
    public static int LevelForSkill(int skill) => skill;
}
