using Xunit;

namespace GameServer.Tests;

public sealed class StartTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("start-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_server_whose_port_is_taken_closes_its_database()
    {
        using var other = new TestServer();
        await Assert.ThrowsAsync<IOException>(() =>
            LocalServer.Start(new ServerOptions(folder) { Port = other.Url.Port })
        );
        Assert.False(File.Exists(Path.Combine(folder, "server.db-wal"))); // which goes with the last connection
    }

    [Fact]
    public async Task A_damaged_database_costs_an_hour_at_most()
    {
        var clock = new ManualClock();
        var (running, restarted) = (Path.Combine(folder, "server.db"), Path.Combine(folder, "restarted", "server.db"));
        await using var server = await LocalServer.Start(new ServerOptions(folder) { Time = clock });
        server.Get<Config>().Set("word", "kept");

        Assert.True(SpinWait.SpinUntil(() => WordAfterAnHour() == "kept", TimeSpan.FromMinutes(2)));

        string WordAfterAnHour()
        {
            clock.Tick(TimeSpan.FromHours(1)); // not heard while the server's timers are still being made
            Directory.CreateDirectory(Path.GetDirectoryName(restarted)!);
            File.WriteAllText(restarted, "damaged");
            File.Copy(running + ".backup", restarted + ".backup", overwrite: true);
            using var database = new Database(restarted, _ => { });
            return new Config(database).Text("word", "lost");
        }
    }

    [Theory]
    [InlineData("nickname", true)] // without which no start succeeds
    [InlineData("jewels", true)]
    [InlineData("nickname", false)]
    public void A_wrong_letter_in_the_name_of_a_column_is_damage_like_any_other(string column, bool hasBackup)
    {
        var path = Path.Combine(folder, "server.db");
        using (var before = new Database(path, _ => { }))
        {
            new Config(before).Set("word", "kept");
            before.RenewBackup();
            using var file = new Statements($"Data Source={path};Pooling=False");
            file.Script($"ALTER TABLE accounts RENAME COLUMN {column} TO wrong");
        } // which renews no backup from the damaged file
        if (!hasBackup)
            File.Delete(path + ".backup");

        var damaged = new List<string>();
        using var database = new Database(path, damaged.Add);

        Assert.Equal([path], damaged);
        Assert.True(File.Exists(path + ".damaged"));
        Assert.Equal(hasBackup ? "kept" : "lost", new Config(database).Text("word", "lost"));
    }

    [Theory, InlineData(true, "gold=20"), InlineData(false, "")]
    public void A_wrong_byte_inside_a_save_costs_that_save_at_most(bool hasBackup, string repaired)
    {
        var path = Path.Combine(folder, "server.db");
        using (var older = new Database(path, _ => { })) // whose saves have no summaries yet
            older.Write(db => Save(db, gold: 20));
        if (!hasBackup)
            File.Delete(path + ".backup");
        using (var file = new Statements($"Data Source={path};Pooling=False"))
            Damage(file);

        using var database = new Database(path, _ => { });
        Assert.Equal(repaired, database.Read(Cells));

        database.Write(db => Save(db, gold: 30));
        database.RenewBackup();
        database.Write(Damage);
        database.RenewBackup();
        Assert.Equal("gold=30", database.Read(Cells));
        Assert.Empty(database.Read(db => SaveSummary.Of(db, 1)));

        static bool Save(Statements db, int gold) =>
            SavedCells
                .Of(db, 1)
                .Merge(1, new SaveChanges(new() { ["a1"] = "_", ["gold"] = $"{gold}" }))
                .TryStore(db, 1);

        static int Damage(Statements db)
        {
            var cells = db.One<byte[]>($"SELECT cells FROM saves")!;
            cells[cells.Length / 2] ^= 1;
            return db.Do($"UPDATE saves SET cells = {cells}") + db.Do($"UPDATE save_summaries SET cells = '{{'");
        }

        static string Cells(Statements db) =>
            string.Join(' ', SavedCells.Of(db, 1).ToJson().Select(cell => $"{cell.Key}={cell.Value}"));
    }

    [Fact]
    public void Names_of_an_older_server_are_kept_and_found_without_reading_all_others()
    {
        var path = Path.Combine(folder, "server.db");
        string[] names = ["Élan", "élan", .. Enumerable.Range(0, 3000).Select(i => $"É{i}")];
        using (var older = new Database(path, _ => { }))
            older.Write(db => names.Sum(name => AddPlayerAndGuild(db, name)));

        using var database = new Database(path, _ => { });
        var kept = database.Read(db => db.All($"SELECT nickname FROM accounts ORDER BY user", row => row.GetString(0)));
        Assert.Equal(names, kept);
        Assert.Equal((true, true), database.Read(db => AreTaken(db, "ÉLAN")));
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Equal((true, true), database.Read(db => AreTaken(db, "é2999")));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000);

        static int AddPlayerAndGuild(Statements db, string name) =>
            db.Do(
                $"""
                INSERT INTO accounts (sign_in, region, server, nickname, device) VALUES ({name}, 1, 1, {name}, '');
                INSERT INTO guilds (name, mark, pattern, join_type, join_level, description, last_visit)
                VALUES ({name}, 1, 1, 1, 1, '', 0)
                """
            );

        static (bool, bool) AreTaken(Statements db, string name) =>
            (
                Nicknames.IsTaken(db, name),
                new GuildStore(db, new Calendar(TimeProvider.System), rivals: null!).Found(name, new(1, 1, 0, 1, ""), 1)
                    == 0
            );
    }

    [Fact]
    public void A_wrong_byte_in_the_name_of_a_device_locks_nobody_out()
    {
        var path = Path.Combine(folder, "server.db");
        using (var database = new Database(path, _ => { }))
            database.Write(db =>
                db.Do(
                    $"""
                    INSERT INTO accounts (sign_in, region, server, nickname, device) VALUES ('GUEST', 1, 1, 'Robin', 'home');
                    INSERT INTO devices VALUES ('GUEST', 'hole')
                    """
                )
            );

        using var restarted = new Database(path, _ => { });
        Assert.True(restarted.Read(db => Logins.IsTrusted(db, "GUEST", "home")));
    }

    [Fact]
    public async Task Only_the_owner_reads_the_files_of_a_server()
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var old = Path.Combine(folder, "server.db.damaged");
        File.WriteAllText(old, "of an older server");
        File.SetUnixFileMode(old, OwnerOnly | UnixFileMode.GroupRead | UnixFileMode.OtherRead);

        await using var server = await LocalServer.Start(new ServerOptions(folder));

        string[] files = [.. Directory.EnumerateFiles(folder)];
        Assert.Contains(Path.Combine(folder, "server.db-wal"), files);
        foreach (var file in files)
            Assert.Equal((file, OwnerOnly), (file, File.GetUnixFileMode(file)));
    }

    [Theory, InlineData("--port", "0"), InlineData("mail", "*", "1", "1", "1")]
    public async Task A_database_that_cannot_be_opened_is_reported(params string[] options)
    {
        Directory.CreateDirectory(Path.Combine(folder, "server.db"));
        Assert.Equal(1, await Program.Main(["--data", folder, .. options]));
    }
}
