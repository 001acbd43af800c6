using Engine;

namespace Game;

/// <summary>What the server wants the title to show.</summary>
/// <param name="Species">The companion on the picture, unless it <paramref name="ShowsEmblem"/>.</param>
/// <param name="Logins">Which login buttons there are.</param>
public sealed record TitleLook(bool ShowsEmblem, int Species, LoginType[] Logins);

// The first request of every run: link addresses, server time and login choices.
public sealed partial class QVServerAction
{
    private const int MaxRetries = 30;
    private const float RetrySeconds = 2;
    private const float QuietRetrySeconds = 60;

    /// <summary>The login buttons, in the order of the server's flags.</summary>
    private static readonly LoginType[] LoginFlags =
    [
        LoginType.Google,
        LoginType.Apple,
        LoginType.PlayGames,
        LoginType.Guest,
    ];
    private const string DefaultLoginFlags = "1011";
    private const string RetryTopic = "first settings";

    /// <summary>Whether the first settings have arrived; the login choices stay hidden until then.</summary>
    public bool isCompleteFirstSetting { get; private set; }
    public bool IsAskingFirstSettings => firstSettings.IsRunning;
    public Signal FirstSettingsCame { get; } = new();
    public TitleLook Title { get; private set; } = new(ShowsEmblem: true, Species: 0, Logins: []);

    /// <summary>The nickname for new accounts; empty lets the server choose.</summary>
    private string baseNickSet = "";

    private Running firstSettings;
    private string? toldCause;

    public void game_first_setting_version()
    {
        firstSettings.Stop();
        toldCause = null;
        firstSettings = Run(AskUntilAnswered);
    }

    private async Task AskUntilAnswered(CancellationToken ct)
    {
        for (var failures = 1; ; failures++)
        {
            ServerAddress.Ins.RestartIfFailed();
            var request = MakeSendingJsonClass_WithoutAccountData("game_first_setting_version", "");
            var answer = await Send(request, [], ct);
            if (!answer.IsRetryable)
            {
                ReportFailure(answer);
                if (answer.Outcome == Outcome.Done)
                    ApplyFirstSettings(answer);
                return;
            }
            TellOfRetry(answer, failures);
            await Frames.Delay(Clock.Real, failures <= MaxRetries ? RetrySeconds : QuietRetrySeconds, ct);
        }
    }

    /// <summary>
    /// Reports what has failed, and a known cause, only once. Otherwise toasts count the attempts, and after the last one
    /// it asks.
    /// </summary>
    private void TellOfRetry(ServerAnswer answer, int failures)
    {
        var cause =
            ServerAddress.Ins.Obstacle
            // The likeliest mistake of whoever joins a friend's server.
            ?? (answer.Plain is { IsUnreadable: true } ? Texts.Get("ServerKeysNeeded") : null);
        if (failures == 1 && answer.Outcome is not (Outcome.Lost or Outcome.ServerFailed) && cause == null)
            ReportFailure(answer);
        if (failures <= MaxRetries)
        {
            if (cause == null || cause != toldCause)
                Notices.Toast(cause ?? Texts.Format("FirstSettingsFailed", failures), RetryTopic);
            toldCause = cause;
        }
        else if (failures == MaxRetries + 1)
        {
            Notices.Withdraw(RetryTopic);
            Notices.Ask(
                Texts.Get("TITLE_ERROR"),
                cause ?? Texts.Get("MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD"),
                Texts.Get("RETRY"),
                game_first_setting_version,
                Texts.Get("Done"),
                topic: RetryTopic
            );
        }
    }

    internal static void TellOfDamage()
    {
        if (SaveFile.Values.WasDamaged)
            Notices.Popup(Texts.Get("AppName"), Texts.Get("SaveSetAside"));
        else if (ServerAddress.Ins.WasRepaired)
            Notices.Popup(Texts.Get("Sever"), Texts.Get("ServerRepaired"));
    }

    private void ApplyFirstSettings(ServerAnswer answer)
    {
        WebPages.ReadAddresses(answer);
        baseNickSet = answer.Text("baseNickSet");
        if (answer.Int("iTarnwickelloAvailableV3") != 1)
        {
            GameEnd.FinishGame();
            return;
        }
        var settings = QVGameSetting.Ins;
        settings.i_firebase_analytics_log_on = answer.Int("i_firebase_analytics_log_on");
        settings.i_language_select = answer.Int("i_language_select");
        settings.i_region_select = answer.Int("i_region_select");
        settings.i_cloud_save_all = answer.Int("i_cloud_save_all");
        if (answer.Text("s_alarm_agree_popup_process") is { Length: > 0 } process)
            settings.s_alarm_agree_popup_process = process;
        var flags = answer.Text("loginTypeAND");
        flags =
            flags.Length >= LoginFlags.Length && flags[..LoginFlags.Length].Contains('1') ? flags : DefaultLoginFlags;
        var logins = LoginFlags.Where((_, index) => flags[index] == '1');
        Title = new TitleLook(
            answer.Int("titleType") == 1,
            answer.Int("titleTypeIdx"),
            [.. answer.Int("loginTypeIOSOpen") != 0 ? logins.Append(LoginType.Apple).Distinct() : logins]
        );
        QVTime.Ins.ResetTimeFrom(answer.Long("epoTime"));
        if (!isCompleteFirstSetting)
            TellOfDamage();
        isCompleteFirstSetting = true;
        Notices.Withdraw(RetryTopic);
        FirstSettingsCame.Raise();
        ServerListener.Tell(listener => listener.Reached());
    }
}
