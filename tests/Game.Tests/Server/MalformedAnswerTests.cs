/*
 * Feeds broken and unexpected answers to the client. Two tests call ServerAnswer.Read directly, to
 * pin down how plain error texts and the RESULT field become an outcome. The others go through
 * PlayWith, which runs a whole game whose HTTP handler, AnswerRewriter, opens the real server's
 * replies, lets the test's callback spoil them and seals them again. PlayWith has no asserts of
 * its own, so such a test fails through an exception that reaches it.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using System.Web;
using Protocol;
using Xunit;

namespace Game.Tests.Server;

/// <summary>Whatever the server says, the game goes on and has no failure to log.</summary>
public sealed class MalformedAnswerTests : IDisposable
{
    private readonly TestServer testServer = new();

    public void Dispose() => testServer.Dispose();

    /// <summary>
    /// The start of the text matters: with "x " before it, SERVER_CONNECT_FAIL is an unknown error.
    /// SERVER_ERROR on its own is the one row that counts as a failed server and has no message
    /// term; with known words after it, a more exact message is chosen.
    /// </summary>
    [Theory]
    [InlineData("SERVER_CONNECT_FAIL", Outcome.Handled, "MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD")]
    [InlineData("x SERVER_CONNECT_FAIL", Outcome.Handled, "MESSAGE_NETWORK_UNKNOWN_ERROR")]
    [InlineData("SERVER_ERROR", Outcome.ServerFailed, null)]
    [InlineData("SERVER_ERROR500", Outcome.Handled, "MESSAGE_INTERNAL_SERVER_ERROR")]
    [InlineData(
        "SERVER_ERROR Connect failed : Too many connections",
        Outcome.Handled,
        "MESSAGE_SERVER_TOO_MANY_CONNECTION"
    )]
    [InlineData("SERVER_ERROR Connect failed", Outcome.Handled, "MESSAGE_SERVER_CONNECTION_FAIL")]
    [InlineData("", Outcome.Handled, "MESSAGE_NETWORK_UNKNOWN_ERROR")]
    [InlineData("<html>504 Gateway Time-out</html>", Outcome.Handled, "MESSAGE_NETWORK_UNKNOWN_ERROR")]
    [InlineData("D:::", Outcome.Handled, "MESSAGE_NETWORK_UNKNOWN_ERROR")]
    public void A_plain_text_error_maps_to_its_message(string body, Outcome outcome, string? term)
    {
        var answer = ServerAnswer.Read(body, new Envelope(testServer.Server.Keys));

        Assert.Equal((outcome, term), (answer.Outcome, answer.Plain!.Term));
    }

    /// <summary>
    /// An unknown name counts as done, while an empty result is a refusal like FALSE. Letter case
    /// varies between the rows for true and false.
    /// </summary>
    [Theory]
    [InlineData("true", Outcome.Done)]
    [InlineData("FALSE", Outcome.Refused)]
    [InlineData("", Outcome.Refused)]
    [InlineData("some_name", Outcome.Done)]
    [InlineData("SE", Outcome.Handled)]
    public void The_result_field_decides_the_outcome(string result, Outcome outcome)
    {
        var envelope = new Envelope(testServer.Server.Keys);

        Assert.Equal(
            outcome,
            ServerAnswer.Read(envelope.SealReply([new JsonObject { ["RESULT"] = result }]), envelope).Outcome
        );
    }

    [Fact]
    public void Answers_with_nonsense_in_their_fields_harm_nothing()
    {
        // Wrong types, numbers beyond int or double, a format string with too many placeholders, a
        // very long run of digits and nested values. The null entry becomes a JSON null in the
        // answer.
        JsonNode?[] nonsense =
        [
            null,
            true,
            -1,
            0,
            1,
            99,
            int.MaxValue,
            long.MinValue,
            JsonNode.Parse("1e999"),
            "",
            "NaN",
            "{0}{9}",
            "|||",
            new string('9', 5000),
            new JsonArray(1, null, new JsonObject()),
            new JsonObject { ["nickname"] = new JsonArray() },
        ];
        for (var player = 0; player < 12; player++)
        {
            PlayWith(
                $"device {player}",
                (all, random) =>
                {
                    // The last element of a reply holds the result fields. Up to three of them get
                    // a new value, and the same one may be hit twice; keys are neither added nor
                    // removed.
                    var fields = (JsonObject)all[^1]!;
                    for (var changes = random.Next(4); changes > 0; changes--)
                    {
                        fields[fields.ElementAt(random.Next(fields.Count)).Key] = Any(random);
                    }
                    // With a single element, index 0 would be the result object itself, which the
                    // cast above needs, so only longer replies lose their first element, one time
                    // in four.
                    if (all.Count > 1 && random.Next(4) == 0)
                    {
                        all[0] = Any(random);
                    }
                },
                seed: player
            );
        }

        // A JsonNode can have only one parent, so the shared value must be cloned before it goes
        // into another answer.
        JsonNode? Any(Random random) => nonsense[random.Next(nonsense.Length)]?.DeepClone();
    }

    /// <summary>Answers that were found by chance and did harm, before they were handled.</summary>
    [Theory]
    [InlineData("gameData", "[1]")]
    public void Answers_found_by_fuzzing_do_no_harm(string field, string value) =>
        PlayWith("device", (all, _) => all[^1]![field] = JsonNode.Parse(value));

    private void PlayWith(string device, Action<JsonArray, Random> rewrite, int seed = 0)
    {
        var envelope = new Envelope(testServer.Server.Keys);
        using var game = testServer.Play(
            device,
            address => address.CreateHandler = () => new AnswerRewriter(envelope, rewrite, seed)
        );
        var client = QVServerAction.Ins;
        // Ten rounds of a check and a save give the rewriter many answers to spoil, with frames
        // between them for the game to act on what came back.
        for (var i = 0; i < 10; i++)
        {
            game.Frames(10);
            client.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
            client.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
        }
        game.Frames(3);
    }

    /// <summary>
    /// Changes each answer on its way. Requests of one frame may overtake each other, so every action has random numbers
    /// of its own, and all runs of a test change the same answers alike.
    /// </summary>
    private sealed class AnswerRewriter(Envelope envelope, Action<JsonArray, Random> rewrite, int seed)
        : DelegatingHandler(new SocketsHttpHandler())
    {
        /// <summary>
        /// Requests can run at the same time, so the dictionary must be concurrent. Random is not
        /// thread-safe either, hence the lock around its use.
        /// </summary>
        private readonly ConcurrentDictionary<string, Random> randoms = [];

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancellationToken
        )
        {
            // Reading the content buffers it, so the same request can still be sent on afterwards.
            var form = HttpUtility.ParseQueryString(await request.Content!.ReadAsStringAsync(cancellationToken));
            var action = envelope.OpenRequest(form[Envelope.Field]!)["action"];
            using var answer = await base.SendAsync(request, cancellationToken);
            var all = envelope.OpenReply(await answer.Content.ReadAsStringAsync(cancellationToken));
            // The seed adds up character codes because string hash codes differ from one process
            // to the next. For seed 2 and an action "ab" it is 2000 + 97 + 98 = 2195.
            var random = randoms.GetOrAdd(action, name => new Random(1000 * seed + name.Sum(letter => letter)));
            lock (random)
            {
                rewrite(all, random);
            }
            return new HttpResponseMessage { Content = new StringContent(envelope.SealReply(all)) };
        }
    }
}
