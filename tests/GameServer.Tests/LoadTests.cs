/*
 * Checks that slow, heavy or excessive work does not keep other players waiting. Some tests use
 * the password and turn-taking classes directly and look at which tasks have finished before
 * awaiting them; the others send requests to a running test server, one of them over a bare socket
 * because the request has to stay incomplete.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

/// <summary>Who waits for whom when a server has much to do.</summary>
public sealed class LoadTests
{
    [Fact]
    public async Task Wrong_passwords_hold_nobody_up_and_too_many_do_not_even_wait()
    {
        using var server = new TestServer();
        var passwords = server.Get<Passwords>();

        // ToList starts all six before any is awaited, so the state checked next shows who has to
        // wait.
        var guesses = Enumerable
            .Range(0, 6)
            .Select(i => passwords.SignIn("anna", $"a wrong one {i}", false, "there"))
            .ToList();

        // The fifth guess is still being worked on, while the sixth is refused at once, without
        // costing any password work.
        Assert.Equal((false, true), (guesses[4].IsCompleted, guesses[5].IsCompleted));
        var problems = (await Task.WhenAll(guesses)).Select(result => result.Problem);
        Assert.Equal([.. Enumerable.Repeat("AccountWrongPassword", 5), "AccountLocked"], problems);
    }

    [Fact]
    public async Task Heavy_work_waits_for_its_turn()
    {
        var limit = new ConcurrencyLimit(2);
        var turns = Enumerable.Range(0, 3).Select(_ => limit.Enter()).ToList();
        Assert.Equal([true, true, false], turns.Select(turn => turn.IsCompleted));
        (await turns[0]).Dispose();
        await turns[2];
    }

    /// <summary>
    /// The limit lies between the two counts: 9,000 fields are read and the unknown action is
    /// answered, while 11,000 are refused as wrong data.
    /// </summary>
    [Theory, InlineData(9_000, "tarnwickello_champs_developing"), InlineData(11_000, "serveraction_wrong_data_1")]
    public void A_request_has_no_more_fields_than_a_save(int count, string message)
    {
        using var server = new TestServer();
        var fields = Enumerable.Range(0, count).Select(i => KeyValuePair.Create($"{i}", (JsonNode?)i));
        Assert.Equal(message, server.Ask(TestServer.Stranger("anna"), "unknown", new(fields))["MESSAGE"].Text());
    }

    /// <summary>Takes half a minute, in which it does nothing.</summary>
    [Fact]
    public async Task A_request_whose_last_byte_never_comes_is_given_up()
    {
        const int Length = 500_000;
        var ct = TestContext.Current.CancellationToken;
        using var server = new TestServer();
        using var client = new TcpClient();
        await client.ConnectAsync(server.Url.Host, server.Url.Port, ct);
        var head =
            $"POST {Wire.ActionPath} HTTP/1.1\r\nHost: game\r\nContent-Length: {Length}\r\n"
            + "Content-Type: application/x-www-form-urlencoded\r\n\r\n";
        // One byte fewer than the header promises, so the server keeps waiting for the rest.
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head + new string('a', Length - 1)), ct);

        // The read ends when the server answers or closes the connection. The ten minutes only
        // keep a failing test from hanging.
        await client.GetStream().ReadAsync(new byte[1], ct).AsTask().WaitAsync(TimeSpan.FromMinutes(10), ct);
    }

    /// <summary>The clock stands still, so nobody is let in later.</summary>
    [Fact]
    public void A_school_class_begins_at_once_behind_one_address()
    {
        // Supplies the default limits, so that the test runs with these and not with limits of its
        // own.
        var usual = new ServerOptions("");
        using var server = new TestServer(usual.RequestsPerSecond, usual.NewAccountsPerHour);
        (string Action, JsonObject Fields)[] steps =
        [
            ("game_first_setting_version", []),
            .. Enumerable.Repeat(("funnel_boot_put", new JsonObject { ["ev"] = "set_ok" }), 10),
            ("game_start_check", []),
            ("game_start_check", []), // in the region that the first has named
            ("game_start_check", new() { ["newNickname"] = Wire.AnyNickname }),
        ];

        // All 30 children take one step before any takes the next, which makes 14 steps and 420
        // requests. The query is lazy, so they are sent while the assertion goes through the
        // results.
        var results =
            from step in steps
            from child in Enumerable.Range(0, 30)
            select server.Ask(TestServer.Stranger($"child {child}"), step.Action, step.Fields)["RESULT"].Text();

        Assert.All(results, result => Assert.Equal("true", result));
    }
}
