/*
 * Plays guild actions against a test server and checks rights, limits, repeated requests and
 * clocks that go wrong. Actions travel in two ways: names that begin with guild_ are requests of
 * their own and report a refusal in MESSAGE, while the others ride inside a cloud save built by
 * Pay and report it in GACTERR. Refusal hides the difference and returns empty text for success.
 * Found, Join and Populate build guilds through the same requests, so each test also depends on
 * those working. Time matters to many rules, and the tests move the server's clock themselves.
 */
using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class GuildTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestServer server = new();
    /// <summary>
    /// Raised before each save, so that no two saves of a test carry the same number by accident.
    /// xUnit makes a new instance for each test, so it starts at zero.
    /// </summary>
    private int saves;

    /// <summary>
    /// Rivals are simulated players with guilds of their own. With them off, lists and counts hold
    /// only what a test has created; the tests about rivals turn them on again.
    /// </summary>
    public GuildTests() => Set("server_rivals", 0);

    public void Dispose() => server.Dispose();

    // Who may: the Master, a Vice master, a Plain member. Never the master of another guild, nor somebody without one.
    [Theory]
    [InlineData("guild_apply_accept", "applicant", "MV")]
    [InlineData("guild_apply_reject", "applicant", "MV")]
    [InlineData("guild_kick", "member", "MV")]
    [InlineData("guild_kick", "vice", "MV")]
    [InlineData("guild_kick", "master", "")]
    [InlineData("guild_kick", "self", "")]
    [InlineData("guild_kick", "applicant", "")]
    [InlineData("guild_master_delegate", "member", "M")]
    [InlineData("guild_master_delegate", "self", "")]
    [InlineData("guild_master_delegate", "applicant", "")]
    [InlineData("guild_role_set", "member", "MV")]
    [InlineData("guild_role_set", "master", "")]
    [InlineData("guild_role_set", "self", "")]
    [InlineData("guild_info_set", "description", "MV")]
    [InlineData("guild_info_set", "join type", "M")]
    [InlineData("guild_notice_set", "", "MV")]
    [InlineData("guild_checkin", "", "MVP")]
    [InlineData("donate", "", "MVP")]
    [InlineData("guild_leave", "", "VP")]
    public void Only_those_with_the_right_change_a_guild(string action, string about, string allowed)
    {
        // Each letter acts in a world of its own, with the letter added to its names, so one
        // asker's success cannot spoil the next one's attempt. The letters that changed something
        // are kept and form the text compared below.
        var changers = "MVPON".Where(asker =>
        {
            var world = Populate($"{asker}");
            // Populate founds the guild with Approval, so sending Approval again changes only the
            // description, which a vice master may do. Closed changes the join type as well, which
            // is left to the master.
            var fields = Info(about == "join type" ? JoinType.Closed : JoinType.Approval, "New words");
            // Words that name nobody in the world, such as self or description, fall back to the
            // asker.
            fields["targetUserNo"] = User(world.GetValueOrDefault(about) ?? world[$"{asker}"]);
            (fields["gRole"], fields["gNotice"]) = (1, "New words");
            // Taken before the action, through the eyes of players whom the asker's own fate does
            // not affect, so that even a kick or a resignation shows up as a difference.
            var before = State(world);
            var refusal = Refusal(world[$"{asker}"], action, fields);
            var hasChanged = State(world) != before;
            // An empty refusal must go with a visible change, and a refusal with none. O is exempt
            // because the action may succeed in O's own guild, which the state does not show.
            Assert.True(asker == 'O' || hasChanged == (refusal == ""), $"{asker}: {refusal}");
            return hasChanged;
        });

        Assert.Equal(allowed, string.Concat(changers));
    }

    [Theory]
    [InlineData("guild_apply_list", "MVO")]
    [InlineData("guild_notice_read", "MVPO")]
    [InlineData("guild_skill_get", "MVPO")]
    [InlineData("guild_raid_start", "MVPO")]
    [InlineData("guild_raid_result", "")]
    [InlineData("guild_skill_levelup", "")]
    [InlineData("guild_research_complete", "")]
    [InlineData("guild_research_accel", "")]
    [InlineData("raccel", "")]
    [InlineData("research", "MVPO")]
    [InlineData("skillreset", "")]
    [InlineData("create", "N")]
    [InlineData("guild_join", "N")]
    [InlineData("guild_auto_join", "N")]
    [InlineData("guild_apply_cancel", "N")]
    [InlineData("guild_my_apply_list", "MVPON")]
    [InlineData("guild_get_info", "MVPON")]
    [InlineData("guild_search", "MVPON")]
    [InlineData("guild_ranking_get_list", "MVPON")]
    public void The_other_actions_answer_only_those_whom_they_concern(string action, string allowed)
    {
        var world = Populate("");
        // Both guilds of the world take members by application only; this one can be entered at
        // once, which gives an automatic join somewhere to go.
        Found(server.Player("Host"), "Open House");
        var fields = new JsonObject
        {
            ["gNo"] = GuildOf(world["M"]),
            ["skillNo"] = 1,
            ["dmg"] = "5",
            ["gName"] = "Bees",
        };

        // All letters share one world here and ask in this order. Pay writes its numbers into the
        // shared fields, overwriting those of the asker before.
        Assert.Equal(allowed, string.Concat("MVPON".Where(asker => Refusal(world[$"{asker}"], action, fields) == "")));
        // The other master may ask, but sees only the own guild's applicants, not the one who
        // waits at the first guild.
        Assert.Empty(Ask(world["O"], "guild_apply_list").AsArray());
    }

    [Fact]
    public void The_last_seat_goes_to_one_of_many_who_ask_at_once()
    {
        var guild = Found(server.Player("Master"), "Owls");
        var players = Enumerable.Range(0, 26).Select(i => server.Player($"Player {i}")).ToArray();
        // The master and these 18 fill 19 of the 20 seats, which leaves one for the eight who ask
        // next.
        foreach (var player in players[..18])
            Join(player, guild);

        // Join sends a request of its own and does not go through Pay, so the parallel calls leave
        // the save counter alone. Which player wins is open, hence the sorting: the one empty text
        // comes first.
        string[] refusals = [.. players[18..].AsParallel().WithDegreeOfParallelism(8).Select(p => Join(p, guild))];

        Assert.Equal(["", .. Enumerable.Repeat("guild_join_member_full", 7)], refusals.Order());
        Assert.Equal(20, Ask(players[0], "guild_get_info")["GMCNT"].Int());
    }

    [Fact]
    public void Looking_does_not_wait_for_a_write_and_shows_the_power_last_saved()
    {
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        Join(bob, Found(ann, "Owls"));
        // Two powers of 1e308 add up to more than a double can hold, so the sum has to be kept
        // finite. The last two saves replace them, and 3 + 4 gives the 7 expected at the end.
        foreach (var (player, power) in new[] { (ann, "1e308"), (bob, "1e308"), (ann, "3"), (bob, "4") })
        {
            var save = new JsonObject
            {
                ["saveVer"] = ++saves,
                [Wire.TableMark(1)] = "_",
                ["poMax"] = power,
            };
            server.Ask(player, "account_cloud_save", save);
            Assert.InRange(Ask(player, "guild_get_info")["PW"].Number<double>(), 1, double.MaxValue);
        }
        string[] looks = ["guild_get_info", "guild_search", "guild_ranking_get_list", "guild_skill_get"];

        // The looks are made while this write is still open. If one of them needed the write's
        // turn, it would wait for a write that waits for it. ToList makes them run inside, not
        // after it.
        var answers = server.Get<Database>().Write(_ => looks.Select(look => Ask(ann, look)).ToList());

        Assert.Equal("7", answers[0]["PW"].Text());
    }

    [Fact]
    public void A_repeated_donation_counts_once_and_a_new_guild_does_not_renew_the_day()
    {
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        // A wait this short lets Bob return on the same day, so that the refusal after his return
        // comes from the daily limit and not from the wait.
        Set("server_guild_rejoin_seconds", 60);
        var guild = Found(ann, "Owls");
        Join(bob, guild);

        // Both carry payment number 7 but different save numbers, as when a device sends its
        // payment again with a later save.
        var (first, repeat) = (Pay(bob, "donate", [], number: 7), Pay(bob, "donate", [], number: 7));

        Assert.Equal((false, true), (first.ContainsKey("GACTDUP"), repeat.ContainsKey("GACTDUP")));
        // The repeat gets the full result again, yet coins and experience stand at 100, not 200.
        Assert.Equal((100, 100), (repeat["GACT"]!["GCOIN"].Int(), Ask(ann, "guild_get_info")["GEXP"].Int()));
        Ask(bob, "guild_leave");
        Assert.Equal("guild_join_rejoin_cooltime", Join(bob, guild));
        server.Clock.Pass(60);
        Join(bob, guild);
        Assert.Equal("guild_daily_limit", Pay(bob, "donate", [])["GACTERR"].Text());
        server.Clock.Pass(Day);
        Assert.Equal(20, Pay(bob, "donate", [])["GACT"]!["CONTR"].Int());
        // Only each player's last payment can be asked for again.
        Assert.Equal(2, server.Get<Database>().Read(db => db.One<int>($"SELECT count(*) FROM receipts")));
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_neither_the_guild_nor_jewels_waiting()
    {
        var ann = server.Player("Ann");
        Found(ann, "Owls");

        // Each shift is relative: day 0, day 10, back to day 0, then day 1. The return to day 0
        // brings nothing a second time, while day 1 counts as new although the clock has already
        // shown day 10.
        Assert.Equal(("", 1), Visit(days: 0));
        Assert.Equal(("", 2), Visit(days: 10));
        Assert.Equal(("guild_daily_limit", 2), Visit(days: -10));
        Assert.Equal(("", 3), Visit(days: 1));

        (string Refusal, int Mails) Visit(int days)
        {
            server.Clock.Now += TimeSpan.FromDays(days);
            server.Ask(ann, "game_main_check_all");
            return (
                Refusal(ann, "guild_checkin"),
                server.Get<Database>().Read(db => db.One<int>($"SELECT count(*) FROM mails"))
            );
        }
    }

    [Fact]
    public void Late_copies_of_payments_count_for_nothing()
    {
        var ann = server.Player("Ann");
        Found(ann, "Owls");
        JsonObject[] donations = [new(), new(), new()];
        // Pay fills in the objects it is given, so afterwards each holds the complete request and
        // can be sent again unchanged. Only the first was accepted; the other two met the daily
        // limit.
        string[] refusals = [.. donations.Select(fields => Pay(ann, "donate", fields)["GACTERR"].Text())];
        Assert.Equal(["", "guild_daily_limit", "guild_daily_limit"], refusals);

        server.Clock.Pass(Day);
        // On the new day a donation would be allowed again, so only the old payment numbers can
        // keep these copies from counting, including the two that were refused before.
        foreach (var copy in donations)
            server.Ask(ann, "account_cloud_save", copy);

        Assert.Equal(100, Ask(ann, "guild_get_info")["GEXP"].Int());
    }

    [Fact]
    public void Experience_carries_over_into_new_levels_which_bring_seats()
    {
        var ann = server.Player("Ann");
        Found(ann, "Owls");
        // One check-in brings 36,005 points. Two levels use up 36,000 of them, so level 3 begins
        // with 5, and the 20 seats grow to 22.
        Set("i_guild_attendance_exp", 12000 + 24000 + 5);

        var result = Ask(ann, "guild_checkin");

        Assert.Equal([3, 5, 2, 22], ((string[])["GLV", "GEXP", "LVUP", "GMMAX"]).Select(key => result[key].Int()));
        Assert.Equal("guild_daily_limit", Refusal(ann, "guild_checkin"));
    }

    [Fact]
    public void A_device_learns_what_it_missed_although_another_has_done_the_same_since()
    {
        var ann = server.Player("Ann");
        Found(ann, "Owls");
        var missed = CheckIn(ann, 5);
        Rename(ann, "Anna", 6);

        // A new day, because the phone's own check-in would otherwise meet the daily limit and Ask
        // would fail.
        server.Clock.Pass(24 * 3600);
        server.Get<Database>().Write(db => db.Do($"INSERT INTO devices VALUES ({"Ann"}, {"phone"})"));
        var phone = ann.DeepClone().AsObject();
        phone["uid"] = "phone";
        // The copy still carries the key of the first device, so the phone has to start the game
        // itself and take the key it is given.
        phone["lk"] = server.Ask(phone, "game_start_check")["lk"].Text();
        Assert.NotEqual(missed, CheckIn(phone, 10_005));
        Rename(phone, "Annie", 10_006);

        ann = server.Player("Ann");
        // Sending number 5 again returns the answer that this device missed, although the phone
        // has checked in since.
        Assert.Equal(missed, CheckIn(ann, 5));
        // The number of this device's own last renaming, not the phone's 10,006.
        Assert.Equal(6, server.Ask(ann, "game_start_check")["nickVer"].Int());

        string CheckIn(JsonObject player, int number) =>
            Ask(player, "guild_checkin", new() { ["saveVer"] = number }).ToJsonString();

        void Rename(JsonObject player, string name, int number) =>
            server.Ask(player, "account_nickname_change", new() { ["newNickname"] = name, ["saveVer"] = number });
    }

    [Fact]
    public void Limits_hold_for_vice_masters_applications_levels_and_names()
    {
        var world = Populate("");
        var (master, nobody) = (world["M"], world["N"]);
        string Promote(string who) =>
            Refusal(master, "guild_role_set", new() { ["targetUserNo"] = User(world[who]), ["gRole"] = 1 });
        string Name(string name) => Pay(nobody, "create", Info(JoinType.Closed, name: name))["GACTERR"].Text();

        // Populate has already made two vice masters, so P becomes the third and the next one is
        // too many.
        Assert.Equal(("", "guild_role_set_sub_master_full"), (Promote("P"), Promote("member")));
        // Capitals and outer spaces make no new name, and a digit in place of a letter does not
        // hide a bad word.
        Assert.Equal(("guild_create_name_taken", "guild_bad_word"), (Name(" OWLS "), Name("sh1t owls")));
        Assert.All(
            ["Ow\u200Bls", "Owls\u3164", "Ow  ls"],
            name => Assert.Equal("guild_create_name_letters", Name(name))
        );
        Assert.Equal("guild_join_already_applied", Join(world["applicant"], GuildOf(master)));
        Set("i_guild_apply_max", 1);
        // With the limit lowered to 1, the application still waiting at the first guild uses it
        // up.
        Assert.Equal("guild_join_apply_limit", Join(world["applicant"], GuildOf(world["O"])));
        var demanding = Info(JoinType.Immediate);
        demanding["gJoinCondLevel"] = 2;
        Ask(master, "guild_info_set", demanding);
        Assert.Equal("guild_join_low_level", Join(nobody, GuildOf(master)));
    }

    [Fact]
    public void Capitals_with_accents_make_no_other_guild_name()
    {
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        var guild = Found(ann, "École Élan");
        var copy = Pay(bob, "create", Info(JoinType.Closed, name: "école éLAN"));
        Assert.Equal("guild_create_name_taken", copy["GACTERR"].Text());
        // The search, too, has to match the small letter with the capital one in the stored name.
        var found = Ask(bob, "guild_search", new() { ["sKeyword"] = "é" }).AsArray();
        Assert.Equal(guild, Assert.Single(found)!["GNO"].Int());
        Ask(ann, "guild_leave");
        // Ann was the only member, so her leaving ended the guild and freed its name.
        Assert.NotEqual(0, Found(bob, "école éLAN"));
    }

    [Fact]
    public void A_deleted_account_hands_its_guild_to_a_real_member_and_the_last_one_ends_it()
    {
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        var guild = Found(ann, "Owls");
        Join(bob, guild);
        // A simulated player is put in as vice master directly in the database. By rank it would
        // come before Bob, who is a plain member, but a guild must pass to a real player.
        var vice = (User: Rival.FirstUser, Role: (int)GuildRole.ViceMaster);
        server
            .Get<Database>()
            .Write(db =>
                db.Do(
                    $"INSERT INTO guild_members (user, guild, role, simulated_day) VALUES ({vice.User}, {guild}, {vice.Role}, 0)"
                )
            );

        server.Ask(ann, "account_delete");

        Assert.Equal(User(bob), Ask(bob, "guild_get_info")["GLUN"].Int());
        // Without the simulated member Bob is the last one, so his leaving ends the guild, and
        // asking for its number then gives 0.
        server.Get<Database>().Write(db => db.Do($"DELETE FROM guild_members WHERE user = {vice.User}"));
        Assert.Equal(2, Ask(bob, "guild_leave")["LR"].Int());
        Assert.Equal(0, Ask(bob, "guild_get_info", new() { ["gNo"] = guild })["GNO"].Int());
    }

    [Fact]
    public void A_research_needs_coins_level_and_time()
    {
        var ann = server.Player("Ann");
        Found(ann, "Owls");
        JsonObject Start(int skill, int coins) => Pay(ann, "research", new() { ["skillNo"] = skill }, coins: coins);

        Assert.Equal("guild_research_no_coins", Start(1, coins: 99)["GACTERR"].Text());
        Assert.Equal("guild_research_low_level", Start(2, coins: 100)["GACTERR"].Text());
        // The price is 100: 99 coins were too few, and exactly 100 leave 0.
        Assert.Equal(0, Start(1, coins: 100)["GACT"]!["COIN"].Int());
        Assert.Equal("guild_research_state", Start(1, coins: 100)["GACTERR"].Text());
        // The fourth attempt to speed up is refused.
        Assert.Equal(3, Enumerable.Range(0, 4).Count(_ => Refusal(ann, "guild_research_accel") == ""));
        // The research takes 4800 seconds and each speed-up saves 900, so 2100 remain. This stops
        // one second short, and the next second makes it due.
        server.Clock.Pass(4800 - 3 * 900 - 1);
        Assert.Equal("guild_research_not_due", Refusal(ann, "guild_research_complete"));
        server.Clock.Pass(1);
        Assert.Equal(2, Ask(ann, "guild_research_complete")["SK"]![0].Int());
        Assert.Equal("guild_research_not_due", Refusal(ann, "guild_research_complete"));

        server.Clock.Now += TimeSpan.FromDays(10);
        Start(1, coins: 200);
        server.Clock.Now -= TimeSpan.FromDays(10); // it was wrong
        // The start now lies ten days in the future, yet the research completes at once instead of
        // waiting for that day to come round.
        Assert.Equal(3, Ask(ann, "guild_research_complete")["SK"]![0].Int());
    }

    [Fact]
    public void Rivals_take_a_newcomer_check_in_and_apply_until_they_are_turned_off()
    {
        Set("server_rivals", 1);
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        var approving = Ask(ann, "guild_search").AsArray().First(row => row!["GJT"].Int() == 1)!["GNO"].Int();
        // Both applying and founding happen while the clock is ahead, so their times lie in the
        // future once it is set back.
        server.Clock.Now += TimeSpan.FromDays(10);
        Join(ann, approving);
        Found(bob, "Owls", JoinType.Approval);
        Assert.Equal(0, GuildOf(ann));

        server.Clock.Now -= TimeSpan.FromDays(10); // it was wrong
        // Ten minutes are enough for the rivals to accept Ann and for one of them to apply to
        // Bob's guild. User numbers from FirstUser upwards mark a rival.
        server.Clock.Pass(600);

        Assert.Equal(approving, GuildOf(ann));
        Assert.InRange(
            Assert.Single(Ask(bob, "guild_apply_list").AsArray())!["UN"].Int(),
            Rival.FirstUser,
            int.MaxValue
        );
        var before = Contributions();
        server.Clock.Pass(Day);
        Assert.True(Contributions() > before);
        Assert.Contains(Members(ann), member => member!["ATT"].Int() == 1);

        Set("server_rivals", 0);

        // Turning the rivals off takes them out of every answer: Ann is alone in the guild she
        // joined, the ranking keeps only her guild and Bob's, and the rival's application is gone.
        Assert.Equal(User(ann), Assert.Single(Members(ann))!["UN"].Int());
        Assert.Equal(2, Ask(ann, "guild_ranking_get_list").AsArray().Count);
        Assert.Empty(Ask(bob, "guild_apply_list").AsArray());

        int Contributions() => Members(ann).Sum(member => member!["CONTR"].Int());
    }

    [Fact]
    public void The_rivals_guilds_are_never_led_by_a_beginner()
    {
        Set("server_rivals", 1);
        var ann = server.Player("Ann");
        // Looks at days 0, 30, 60 and 90, since the simulated players change as time passes.
        for (var month = 0; month < 4; month++, server.Clock.Pass(30 * Day))
        {
            Assert.All(
                Ask(ann, "guild_search").AsArray(),
                guild =>
                {
                    var members = server.AskForAll(ann, "guild_get_info", new() { ["gNo"] = guild!["GNO"].Int() })[1]!;
                    var levels = members.AsArray().ToLookup(row => row!["UN"].Int(), row => row!["PLV"].Int());
                    // The master needs at least half the highest level in the guild: if that is
                    // 40, then 20 is enough.
                    Assert.True(2 * levels[guild["GLUN"].Int()].Single() >= levels.Max(level => level.Single()));
                }
            );
        }
    }

    private static int User(JsonObject player) => player["userNo"].Int();

    private static JsonObject Info(JoinType type, string description = "", string name = "") =>
        new()
        {
            ["gName"] = name,
            ["gJoinType"] = (int)type,
            ["gDesc"] = description,
        };

    /// <summary>A guild with every role and an applicant, another guild's master, and somebody without one.</summary>
    private Dictionary<string, JsonObject> Populate(string suffix)
    {
        var world = "M V P O N vice member applicant"
            .Split(' ')
            .ToDictionary(who => who, who => server.Player(who + suffix));
        var master = world["master"] = world["M"];
        var guild = Found(master, "Owls" + suffix, JoinType.Approval);
        Found(world["O"], "Foxes" + suffix, JoinType.Approval);
        Join(world["applicant"], guild);
        // The guild takes members by application, so Join only applies and the master has to
        // accept before a role can be set. The applicant above is left waiting on purpose.
        foreach (var (who, role) in ((string, int)[])[("V", 1), ("vice", 1), ("P", 0), ("member", 0)])
        {
            Join(world[who], guild);
            var target = new JsonObject { ["targetUserNo"] = User(world[who]), ["gRole"] = role };
            Ask(master, "guild_apply_accept", target);
            Ask(master, "guild_role_set", target);
        }
        // Not a player but the fields of a request, which State uses to ask for this guild.
        world["guild"] = new JsonObject { ["gNo"] = guild };
        return world;
    }

    /// <summary>All that can be seen of the first guild.</summary>
    private string State(Dictionary<string, JsonObject> world) =>
        server.AskForAll(world["N"], "guild_get_info", world["guild"]).ToJsonString()
        + Ask(world["applicant"], "guild_my_apply_list").ToJsonString();

    private JsonArray Members(JsonObject player) => server.AskForAll(player, "guild_get_info")[1]!.AsArray();

    /// <summary>
    /// 0 for a player without a guild.
    /// </summary>
    private int GuildOf(JsonObject player) => server.Ask(player, "game_main_check_all")["gdNo"].Int();

    private int Found(JsonObject player, string name, JoinType type = JoinType.Immediate) =>
        Pay(player, "create", Info(type, name: name))["GACT"]!["GNO"].Int();

    /// <summary>
    /// Empty text means that the request was accepted; in a guild that approves its members this is
    /// only an application.
    /// </summary>
    private string Join(JsonObject player, int guild) => Refusal(player, "guild_join", new() { ["gNo"] = guild });

    /// <summary>
    /// For actions that must succeed: the last element of the reply holds the status, and any
    /// message there fails the test. The first holds the answer itself.
    /// </summary>
    private JsonNode Ask(JsonObject player, string action, JsonObject? fields = null)
    {
        var reply = server.AskForAll(player, action, fields);
        Assert.Equal("", reply[^1]!["MESSAGE"].Text());
        return reply[0]!;
    }

    /// <summary>
    /// Payments need an object for their fields, since Pay writes into it, and always bring 100
    /// coins.
    /// </summary>
    private string Refusal(JsonObject player, string action, JsonObject? fields = null) =>
        action.StartsWith("guild_", StringComparison.Ordinal)
            ? server.Ask(player, action, fields)["MESSAGE"].Text()
            : Pay(player, action, fields!, coins: 100)["GACTERR"].Text();

    /// <summary>
    /// Sends a guild payment inside a cloud save. The save number is new each time; the payment
    /// number is the one given or else 100 plus the counter, so that automatic ones begin at 101
    /// and do not meet a small one chosen by a test, such as 7.
    /// </summary>
    private JsonObject Pay(JsonObject player, string act, JsonObject fields, int number = 0, int coins = 0)
    {
        (fields["saveVer"], fields["guildAct"], fields["gdSeq"]) = (++saves, act, number > 0 ? number : 100 + saves);
        (fields[Wire.TableMark(1)], fields["guildCoin"]) = ("_", coins);
        return server.Ask(player, "account_cloud_save", fields);
    }

    private void Set(string key, int value) => server.Get<Config>().Set(key, $"{value}");
}
