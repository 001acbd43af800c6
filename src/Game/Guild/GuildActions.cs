using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>Guild actions that cost something are attached to the save that contains the payment.</summary>
public static class GuildActions
{
    extension(QVServerAction server)
    {
        /// <summary>Takes the place of one that still waits for a save.</summary>
        /// <param name="seq">The server answers a repeated number with its first result.</param>
        /// <param name="ended">
        /// Gets the action's result: null when the server has refused it, empty when its payment is no longer part of the
        /// player's progress.
        /// </param>
        public void SetPendingGuildAction(string act, JsonObject actParams, int seq, Action<JsonObject?> ended)
        {
            var fields = new JsonObject { ["guildAct"] = act, ["gdSeq"] = seq };
            foreach (var (key, value) in actParams)
                fields[key] = value?.DeepClone();
            server.DropFromNextSave("guildAct");
            server.SendWithNextSave(
                new SaveAttachment(
                    fields,
                    answer =>
                    {
                        if (answer.Fields["GACTERR"] is { } refusal)
                            GuildTexts.ShowRefusal(refusal.Text());
                        ended(answer.Fields["GACT"] as JsonObject ?? (answer.Int("GACTDUP") == 1 ? [] : null));
                    }
                )
            );
        }
    }
}
