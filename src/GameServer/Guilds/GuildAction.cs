using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>
/// A guild request. Its checks and its changes are one transaction, so of two who ask for the last seat one gets it.
/// </summary>
internal abstract class GuildAction(Guilds guilds) : IAction
{
    public void Answer(Request request, Reply reply) => reply.Lists.Insert(0, guilds.Write(request, reply, Run));

    /// <summary>Returns the first element of the reply.</summary>
    protected abstract JsonNode Run(GuildRequest ask);
}

/// <summary>A guild request that changes nothing, and so holds up nobody's writes.</summary>
internal abstract class GuildQuery(Guilds guilds) : IAction
{
    protected Guilds Guilds => guilds;

    public virtual void Answer(Request request, Reply reply) => reply.Lists.Insert(0, guilds.Read(request, reply, Run));

    /// <summary>Returns the first element of the reply.</summary>
    protected abstract JsonNode Run(GuildRequest ask);
}

/// <summary>Opens the transactions of guild requests.</summary>
internal sealed class Guilds(Database database, Calendar calendar, Config config, Rivals rivals, RivalGuilds simulated)
{
    public T Read<T>(Request request, Reply reply, Func<GuildRequest, T> work)
    {
        simulated.CatchUp();
        return database.Read(db =>
        {
            using var snapshot = db.Begin(onlyReads: true);
            return work(new GuildRequest(db, request, reply, calendar, config, rivals));
        });
    }

    public T Write<T>(Request request, Reply reply, Func<GuildRequest, T> work)
    {
        simulated.CatchUp();
        return database.Write(
            request.Player,
            db => work(new GuildRequest(db, request, reply, calendar, config, rivals))
        );
    }

    /// <summary>Like <see cref="Database.WriteOnce"/>, but a late copy of an earlier request gets no fields.</summary>
    /// <param name="order">Rises with each request of the series.</param>
    public JsonObject WriteOnce(
        Request request,
        Reply reply,
        string series,
        string id,
        int order,
        Func<GuildRequest, JsonObject> work
    )
    {
        simulated.CatchUp();
        return database.WriteOnce(
            request.Player,
            series + id,
            db =>
                LastRequests.TryAdd(db, request.Player.User, series, order)
                    ? work(new GuildRequest(db, request, reply, calendar, config, rivals))
                    : [],
            series
        );
    }

    /// <summary>Renews what the guild's lists show of a member. It writes only when that has changed.</summary>
    public void RefreshProfile(Account player)
    {
        if (player.Guild == 0)
            return;
        var (shown, current) = database.Read(db =>
            (GuildProfile.Stored(db, player.User), GuildProfile.Of(db, player.User, calendar, rivals))
        );
        if (shown != current)
            database.Write(player, current.Store);
    }

    /// <summary>The player's guild, after the rivals have answered any application of the player's.</summary>
    public int NumberOf(Account player)
    {
        var user = player.User;
        if (player.Guild != 0 || !database.Read(db => HasApplied(db, user)))
            return player.Guild;
        simulated.CatchUp();
        return database.Read(db => db.One<int>($"SELECT guild FROM accounts WHERE user = {user}"));
    }

    private static bool HasApplied(Statements db, int user) =>
        db.One<bool>($"SELECT 1 FROM guild_applications WHERE user = {user} LIMIT 1");
}
