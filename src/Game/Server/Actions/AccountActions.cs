using Engine;
using Protocol;

namespace Game;

// Coupons, and the ends of a login: by the player's wish or by the operator's order.
public sealed partial class QVServerAction
{
    private const string NoSuchLogin = "account_login_check_validation_error_3";

    private bool hasForcedLogout;

    public void event_coupon_get_reward_doing(string code) =>
        Run(async ct =>
        {
            var answer = await Ask("event_coupon_get_reward", "event", new() { ["cc"] = code }, ct);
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
            Notices.Popup(Texts.Get("POST_EVENT"), Texts.Get(term));
            if (result is CouponResult.Sent or CouponResult.UsedBefore) // also when only the first answer was lost
                game_main_check_all_doing(QVGameSetting.GMCK_COUPON_GET_REWARD_SUCCESS);
        });

    public void account_delete_doing()
    {
        if (IsConnection())
            return;
        Run(async ct =>
        {
            var answer = await AskToDelete();
            var wasLost = answer.Outcome == Outcome.Lost;
            if (wasLost)
                answer = await AskToDelete();
            EndServerConnection();
            // The account may be gone although the first answer was lost; then the second request finds none.
            if (answer.Outcome == Outcome.Done || (wasLost && answer.Message == NoSuchLogin))
                QVAuth.Ins.Logout_Auth(wasDeleted: true);
            else
                ReportFailure(answer);

            Task<ServerAnswer> AskToDelete() => Send("account_delete", "account", [], ct);
        });
    }

    /// <summary>Nothing more is sent or saved to the server in this run.</summary>
    internal void EndLogin() => bLogined = GAME_SERVICE_LOGINED = false;

    public void ForceLogoutByServerPush(string reason)
    {
        if (hasForcedLogout)
            return;
        hasForcedLogout = true;
        GControl.TimeScale_Stop();
        var text = reason switch
        {
            "gm_kick" => Texts.Get("FORCE_QUIT_BY_POLICY"),
            "gm_ban" => $"( UIDGS : {UID_GS} )\n{Texts.Format("SUSPENDED_BY_POLICY_VIOLATION", SupportMail.Address)}",
            _ => $"( UIDGS : {UID_GS} )\n{Texts.Format("SUSPENDED_ACCOUNT", SupportMail.Address)}",
        };
        Notices.Popup(Texts.Get("Sever"), text, GameEnd.FinishGame);
    }
}
