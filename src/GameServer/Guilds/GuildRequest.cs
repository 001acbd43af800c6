using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>A guild request within its transaction, and the checks that its actions share.</summary>
internal sealed record GuildRequest(
    Statements Db,
    Request Fields,
    Reply Reply,
    Calendar Calendar,
    Config Config,
    Rivals Rivals
)
{
    private const int MaxJoinLevel = 10_000;

    public GuildStore Store { get; } = new(Db, Calendar, Rivals);
    public int User => Fields.Player.User;

    /// <summary>How long somebody who has left a guild must still wait to join or found one.</summary>
    public long RejoinSeconds
    {
        get
        {
            var wait = Config.Int("server_guild_rejoin_seconds", 3600);
            var left = Db.One<long>($"SELECT time FROM guild_departures WHERE user = {User}") + wait - Calendar.Epoch;
            return left <= wait ? Math.Max(0, left) : 0; // more comes from a clock that was ahead
        }
    }

    public static void Require([DoesNotReturnIf(false)] bool condition, string refusal)
    {
        if (!condition)
            throw new RefusedException(refusal);
    }

    /// <summary>The asker's membership, which must have at least this role.</summary>
    public Membership Own(GuildRole least = GuildRole.Member)
    {
        var own = Store.MembershipOf(User);
        Require(own != null, "guild_not_member");
        Require(own.Role >= least, "guild_no_right");
        return own;
    }

    public Guild OwnGuild(GuildRole least = GuildRole.Member) => Store.Find(Own(least).Guild)!;

    public Guild OwnUnlockedGuild(GuildRole least)
    {
        var guild = OwnGuild(least);
        Require(!guild.IsLocked, "guild_info_locked");
        return guild;
    }

    /// <summary>The member whom the request is about: of this guild, and neither its master nor the asker.</summary>
    public int Target(Guild guild)
    {
        var target = Fields.Int("targetUserNo");
        Require(Store.MembershipOf(target)?.Guild == guild.Number, "guild_target_gone");
        Require(target != User && target != guild.Master, "guild_no_right");
        return target;
    }

    public void RequireFreeToJoin()
    {
        Require(Config.Int("i_guild_open", 1) != 0, "guild_join_not_allowed");
        Require(Store.MembershipOf(User) == null, "guild_join_already_in_guild");
        Require(RejoinSeconds == 0, "guild_join_rejoin_cooltime");
        Require(
            Config.Int("i_guild_guest_allow", 1) != 0
                || Db.One<bool>($"SELECT 1 FROM services WHERE sign_in = {Fields.Player.SignIn}"),
            "guild_join_guest_not_allowed"
        );
    }

    /// <summary>Counts one more of a deed that is limited per day.</summary>
    public void CountDaily(GuildDeed deed, int limit)
    {
        Require(Today(deed) < limit, "guild_daily_limit");
        Store.AddToday(User, deed);
    }

    public int Today(GuildDeed deed) => Store.CountToday(User, deed);

    /// <summary>A text that other players will read.</summary>
    public string PublicText(string key, int maxLength)
    {
        var text = ChatRules.NormalizeMessage(Fields.Text(key, maxLength), maxLength);
        Require(!WordFilter.ContainsBadWord(text), "guild_bad_word");
        return text;
    }

    /// <param name="pattern">Stays when the request names none.</param>
    public GuildInfo Info(int pattern = 0) =>
        new(
            Fields.Int("gMark", 0, GuildRules.Emblems - 1),
            Fields.Text("gPattern") == "" ? pattern : Fields.Int("gPattern", 0, GuildRules.Patterns - 1),
            (JoinType)Fields.Int("gJoinType", 0, (int)JoinType.Closed),
            Fields.Int("gJoinCondLevel", 0, MaxJoinLevel),
            PublicText("gDesc", GuildRules.MaxDescriptionLength)
        );

    /// <summary>The asker's guild as it is now, with more fields.</summary>
    public JsonObject OwnGuildWith(params (string Key, JsonNode? Value)[] fields) => OwnGuild().ToJson().With(fields);
}
