using System.Text.Json.Nodes;

namespace Game;

/// <summary>How an action in the guild ended.</summary>
/// <param name="Result">What the server made of it.</param>
/// <param name="WasDone">It had been done already, by an earlier save.</param>
public readonly record struct GuildActionResult(bool Success, JsonObject? Result, bool WasDone);

// Actions in the guild that cost or bring something travel with the save that carries the change.
public sealed partial class QVServerAction
{
    /// <summary>Hears how the guild's last action ended. A lost one may be asked for again, with a new number.</summary>
    public Engine.Signal<GuildActionResult> GuildActionEnded { get; } = new();

    public void SetPendingGuildAction(string act, JsonObject? actParams, int seq)
    {
        var fields = new JsonObject { ["guildAct"] = act, ["gdSeq"] = seq };
        foreach (var (key, value) in actParams ?? [])
        {
            fields[key] = value?.DeepClone();
        }
        SendWithNextSave(
            new SaveCargo(
                fields,
                IsKept: false,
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
