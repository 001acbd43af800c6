using Engine;

namespace Game;

// Exchanges the token of a sign-in service for the player's sign-in id.
public sealed partial class QVServerAction
{
    internal const string LoginTypeKey = "BEFORE_LOGIN_TYPE";
    internal const string AccountIdKey = "ACCOUNT_ID";

    private Running signIn;

    /// <summary>Raised when the guest who is playing has linked an account.</summary>
    public Signal Linked { get; } = new();

    public bool HasLinkedAccount => AccountId != null;

    /// <summary>Whether somebody has played here with an account, who may want to sign in again.</summary>
    public static bool KnowsAccount => SaveFile.Values.Has(AccountIdKey);

    public bool OffersBrowserSignIn => !isCompleteFirstSetting || Title.Logins.Contains(LoginType.Apple);

    /// <summary>The sign-in id of the account that this device is signed in to; null for a guest.</summary>
    internal static string? AccountId =>
        (LoginType)SaveFile.Values.Get(LoginTypeKey, 0) is LoginType.Google or LoginType.Apple or LoginType.PlayGames
        && SaveFile.Values.Get(AccountIdKey, "") is { Length: > 0 } id
            ? id
            : null;

    public LoginType LoginType
    {
        get => (LoginType)SaveFile.Values.Get(LoginTypeKey, 0);
        private set
        {
            SaveFile.Values.Set(LoginTypeKey, (int)value);
            DB_Pref.FlushPrefs();
        }
    }

    /// <param name="type">The player's way in, also at the next start. The server knows two kinds of token.</param>
    public void firebase_auth_login_google_doing(LoginType type, string token) =>
        signIn = Run(async ct =>
        {
            var isLink = bLogined;
            var service = type == LoginType.Apple ? LoginType.Apple : LoginType.Google;
            var answer = await Ask(
                "firebase_auth_login_google",
                "firebase",
                new() { ["token"] = token, ["loginType"] = Text((int)service) },
                ct
            );
            if (answer.Outcome != Outcome.Done)
            {
                RecoverTitleLoginFailure(0, answer.IsRetryable);
                return;
            }
            KeepAccount(type, answer.Text("uidGS"));
            if (!isLink) // a guest who links a service keeps the id
            {
                SignedIn(answer.Text("uidGS"));
                return;
            }
            Notices.Toast(Texts.Get("Option_Button_LinkDone"));
            account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_AT_SETTING_POPUP, true); // for the next device
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventFirstBuyChange);
            Linked.Raise();
        });

    internal void StopSignIn() => signIn.Stop();

    /// <summary>Signs in with a guest id, which needs no token.</summary>
    public void SignInAsGuest(string id)
    {
        LoginType = LoginType.Guest;
        SignedIn(id);
    }

    private void KeepAccount(LoginType type, string id)
    {
        SaveFile.Values.Set(AccountIdKey, id);
        LoginType = type;
    }

    /// <summary>
    /// For a linked account whose password this server does not know: it has lost its data, or is another one than before.
    /// The player keeps the id and can link it anew, and a log-out warns as it does any guest.
    /// </summary>
    private void BecomeGuest()
    {
        GuestSignIn.GuestId = UID_GS;
        LoginType = LoginType.Guest;
    }

    /// <summary>For a sign-in that is left from the last run: the login waits for the player's tap.</summary>
    public void ResumeSignIn(string id)
    {
        TakeSignInId(id);
        ReadyToStart.Raise();
    }

    internal void SignedIn(string id)
    {
        TakeSignInId(id);
        LogIn(LoginCause.SignIn);
    }

    private void TakeSignInId(string id)
    {
        Identity.Ins.SignIn(id);
        GAME_SERVICE_LOGINED = true;
    }
}
