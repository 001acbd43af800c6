/*
 * Turns an HTTP request into a sealed reply. Handle lets through a POST to the action path and
 * passes the form's sealed text to the public Answer, which opens it, calls the private Answer and
 * turns exceptions into reply bodies. The private one finds the action by name, asks the game
 * rules, checks the login, takes a token from the rate limiter and then runs the action. Actions
 * are created once in the constructor and shared by all requests, so state they hold must bear
 * concurrent use.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Protocol;

namespace GameServer;

/// <summary>Takes every request: opens it, checks who asks, lets its action answer, and seals the reply.</summary>
internal sealed class Desk : IDisposable
{
    /// <summary>For how many seconds requests may come at once.</summary>
    private const int Burst = 5;

    private readonly Envelope envelope;
    private readonly Logins logins;
    private readonly GameRules rules;
    private readonly Action<string> log;
    private readonly Dictionary<string, (ActionAttribute About, IAction Action)> actions;
    private readonly PartitionedRateLimiter<string> rate;

    public Desk(IServiceProvider services, Envelope envelope, Logins logins, GameRules rules, ServerOptions options)
    {
        (this.envelope, this.logins, this.rules, log) = (envelope, logins, rules, options.Log);
        // Keeps the product with Burst within an int: the largest rate is 429,496,729, and five
        // times that is 2,147,483,645.
        int perSecond = Math.Min(options.RequestsPerSecond, int.MaxValue / Burst);
        // Each asker has a bucket of their own that starts full. At 10 requests per second it
        // admits 50 at once and then regains 10 a second; without a queue, a request beyond that
        // fails immediately instead of waiting.
        rate = PartitionedRateLimiter.Create<string, string>(asker =>
            RateLimitPartition.GetTokenBucketLimiter(
                asker,
                _ =>
                    new()
                    {
                        TokenLimit = perSecond * Burst,
                        TokensPerPeriod = perSecond,
                        ReplenishmentPeriod = TimeSpan.FromSeconds(1),
                        QueueLimit = 0,
                    }
            )
        );
        // Finds actions by their attribute, so a new one needs no registration here. Two with the
        // same name make ToDictionary throw, and the Desk cannot be created.
        actions = (
            from type in typeof(Desk).Assembly.GetTypes()
            let about = type.GetCustomAttribute<ActionAttribute>()
            where about != null
            select (about, (IAction)ActivatorUtilities.CreateInstance(services, type))
        ).ToDictionary(action => action.about.Name);
    }

    public async Task Handle(HttpContext http)
    {
        if (http.Request.Path != Wire.ActionPath || !HttpMethods.IsPost(http.Request.Method))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        string sealedText = http.Request.HasFormContentType
            ? (string?)(await http.Request.ReadFormAsync(http.RequestAborted))[Envelope.Field] ?? ""
            : "";
        await http.Response.WriteAsync(Answer(sealedText), http.RequestAborted);
    }

    /// <summary>The whole body of the reply, whatever the request was.</summary>
    public string Answer(string sealedText)
    {
        try
        {
            return envelope.SealReply(Answer(envelope.OpenRequest(sealedText)).ToJson());
        }
        catch (BadEnvelopeException)
        {
            return envelope.SealReply(Reply.Refusal("serveraction_wrong_data_1"));
        }
        catch (RefusedException refusal)
        {
            return envelope.SealReply(Reply.Refusal(refusal.Message));
        }
        catch (Exception failure)
        {
            log(failure.ToString());
            // Plain text, since sealing may be the very step that failed; the details go to the
            // log.
            return "SERVER_ERROR";
        }
    }

    private Reply Answer(JsonObject fields)
    {
        if (!actions.TryGetValue(fields["action"].Text(), out var action))
        {
            throw new RefusedException("tarnwickello_champs_developing");
        }
        var reply = new Reply();
        // Comes before the login check and the rate limit, so a stopped request spends no token
        // and returns the reply as the rules left it.
        if (!action.About.IsForAll && rules.Stops(fields, reply))
        {
            return reply;
        }
        // A user number that is sent gets checked even for an open action, so a bad login is
        // refused there and not treated as anonymous.
        var player =
            fields["userNo"] != null || !action.About.IsOpen
                ? logins.Check(fields["userNo"].Int(), fields["lk"].Text())
                : null;
        using var turn = rate.AttemptAcquire(player?.SignIn ?? fields["uid"].Text());
        if (turn.IsAcquired)
        {
            action.Action.Answer(new Request(fields, player), reply);
        }
        else
        {
            reply["RESULT"] = "SE"; // the game says nothing to its player and asks again later
        }
        return reply;
    }

    public void Dispose() => rate.Dispose();
}
