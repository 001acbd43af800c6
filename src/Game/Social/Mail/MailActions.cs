using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

/// <summary>What the server answers to the claim of a mail.</summary>
public readonly record struct MailReceipt(long Number, int Type, long Value);

/// <summary>Claims and recovery. The golden jewels of a mail arrive as the server's new balance.</summary>
public static class MailActions
{
    extension(QVServerAction server)
    {
        /// <summary>Null when the claim failed, and empty when the server no longer has the mail.</summary>
        public async Task<MailReceipt[]?> mail_get_reward_doing(long mailNo, CancellationToken ct) =>
            await server.AskForRewards("mail_get_reward", new() { ["mn"] = $"{mailNo}" }, ct) switch
            {
                { Outcome: Outcome.Done } answer => [new(mailNo, answer.Int("rt"), answer.Long("rv"))],
                { Message: "mail_gone" } => [],
                _ => null,
            };

        /// <summary>Null when the claim failed.</summary>
        /// <param name="newest">The number of the newest mail that the player has seen. Later ones are left.</param>
        public async Task<MailReceipt[]?> mail_get_reward_all_doing(long newest, CancellationToken ct) =>
            await server.AskForRewards("mail_get_reward_all", new() { ["mnMax"] = $"{newest}" }, ct)
                is { Outcome: Outcome.Done } answer
                ? [.. answer.Rows.Select(ReadReceipt)]
                : null;

        /// <param name="received">The ring of mail numbers that this game has paid.</param>
        public async Task mail_recovery_doing(IEnumerable<DB_PrefLong> received, CancellationToken ct)
        {
            var ring = received.Select(slot => KeyValuePair.Create(slot.GetKeyName(), (JsonNode?)$"{slot.Value}"));
            var answer = await server.Ask("mail_recovery", "mail", new JsonObject(ring), ct);
            if (answer.Outcome != Outcome.Done)
                return;
            var restored = answer.Int("rc");
            Notices.Popup(
                Texts.Get("Mail"),
                restored < 1 ? Texts.Get("MAIL_RECOVERY_NONE") : $"{Texts.Get("MAIL_RECOVERY")}\n( {restored} )",
                window: answer.Window
            );
            if (restored > 0)
                server.game_main_check_all_doing(QVGameSetting.GMCK_MAIL_RECOVERY);
        }

        private async Task<ServerAnswer> AskForRewards(string action, JsonObject fields, CancellationToken ct)
        {
            var answer = await server.Ask(action, "mail", fields, ct);
            GemOrders.TakeBalance(answer);
            return answer;
        }

        private static MailReceipt ReadReceipt(JsonObject row) =>
            new(row["n"].Number<long>(), row["rt"].Int(), row["rv"].Number<long>());
    }
}
