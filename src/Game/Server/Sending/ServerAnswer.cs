using System.Net;
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>How a request ended.</summary>
public enum Outcome
{
    /// <summary>The server refused; <see cref="ServerAnswer.Message"/> names the reason.</summary>
    Refused = 0,
    Done = 1,

    /// <summary>The client has dealt with the answer; the caller has nothing to do.</summary>
    Handled = 2,

    /// <summary>The server failed, and said nothing more.</summary>
    ServerFailed = 3,

    /// <summary>No answer came.</summary>
    Lost = 4,
}

/// <summary>Why no answer came. The numbers go into the reports of failed logins.</summary>
public enum Transport
{
    Status = 0,
    Error = 1,
    ConnectionTimedOut = 2,
    TimedOut = 3,
    Aborted = 4,
    Fine,
}

/// <summary>The result of a request, successful or not.</summary>
public sealed class ServerAnswer
{
    private const string ConnectFail = "SERVER_CONNECT_FAIL";
    private const string EngineError = "ENGINE_ERROR";

    public Outcome Outcome { get; private init; }

    /// <summary>Whether the failure is temporary, so that a retry may succeed.</summary>
    public bool IsRetryable => Outcome is Outcome.Lost or Outcome.ServerFailed || Plain != null || IsServerBusy;

    /// <summary>The server has had too many requests, and has done nothing with this one.</summary>
    public bool IsServerBusy => Result == "SE";

    /// <summary>Whether there is no server to answer, or a proxy says so.</summary>
    public bool IsUnreachable =>
        Transport == Transport.Error
        || (HttpStatusCode)Status
            is HttpStatusCode.BadGateway
                or HttpStatusCode.ServiceUnavailable
                or HttpStatusCode.GatewayTimeout;

    /// <summary>The action's lists, and the fields as the last element.</summary>
    public JsonArray All { get; private init; } = [];
    public JsonObject Fields { get; private init; } = [];

    /// <summary>The objects of the action's first list.</summary>
    public IEnumerable<JsonObject> Rows => RowsOf(0);

    public Transport Transport { get; private init; } = Transport.Fine;
    public int Status { get; private init; }

    /// <summary>Details of a failure, for the log.</summary>
    public string Detail { get; private init; } = "";

    /// <summary>The popup that was on top when the player asked.</summary>
    public GameScenePopupIndex Window { get; set; }

    /// <summary>The plain-text error that came instead of an envelope, if any.</summary>
    internal PlainError? Plain { get; private init; }

    public string Result => Text("RESULT");
    public string Message => Text("MESSAGE");

    public string Text(string key) => Fields[key].Text();

    public int Int(string key) => Fields[key].Int();

    public long Long(string key) => Fields[key].Number<long>();

    public IEnumerable<JsonObject> RowsOf(int index) =>
        (All.ElementAtOrDefault(index) as JsonArray ?? []).OfType<JsonObject>();

    /// <summary>An object that comes before the fields; empty when it is missing.</summary>
    public JsonObject Part(int index) => All.ElementAtOrDefault(index) as JsonObject ?? [];

    internal static ServerAnswer Failed(Transport how, string detail = "", int status = 0) =>
        new()
        {
            Outcome = Outcome.Lost,
            Transport = how,
            Detail = detail,
            Status = status,
        };

    internal static ServerAnswer Read(string body, Envelope envelope)
    {
        if (body == ConnectFail)
            return Error(new PlainError(ConnectFail, "MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD"));
        if (
            body.Contains(PlainError.Mark, StringComparison.Ordinal)
            || body.Contains(EngineError, StringComparison.Ordinal)
        )
            return Error(PlainError.In(body));
        try
        {
            var all = envelope.OpenReply(body);
            var fields = (JsonObject)all[^1]!;
            var outcome = fields["RESULT"].Text() switch
            {
                "GM_SERVER_MAINTAINANCE" or "NEW_VERSION_GAME" or "NEW_SAVE_VERSION" or "SE" => Outcome.Handled,
                _ => fields["RESULT"].IsTrue() ? Outcome.Done : Outcome.Refused,
            };
            return new ServerAnswer
            {
                Outcome = outcome,
                All = all,
                Fields = fields,
            };
        }
        catch (BadEnvelopeException damage)
        {
            return Error(
                new PlainError("", "MESSAGE_NETWORK_UNKNOWN_ERROR", " CRY ERROR", IsUnreadable: true),
                damage.Message
            );
        }

        ServerAnswer Error(PlainError error, string? detail = null) =>
            new()
            {
                Outcome = error.Term == null ? Outcome.ServerFailed : Outcome.Handled,
                Plain = error,
                Detail = detail ?? body[..Math.Min(body.Length, 200)],
            };
    }
}
