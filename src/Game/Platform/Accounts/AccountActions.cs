using Engine;
using Protocol;

namespace Game;

/// <summary>Coupons, and the end of an account.</summary>
public static class AccountActions
{
    extension(QVServerAction server)
    {
        public void event_coupon_get_reward_doing(string code) =>
            server.Run(async ct =>
            {
                var answer = await server.Ask("event_coupon_get_reward", "event", new() { ["cc"] = code }, ct);
                if (answer.Outcome != Outcome.Done)
                    return;
                var result = (CouponResult)answer.Int("t");
                var term = result switch
                {
                    CouponResult.Sent => "CouponSend",
                    CouponResult.UsedBefore => "CouponAlready",
                    CouponResult.Expired => "CouponLate",
                    CouponResult.Unknown => "CouponWrong",
                    CouponResult.NeedsUpdate => "UPDATE_NEEDED",
                    _ => "UnknowError",
                };
                Notices.Popup(Texts.Get("POST_EVENT"), Texts.Get(term), window: answer.Window);
                if (result is CouponResult.Sent or CouponResult.UsedBefore) // also when only the first answer was lost
                    server.game_main_check_all_doing(QVGameSetting.GMCK_COUPON_GET_REWARD_SUCCESS);
            });

        public void account_delete_doing()
        {
            if (server.IsConnection())
                return;
            server.Run(async ct =>
            {
                using var waiting = UI_Controller.Ins.ShowProgressBar_Server(float.PositiveInfinity);
                var answer = await AskToDelete();
                var wasLost = answer.Outcome == Outcome.Lost;
                if (wasLost)
                    answer = await AskToDelete();
                server.EndServerConnection();
                // The account may be gone although the first answer was lost; then the second request finds none.
                if (answer.Outcome == Outcome.Done || (wasLost && answer.Message == ErrorTable.DeviceNotTrusted))
                    QVAuth.Ins.Logout_Auth(wasDeleted: true);
                else
                    server.ReportFailure(answer);

                Task<ServerAnswer> AskToDelete() => server.Send("account_delete", "account", [], ct);
            });
        }
    }
}
