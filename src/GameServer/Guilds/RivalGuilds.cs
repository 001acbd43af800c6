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
            {
                Step(now.AreOn);
                done = now;
            }
        }
    }

    // Each guild and each member is a short transaction, so that no number of them holds up the players.
    private void Step(bool areOn)
    {
        if (!areOn)
        {
            Write((db, _) => db.Do($"DELETE FROM guild_applications WHERE user >= {Rival.FirstUser}"));
            foreach (var member in Members())
                Write((_, store) => store.Remove(member.User));
            return;
        }
        if (Members().Count == 0)
            Write((db, store) => RivalGuildSeed.Found(db, store, rivals.All));
        var guilds = database.Read(db =>
            db.All(
                $"SELECT number FROM guilds WHERE join_type <> {(int)JoinType.Closed} AND NOT is_locked",
                row => row.GetInt32(0)
            )
        );
        foreach (var number in guilds)
            Write((db, store) => AdmitTo(db, store, number));
        var today = database.Read(db => PlayDay.Today(db, calendar));
        var due = Members().FindAll(member => member.Day != today);
        foreach (var (user, _, day) in due)
            Write((db, store) => Contribute(db, store, user, day));
        foreach (var guild in due.Select(member => member.Guild).Distinct())
            Write((db, store) => ReplaceWeakMaster(db, store, guild));
    }

    private List<(int User, int Guild, int Day)> Members() =>
        database.Read(db =>
            db.All(
                $"SELECT user, guild, simulated_day FROM guild_members WHERE user >= {Rival.FirstUser}",
                row => (row.GetInt32(0), row.GetInt32(1), row.GetInt32(2))
            )
        );

    private void Write(Action<Statements, GuildStore> work) =>
        database.Write(db =>
        {
            work(db, new GuildStore(db, calendar, rivals));
            return 0;
        });

    private void AdmitTo(Statements db, GuildStore store, int number)
    {
        if (store.Find(number) is not { } guild)
            return;
        if (guild.Master >= Rival.FirstUser)
            AnswerApplicants(db, store, guild);
        else
            Visit(db, store, guild);
    }

    // Here and below, a later time than now comes from a clock that was ahead, and keeps nobody waiting.
    private void AnswerApplicants(Statements db, GuildStore store, Guild guild)
    {
        var now = calendar.Epoch;
        var applicants = db.All(
            $"""
            DELETE FROM guild_applications
            WHERE guild = {guild.Number} AND (time <= {now - AnswerSeconds} OR time > {now}) RETURNING user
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
        var last = db.One<long>($"SELECT last_visit FROM guilds WHERE number = {guild.Number}");
        if (last > due && last <= calendar.Epoch)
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

    private void Contribute(Statements db, GuildStore store, int user, int last)
    {
        if (store.MembershipOf(user) is not { Guild: var guild })
            return;
        var (rival, today) = (rivals.All[user - Rival.FirstUser], store.Today);
        var days = Enumerable.Range(0, Math.Clamp(today - last, 0, MaxMissedDays));
        store.Credit(user, guild, Sum(days.SelectMany(ago => RivalHabits.DeedsOn(rival, today - ago))));
        store.CopyProfile(user);
        if (RivalHabits.DeedsOn(rival, today) is { Length: > 0 } deeds)
        {
            store.AddToday(user, GuildDeed.CheckIn);
            store.AddToday(user, GuildDeed.Contribution, Sum(deeds).Contribution);
        }
        db.Do($"UPDATE guild_members SET simulated_day = {today} WHERE user = {user}");
    }

    // A rival may fall far behind the others, or start over. The highest one then leads, and they swap their roles.
    private static void ReplaceWeakMaster(Statements db, GuildStore store, int guild)
    {
        var members = db.All(
            $"""
            SELECT user, level, role FROM guild_members JOIN guild_profiles USING (user)
            WHERE guild = {guild} AND user >= {Rival.FirstUser} ORDER BY level DESC, user
            """,
            row => (User: row.GetInt32(0), Level: row.GetInt32(1), Role: (GuildRole)row.GetInt32(2))
        );
        var master = members.Find(member => member.Role == GuildRole.Master);
        if (master.User == 0 || 2 * master.Level >= members[0].Level)
            return;
        store.SetRole(master.User, members[0].Role);
        store.SetRole(members[0].User, GuildRole.Master);
    }

    private GuildGain Sum(IEnumerable<GuildDeed> deeds)
    {
        var gains = deeds.Select(deed => GuildGain.Of(deed, config)).ToList();
        return new(gains.Sum(gain => gain.Contribution), gains.Sum(gain => gain.Exp), Coins: 0);
    }
}
