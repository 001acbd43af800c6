using Protocol;

namespace GameServer;

/// <summary>
/// Plays the rivals' part in the guilds: they found their own, check in and donate, take in applicants, and come to the
/// guilds of real players. No timer runs; a request first catches up with the time that has passed.
/// </summary>
internal sealed class RivalGuilds(Database database, Calendar calendar, Config config, Rivals rivals)
{
    private const int StepSeconds = 20;
    private const int AnswerSeconds = 60;
    private const int MaxMissedDays = 30;
    private const int MaxWaitingRivals = 3;

    /// <summary>Rivals leave this many seats of a guild to real players.</summary>
    private const int ReservedSeats = 4;

    /// <summary>The wait for a guild's next newcomer, for each member and applicant that it has.</summary>
    private const int VisitSeconds = 300;

    private readonly Lock stepping = new();
    private (long Step, bool AreOn) done;

    public void CatchUp()
    {
        lock (stepping)
        {
            var now = (Step: calendar.Epoch / StepSeconds, AreOn: rivals.All.Count > 0);
            if (now != done)
                done = database.Write(db =>
                {
                    Step(db, new GuildStore(db, calendar, rivals), now.AreOn);
                    return now;
                });
        }
    }

    private void Step(Statements db, GuildStore store, bool areOn)
    {
        if (!areOn)
        {
            db.Do($"DELETE FROM guild_applications WHERE user >= {Rival.FirstUser}");
            db.All($"SELECT user FROM guild_members WHERE user >= {Rival.FirstUser}", row => row.GetInt32(0))
                .ForEach(store.Remove);
            return;
        }
        if (!db.One<bool>($"SELECT 1 FROM guild_members WHERE user >= {Rival.FirstUser} LIMIT 1"))
            RivalGuildSeed.Found(db, store, rivals.All);
        foreach (var guild in store.Where($"g.join_type <> {(int)JoinType.Closed} AND NOT g.is_locked"))
        {
            if (guild.Master >= Rival.FirstUser)
                AnswerApplicants(db, store, guild);
            else
                Visit(db, store, guild);
        }
        Contribute(db, store);
    }

    private void AnswerApplicants(Statements db, GuildStore store, Guild guild)
    {
        var applicants = db.All(
            $"""
            DELETE FROM guild_applications WHERE guild = {guild.Number} AND time <= {calendar.Epoch - AnswerSeconds}
            RETURNING user
            """,
            row => row.GetInt32(0)
        );
        foreach (var applicant in applicants.Take(guild.FreeSeats))
            store.Admit(applicant, guild.Number);
    }

    private void Visit(Statements db, GuildStore store, Guild guild)
    {
        var waiting = db.One<int>($"SELECT count(*) FROM guild_applications WHERE guild = {guild.Number}");
        if (waiting >= MaxWaitingRivals || guild.FreeSeats <= ReservedSeats)
            return;
        var due = calendar.Epoch - VisitSeconds * (guild.Members + waiting);
        if (db.One<long>($"SELECT last_visit FROM guilds WHERE number = {guild.Number}") > due)
            return;
        db.Do($"UPDATE guilds SET last_visit = {calendar.Epoch} WHERE number = {guild.Number}");
        var visitor = rivals
            .All.OrderBy(rival => rival.Chance((int)calendar.Epoch + guild.Number))
            .FirstOrDefault(rival =>
                rival.ProfileOn(calendar.Days.Number).Level >= guild.Info.JoinLevel
                && store.MembershipOf(rival.User) == null
            );
        if (visitor == null)
            return;
        if (guild.Info.JoinType == JoinType.Approval)
            store.Apply(visitor.User, guild.Number);
        else
            store.Admit(visitor.User, guild.Number);
    }

    private void Contribute(Statements db, GuildStore store)
    {
        var today = store.Today;
        var due = db.All(
            $"""
            SELECT user, guild, simulated_day FROM guild_members
            WHERE user >= {Rival.FirstUser} AND simulated_day <> {today}
            """,
            row => (User: row.GetInt32(0), Guild: row.GetInt32(1), Day: row.GetInt32(2))
        );
        var gains = Enum.GetValues<GuildDeed>().ToDictionary(deed => deed, deed => GuildGain.Of(deed, config));
        foreach (var (user, guild, last) in due)
        {
            var rival = rivals.All[user - Rival.FirstUser];
            var days = Enumerable.Range(0, Math.Clamp(today - last, 0, MaxMissedDays));
            store.Credit(user, guild, Sum(days.SelectMany(ago => RivalHabits.DeedsOn(rival, today - ago))));
            store.CopyProfile(user);
            if (RivalHabits.DeedsOn(rival, today) is not { Length: > 0 } deeds)
                continue;
            store.AddToday(user, GuildDeed.CheckIn);
            store.AddToday(user, GuildDeed.Contribution, Sum(deeds).Contribution);
        }
        if (due.Count > 0)
            db.Do($"UPDATE guild_members SET simulated_day = {today} WHERE user >= {Rival.FirstUser}");

        GuildGain Sum(IEnumerable<GuildDeed> deeds) =>
            new(deeds.Sum(deed => gains[deed].Contribution), deeds.Sum(deed => gains[deed].Exp), Coins: 0);
    }
}
