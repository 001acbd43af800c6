using Engine;

namespace Game;

/// <summary>
/// Starts the sign-in through the game service, where the server offers it. The service is the game's own: its user is
/// the account that this device has signed in to before.
/// </summary>
public sealed class OS_Support : Singleton<OS_Support>
{
    private const float StartSeconds = 0.2f;
    private const float RetrySeconds = 1;

    private Running kickOff;

    /// <summary>Raised when the service has no user. The listener asks for name and password.</summary>
    public Signal UserNeeded { get; } = new();

    private static QVServerAction Client => QVServerAction.Ins;

    public void StartLoginInit(bool isRetry = false)
    {
        if (kickOff.IsRunning)
            return;
        kickOff = Run(async ct =>
        {
            using (UI_Controller.Ins.ShowProgressBar_GameService())
                await Frames.Delay(Clock.Real, StartSeconds + (isRetry ? RetrySeconds : 0), ct);
            SignIn(isRetry);
        });
    }

    private void SignIn(bool isRetry)
    {
        if (QVServerAction.AccountId is { } id)
            Client.ResumeSignIn(id);
        else if (isRetry || Client.LoginType != LoginType.PlayGames)
            UserNeeded.Raise();
        else
            ReportLostId();
    }

    private void ReportLostId()
    {
        var hasHelp = WebPages.Exists(WebPage.SignInHelp);
        Notices.Ask(
            Texts.Get("AppName"),
            "D_" + Texts.Get("GPGS_LOGIN_FAILED"),
            Texts.Get("RETRY"),
            () => StartLoginInit(isRetry: true),
            Texts.Get(hasHelp ? "SOLUTION" : "Cancel"),
            hasHelp ? Client.Goto_CAFE_Page_QnA_GoogleGameService : null
        );
    }
}
