using Protocol;

namespace GameServer;

/// <summary>Mails the reward of a row in the table "coupons", once to each player.</summary>
[Action("event_coupon_get_reward")]
internal sealed class Coupon(Database database, Calendar calendar) : IAction
{
    private const int MailDays = 30;

    public void Answer(Request request, Reply reply) =>
        reply["t"] = (int)database.Write(request.Player, db => Redeem(db, request.Player.User, request.Text("cc")));

    private CouponResult Redeem(Statements db, int user, string code)
    {
        var found = db.All(
            $"SELECT code, type, value, ends FROM coupons WHERE code = {code}",
            row => (Code: row.GetString(0), Type: row.GetInt32(1), Value: row.GetInt32(2), Ends: row.GetInt64(3))
        );
        if (found is not [var coupon])
            return CouponResult.Unknown;
        if (coupon.Ends <= calendar.Epoch)
            return CouponResult.Expired;
        if (db.Do($"INSERT OR IGNORE INTO used_coupons VALUES ({user}, {coupon.Code})") == 0)
            return CouponResult.UsedBefore;
        Mailbox.Send(db, user, coupon.Type, coupon.Value, "Coupon", calendar.Now.AddDays(MailDays));
        return CouponResult.Sent;
    }
}
