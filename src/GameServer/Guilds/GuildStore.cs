/*
 * Reads and changes guilds, members, applications and daily deeds through the Statements of the
 * caller, and so within the caller's transaction. Guilds are read through Where, which calculates
 * the sums over members in SQL instead of keeping totals. Found ends in Admit, and Remove either
 * passes the master's role on or deletes the guild. A guild needs exactly one master, and a member
 * needs a stored profile, because the inner joins of SelectGuilds drop whatever lacks them.
 */
using System.Runtime.CompilerServices;
using Protocol;

namespace GameServer;

/// <summary>The guilds' tables within one transaction. It checks no rights.</summary>
internal sealed class GuildStore(Statements db, Calendar calendar, Rivals rivals)
{
    // Real players and rivals share these tables. "accounts.guild" mirrors "guild_members" for the real ones.
    public const string Schema = """
        CREATE TABLE IF NOT EXISTS guilds (
            number INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE COLLATE NOCASE,
            mark INTEGER NOT NULL, pattern INTEGER NOT NULL, join_type INTEGER NOT NULL, join_level INTEGER NOT NULL,
            description TEXT NOT NULL, last_visit INTEGER NOT NULL, notice TEXT NOT NULL DEFAULT '',
            notice_count INTEGER NOT NULL DEFAULT 0, level INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0,
            is_locked INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX IF NOT EXISTS guilds_by_level ON guilds (join_type, level DESC, number);
        CREATE TABLE IF NOT EXISTS folded_guild_names (guild INTEGER PRIMARY KEY, name TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS folded_guild_names_by_name ON folded_guild_names (name);
        REPLACE INTO folded_guild_names
            SELECT number, lower(name) FROM guilds EXCEPT SELECT guild, name FROM folded_guild_names;
        CREATE TABLE IF NOT EXISTS guild_members (
            user INTEGER PRIMARY KEY, guild INTEGER NOT NULL, role INTEGER NOT NULL, simulated_day INTEGER NOT NULL,
            contribution INTEGER NOT NULL DEFAULT 0, raid_damage INTEGER NOT NULL DEFAULT 0,
            notice_read INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX IF NOT EXISTS guild_members_of_guild ON guild_members (guild, role);
        CREATE TABLE IF NOT EXISTS guild_applications (
            user INTEGER, guild INTEGER, time INTEGER NOT NULL, PRIMARY KEY (user, guild)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS guild_applications_of_guild ON guild_applications (guild);
        CREATE TABLE IF NOT EXISTS guild_profiles (
            user INTEGER PRIMARY KEY, level INTEGER NOT NULL, power REAL NOT NULL, gender INTEGER NOT NULL,
            portrait INTEGER NOT NULL, raid_record INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS guild_departures (user INTEGER PRIMARY KEY, time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS guild_deeds (
            user INTEGER, deed INTEGER, day INTEGER NOT NULL, count INTEGER NOT NULL,
            PRIMARY KEY (user, deed)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS guild_skills (
            user INTEGER, skill INTEGER, level INTEGER NOT NULL, points INTEGER NOT NULL,
            PRIMARY KEY (user, skill)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS guild_researches (
            user INTEGER PRIMARY KEY, skill INTEGER NOT NULL, ends INTEGER NOT NULL, cost INTEGER NOT NULL);
        """;

    /// <summary>
    /// Where reads these columns by position, so both must change together. The 2 has to equal
    /// GuildRole.Master, and a second master would make each member count twice. Accounts are
    /// joined loosely because a rival's nickname comes from Rivals instead. The function total adds
    /// in floating point, so large sums do not overflow. A member's raid figure is the greater of
    /// the reported damage and the record.
    /// </summary>
    private const string SelectGuilds = """
        SELECT g.number, g.name, master.user, a.nickname, g.mark, g.pattern, g.join_type, g.join_level, g.description,
            g.notice, g.notice_count, g.level, g.exp, g.is_locked,
            count(*), total(p.power), total(max(m.raid_damage, p.raid_record))
        FROM guilds g
        JOIN guild_members master ON master.guild = g.number AND master.role = 2
        LEFT JOIN accounts a ON a.user = master.user
        JOIN guild_members m ON m.guild = g.number
        JOIN guild_profiles p ON p.user = m.user
        """;

    /// <summary>
    /// Kept once it is known, so that one request checks and counts on the same day even when the
    /// day changes meanwhile.
    /// </summary>
    private int? today;

    public int Today => today ??= PlayDay.Today(db, calendar);

