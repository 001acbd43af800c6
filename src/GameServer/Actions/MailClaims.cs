using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Claims one mail.</summary>
[Action("mail_get_reward")]
internal sealed class ClaimMail(Database database, Calendar calendar) : IAction
{
    public void Answer(Request request, Reply reply) =>
        reply["gem"] = database.Write(
            request.Player,
            db =>
            {
                var user = request.Player.User;
                Mailbox.DeletePaid(db, user);
                var mail =
                    Mailbox.Claimable(db, user, calendar.Now).Find(mail => mail.Number == request.Long("mn"))
                    ?? throw new RefusedException("mail_gone");
                Mailbox.Claim(db, user, mail);
                reply["rt"] = mail.Type;
                reply["rv"] = mail.Value;
                return Account.Get(db, user).Jewels;
            }
        );
}

/// <summary>
/// Claims the oldest mails, as many as the game keeps room for in its ring, and none that it has not listed yet.
/// </summary>
[Action("mail_get_reward_all")]
internal sealed class ClaimAllMails(Database database, Calendar calendar) : IAction
{
    public void Answer(Request request, Reply reply) =>
        reply["gem"] = database.Write(
            request.Player,
            db =>
            {
                var user = request.Player.User;
                Mailbox.DeletePaid(db, user);
                var newest = request.Long("mnMax") is > 0 and var listed ? listed : long.MaxValue; // older games do not say
                Mail[] mails =
                [
                    .. Mailbox
                        .Claimable(db, user, calendar.Now)
                        .TakeWhile(mail => mail.Number <= newest)
                        .Take(MailRules.MaxClaimed),
                ];
                foreach (var mail in mails)
                    Mailbox.Claim(db, user, mail);
                reply.Lists.Add(new JsonArray([.. mails.Select(Receipt)]));
                return Account.Get(db, user).Jewels;
            }
        );

    private static JsonObject Receipt(Mail mail) =>
        new()
        {
            ["n"] = mail.Number,
            ["rt"] = mail.Type,
            ["rv"] = mail.Value,
        };
}

/// <summary>Brings back the claimed mails that are neither in the game's ring nor in its cloud save.</summary>
[Action("mail_recovery")]
internal sealed class RecoverMails(Database database, Calendar calendar) : IAction
{
    public void Answer(Request request, Reply reply) =>
        reply["rc"] = database.Write(
            request.Player,
            db =>
            {
                Mailbox.DeletePaid(db, request.Player.User);
                return Mailbox.Restore(db, request.Player.User, Mailbox.RingKeys.Select(request.Long), calendar.Now);
            }
        );
}
