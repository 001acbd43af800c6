using System.Text.Json.Nodes;

namespace Game;

/// <summary>How an action in the guild ended.</summary>
/// <param name="Result">The server's result object.</param>
/// <param name="WasDone">An earlier save had already carried out the action.</param>
public readonly record struct GuildActionResult(bool Success, JsonObject? Result, bool WasDone);

// Guild actions that cost or pay something are attached to the save that contains the change.
public sealed partial class QVServerAction
{
    /// <summary>Raised when a guild action ends. A failed one may be retried with a new number.</summary>
    public Engine.Signal<GuildActionResult> GuildActionEnded { get; } = new();

    public void SetPendingGuildAction(string act, JsonObject? actParams, int seq)
    {
        var fields = new JsonObject { ["guildAct"] = act, ["gdSeq"] = seq };
        foreach (var (key, value) in actParams ?? [])
        {
            fields[key] = value?.DeepClone();
        }
        SendWithNextSave(
            new SaveAttachment(
                fields,
                IsRetried: false,
                answer =>
                {
                    var result = answer?.Fields["GACT"] as JsonObject;
                    bool wasDone = answer?.Fields["GACTDUP"] != null;
                    GuildActionEnded.Raise(new GuildActionResult(result != null || wasDone, result, wasDone));
                }
            )
        );
    }
}
