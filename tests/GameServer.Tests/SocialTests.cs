using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class SocialTests : IDisposable
{
    private readonly TestServer server = new();
    private int saves;

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_new_player_starts_low_among_the_rivals_and_climbs()
    {
        var player = server.Player("Ann");

        int[] ranks =
        [
            .. ((int[])[-1, 0, 55, 455, 1999]).Select(stage => Save(player, ("stgClear", stage))["msr"].Int()),
        ];

        Assert.Equal(0, ranks[0]);
        Assert.InRange(ranks[1], 800, 1001);
        Assert.InRange(ranks[2], 400, ranks[1] - 50);
        Assert.InRange(ranks[3], 100, 400);
        Assert.Equal(1, ranks[4]);
    }

    [Fact]
    public void Rivals_have_names_that_a_player_could_have_and_advance_from_day_to_day()
    {
        var rivals = server.Get<Rivals>().All;

        Assert.Equal(3000, rivals.Select(rival => rival.Nickname.ToLowerInvariant()).Distinct().Count());
        Assert.All(rivals, rival => Nicknames.Check(rival.Nickname, region: 1));
        foreach (var day in (int[])[0, 1125, 20_000])
        {
            Assert.All(rivals, rival => Assert.Equal(9, rival.ProfileOn(day).Party.Distinct().Count()));
            Assert.InRange(
                rivals.Count(rival => rival.ProfileOn(day + 1).Stage > rival.ProfileOn(day).Stage),
                500,
                3000
            );
        }
    }

    // The scores of a simulated player with an hour a day, on days 7, 30, 57 and 85.
    [Theory, InlineData(10.8, 9.6), InlineData(13.15, 11.55), InlineData(15.1, 13.4), InlineData(15.9, 14)]
    public void A_raid_has_rivals_just_above_and_below(double worldScore, double trialScore)
    {
        var today = server.Get<Calendar>().Days.Number;
        AssertIsAmong(Board.WorldRaidOdd, worldScore);
        AssertIsAmong(Board.TrialRaidOdd, trialScore);

        void AssertIsAmong(Board board, double score)
        {
            var scores = server.Get<Rivals>().All.Select(rival => rival.ScoreOn(board, today)).ToList();
            Assert.Contains(scores, other => other > score && other < score + 0.1);
            Assert.Contains(scores, other => other < score && other > score - 0.1);
            Assert.InRange(scores.Count(other => other > score), 20, 1500);
        }
    }

    [Fact]
    public void Equal_scores_get_different_ranks_and_the_power_board_keeps_the_best()
    {
        server.Get<Config>().Set("server_rivals", "0");
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        Save(bob, ("stgClear", 9), ("poMax", 500));
        Save(ann, ("stgClear", 9), ("poMax", 400));
        Save(bob, ("poMax", 100));

        Assert.Equal((1, 2), (RankOf(ann, Board.Stage), RankOf(bob, Board.Stage)));
        Assert.Equal((2, 1), (RankOf(ann, Board.Power), RankOf(bob, Board.Power)));
        Assert.Equal(0, RankOf(ann, Board.Trial));
    }

    [Theory, InlineData(0, 2), InlineData(1, 1), InlineData(2, 0)]
    public void A_raid_score_is_ranked_in_its_week_and_the_next(int weeksAway, int rankedBoards)
    {
        var player = server.Player("Ann");
        var lastPlayed = server.Get<Calendar>().Weeks.Number - weeksAway;

        Save(player, ("reWeek1", lastPlayed), ("wrRecordN1", 30), ("wrRecordN2", 30));

        Assert.Equal(rankedBoards, RankOf(player, Board.WorldRaidOdd) + RankOf(player, Board.WorldRaidEven));
    }

    [Theory]
    [InlineData("bobby", "")]
    [InlineData("TAKEN", "account_nickname_change_duplicated")]
    [InlineData("ÉLAN", "account_nickname_change_duplicated")]
    [InlineData("Isolde", "account_nickname_change_duplicated")]
    [InlineData("xXshitXx", "account_register_nickname_wrong_error")]
    [InlineData("ninechars", "account_register_nickname_length_error")]
    public void A_new_name_is_checked_by_the_server_too(string name, string refusal)
    {
        var (ann, bob, cara) = (server.Player("Ann"), server.Player("Bob"), server.Player("Cara"));
        server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET region = 5"));
        Rename(ann, "Taken");
        Rename(cara, "Élan");
        Rename(bob, "Bobby");

        Assert.Equal(refusal, Rename(bob, name)["MESSAGE"].Text());
    }

    [Theory, InlineData("@1234"), InlineData("Anna\u200B"), InlineData("Anna\u3164"), InlineData("\u2060[GM]")]
    public void Neither_a_new_player_nor_a_renamed_one_gets_more_than_letters_and_digits(string name)
    {
        var anna = server.Player("Anna");
        server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET region = 5"));
        var eve = TestServer.Stranger("eve");
        (eve["lt"], eve["utcOff"]) = ("ENG", "0");

        JsonObject[] answers =
        [
            Rename(anna, name),
            server.Ask(eve, "game_start_check", new() { ["newNickname"] = name }),
        ];

        Assert.All(answers, answer => Assert.Equal("account_nickname_special_error", answer["MESSAGE"].Text()));
    }

    [Fact]
    public void A_late_copy_of_a_rename_does_not_undo_a_newer_one()
    {
        var ann = server.Player("Ann");

        foreach (var (name, number) in new[] { ("First", 1), ("Second", 2), ("First", 1) })
            server.Ask(ann, "account_nickname_change", new() { ["newNickname"] = name, ["saveVer"] = number });

        Assert.Equal("Second", server.Get<Database>().Read(db => db.One<string>($"SELECT nickname FROM accounts")));
    }

    [Fact]
    public void The_operator_may_allow_longer_names()
    {
        server.Get<Config>().Set("i_nickname_max", "9");

        Assert.Equal("", Rename(server.Player("Ann"), "ninechars")["MESSAGE"].Text());
    }

    [Fact]
    public void Nobody_claims_the_mail_of_another_or_an_expired_one()
    {
        var (ann, bob) = (server.Player("Ann"), server.Player("Bob"));
        long Send(int days) =>
            server
                .Get<Database>()
                .Write(db =>
                    Mailbox.Send(db, ann["userNo"].Int(), 5, 10, "", server.Get<Calendar>().Now.AddDays(days))
                );
        JsonObject Claim(JsonObject player, long mail) =>
            server.Ask(player, "mail_get_reward", new() { ["mn"] = mail });
        var (fresh, expired) = (Send(days: 1), Send(days: -1));

        Assert.Equal("mail_gone", Claim(bob, fresh)["MESSAGE"].Text());
        Assert.Equal("mail_gone", Claim(ann, expired)["MESSAGE"].Text());
        Assert.Equal((10, 10), (Claim(ann, fresh)["gem"].Int(), Claim(ann, fresh)["gem"].Int()));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_welcome_gift_waits_however_long_its_player_is_away(bool isOfOlderServer)
    {
        var ann = server.Player("Ann");
        server.Ask(ann, "game_main_check_all");
        if (isOfOlderServer)
        {
            server
                .Get<Database>()
                .Write(db =>
                {
                    var ended = db.Do($"UPDATE mails SET ends = {server.Get<Calendar>().Epoch + 30 * 86_400}");
                    Mailbox.KeepWelcomeGifts(db);
                    return ended;
                });
        }
        server.Clock.Now += TimeSpan.FromDays(400);

        Assert.Equal(300, server.Ask(ann, "mail_get_reward_all")["gem"].Int());
    }

    [Fact]
    public void A_claim_of_all_is_answered_again_until_the_game_has_saved_that_it_paid()
    {
        var ann = server.Player("Ann");
        var mail = server
            .Get<Database>()
            .Write(db => Mailbox.Send(db, ann["userNo"].Int(), 5, 10, "", server.Get<Calendar>().Now.AddDays(1)));
        string Claim() => server.AskForAll(ann, "mail_get_reward_all").ToJsonString();

        var first = Claim();

        Assert.Equal(first, Claim());
        var save = JsonNode.Parse($$"""{"saveVer":1,"a1":"_","gotMailNo1":"{{mail}}"}""")!;
        server.Ask(ann, "account_cloud_save", save.AsObject());
        Assert.StartsWith("[[],", Claim());
    }

    [Theory]
    [InlineData("What the FuCk, sh1t!", "What the ****, ****!")]
    [InlineData("a classy grape of 455, ass", "a classy grape of 455, ***")]
    [InlineData("이 병신아", "이 **아")]
    public void Bad_words_are_masked_and_harmless_ones_that_contain_them_are_not(string text, string masked) =>
        Assert.Equal(masked, WordFilter.ReplaceBadWords(text));

    private JsonObject Rename(JsonObject player, string name) =>
        server.Ask(player, "account_nickname_change", new() { ["newNickname"] = name });

    private int RankOf(JsonObject player, Board board) => server.Ask(player, "ranking_get_personal")[board.Key()].Int();

    private JsonObject Save(JsonObject player, params (string Key, int Value)[] cells)
    {
        var save = new JsonObject { ["saveVer"] = ++saves, [Wire.TableMark(1)] = "_" };
        foreach (var (key, value) in cells)
            save[key] = value;
        return server.Ask(player, "account_cloud_save", save);
    }
}