    /// <summary>
    /// Numbers start at 1, so 0 finds nothing; FindHighestOpen relies on that when no guild
    /// qualifies.
    /// </summary>
    public Guild? Find(int number) => Where($"g.number = {number}").FirstOrDefault();

    /// <summary>The highest guild that takes a player of this level at once. Full guilds are all that it passes over.</summary>
    public Guild? FindHighestOpen(int level) =>
        Find(
            db.One<int>(
                $"""
                SELECT number FROM guilds
                WHERE join_type = {(int)JoinType.Immediate} AND NOT is_locked AND join_level <= {level}
                    AND (SELECT count(*) FROM guild_members WHERE guild = number) < {Guild.SeatsBelowLevel} + guilds.level
                ORDER BY guilds.level DESC, number LIMIT 1
                """
            )
        );

    /// <summary>The guilds that meet a condition on the table "g", oldest first.</summary>
    public List<Guild> Where(FormattableString condition) =>
        db.All(
            FormattableStringFactory.Create(
                $"{SelectGuilds} WHERE {condition.Format} GROUP BY g.number",
                condition.GetArguments()
            ),
            row => new Guild(
                row.GetInt32(0),
                row.GetString(1),
                row.GetInt32(2),
                row.IsDBNull(3) ? rivals.Find(row.GetInt32(2))?.Nickname ?? "" : row.GetString(3),
                new(row.GetInt32(4), row.GetInt32(5), (JoinType)row.GetInt32(6), row.GetInt32(7), row.GetString(8)),
                row.GetString(9),
                row.GetInt32(10),
                row.GetInt32(11),
                row.GetInt32(12),
                row.GetBoolean(13),
                row.GetInt32(14),
                row.GetDouble(15),
                row.GetDouble(16)
            )
        );

    /// <summary>Empty without a guild.</summary>
    public static string GuildNameOf(Statements db, int user) =>
        db.One<string>($"SELECT name FROM guilds JOIN guild_members ON guild = number WHERE user = {user}") ?? "";

    /// <summary>
    /// The user is the table's primary key, so there is at most one row, and null means no guild.
    /// </summary>
    public Membership? MembershipOf(int user) =>
        db.All(
                $"SELECT guild, role, contribution, raid_damage, notice_read FROM guild_members WHERE user = {user}",
                row => new Membership(
                    row.GetInt32(0),
                    (GuildRole)row.GetInt32(1),
                    row.GetInt32(2),
                    row.GetInt64(3),
                    row.GetInt32(4)
                )
            )
            .FirstOrDefault();

    /// <summary>Returns the new guild's number, or 0 when its name is taken.</summary>
    public int Found(string name, GuildInfo info, int master)
    {
        // Check and insertion are one statement. When "wolves" exists, "Wolves" inserts nothing,
        // RETURNING yields no row, and the number is 0.
        var number = db.One<int>(
            $"""
            INSERT INTO guilds (name, mark, pattern, join_type, join_level, description, last_visit)
            SELECT {name}, {info.Mark}, {info.Pattern}, {(int)info.JoinType}, {info.JoinLevel}, {info.Description},
                {calendar.Epoch}
            WHERE NOT EXISTS (SELECT * FROM folded_guild_names WHERE name = lower({name}))
            RETURNING number
            """
        );
        if (number != 0)
        {
            // The check above looks only at this table. Without the row, a repeated name would
            // break the UNIQUE constraint of guilds instead of giving 0.
            db.Do($"INSERT INTO folded_guild_names VALUES ({number}, lower({name}))");
            Admit(master, number, GuildRole.Master);
        }
        return number;
    }

    /// <summary>
    /// The user must be in no guild, or the insertion fails on the primary key. Free seats, too,
    /// are for the caller to check.
    /// </summary>
    public void Admit(int user, int guild, GuildRole role = GuildRole.Member)
    {
        CopyProfile(user);
        db.Do(
            $"""
            INSERT INTO guild_members (user, guild, role, simulated_day)
            VALUES ({user}, {guild}, {(int)role}, {Today - 1})
            """
        );
        // Guilds.NumberOf and RefreshProfile look at the account and not at guild_members, so both
        // have to change together.
        db.Do($"UPDATE accounts SET guild = {guild} WHERE user = {user}");
        // Applications to other guilds go as well, so that none of them is left to accept somebody
        // who already has a guild.
        db.Do($"DELETE FROM guild_applications WHERE user = {user}");
        // Only the day's contribution starts again. The other counts stay, so a change of guild
        // does not renew the daily limits.
        db.Do($"DELETE FROM guild_deeds WHERE user = {user} AND deed = {(int)GuildDeed.Contribution}");
    }

    /// <summary>False when the player has applied there already.</summary>
    public bool Apply(int user, int guild)
    {
        // RefreshProfile passes over players without a guild, so an applicant's profile has to be
        // stored here.
        CopyProfile(user);
        // A second application meets the primary key, changes no row and returns false; the time
        // of the first one stays.
        return db.Do($"INSERT OR IGNORE INTO guild_applications VALUES ({user}, {guild}, {calendar.Epoch})") > 0;
    }

    /// <summary>
    /// A master's place goes to the highest member, real players first, and the guild ends with its last one.
    /// </summary>
    public void Remove(int user)
    {
        if (MembershipOf(user) is not { Guild: var guild })
            return;
        // Has to precede the search for a master, which would otherwise choose the one who is
        // leaving.
        db.Do($"DELETE FROM guild_members WHERE user = {user}");
        db.Do($"DELETE FROM guild_researches WHERE user = {user}");
        db.Do($"UPDATE accounts SET guild = 0 WHERE user = {user}");
        // A master who is still there sorts first and keeps the place. Otherwise a false
        // comparison sorts before a true one, so a real player with a contribution of 10 precedes
        // a rival with 900. Role, contribution and the lowest user number decide the rest.
        var master = db.One<int>(
            $"""
            SELECT user FROM guild_members WHERE guild = {guild}
            ORDER BY role = {(int)GuildRole.Master} DESC, user >= {Rival.FirstUser}, role DESC, contribution DESC, user
            LIMIT 1
            """
        );
        if (master != 0)
        {
            SetRole(master, GuildRole.Master);
            return;
        }
        // Nobody is left. Deleting the folded name along with the guild makes the name free again.
        db.Do($"DELETE FROM guilds WHERE number = {guild}");
        db.Do($"DELETE FROM folded_guild_names WHERE guild = {guild}");
        db.Do($"DELETE FROM guild_applications WHERE guild = {guild}");
    }

    /// <summary>
    /// It does not demote the present master, so whoever hands the role over must do that too.
    /// </summary>
    public void SetRole(int user, GuildRole role) =>
        db.Do($"UPDATE guild_members SET role = {(int)role} WHERE user = {user}");

    /// <summary>Credits a member and its guild, which may rise in level.</summary>
    public void Credit(int user, int guild, GuildGain gain)
    {
        db.Do($"UPDATE guild_members SET contribution = contribution + {gain.Contribution} WHERE user = {user}");
        // The guild must exist, since the first row is taken unchecked. The gain is added here but
        // stored only after the levels are settled.
        var (level, exp) = db.All(
            $"SELECT level, exp FROM guilds WHERE number = {guild}",
            row => (row.GetInt32(0), row.GetInt32(1) + gain.Exp)
        )[0];
        // One gain can raise several levels, each paid at the price of the level being left. If
        // levels 1 and 2 cost 100 and 200, 350 points at level 1 lead to level 3 with 50 over.
        while (level < GuildRules.MaxLevel && exp >= GuildRules.ExpToNextLevel(level))
            exp -= GuildRules.ExpToNextLevel(level++);
        // At the highest level nothing is saved up.
        if (level == GuildRules.MaxLevel)
            exp = 0;
        db.Do($"UPDATE guilds SET level = {level}, exp = {exp} WHERE number = {guild}");
    }

    /// <summary>
    /// A row from an earlier day does not match and counts as 0, so no reset is needed when the day
    /// changes.
    /// </summary>
    public int CountToday(int user, GuildDeed deed) =>
        db.One<int>($"SELECT count FROM guild_deeds WHERE user = {user} AND deed = {(int)deed} AND day = {Today}");

    /// <summary>
    /// There is one row for each user and deed, holding its latest day only. Adding 1 to a count of
    /// 3 gives 4 if the row is from today, and 1 if it is older. Both assignments see the old row,
    /// so the day compared is the stored one.
    /// </summary>
    public void AddToday(int user, GuildDeed deed, int count = 1) =>
        db.Do(
            $"""
            INSERT INTO guild_deeds VALUES ({user}, {(int)deed}, {Today}, {count})
            ON CONFLICT DO UPDATE
                SET count = iif(day = excluded.day, count, 0) + excluded.count, day = excluded.day
            """
        );

    public void CopyProfile(int user) => GuildProfile.Of(db, user, calendar, rivals).Store(db);
}
