/*
 * Passes events, user properties, login reports and consent to one replaceable Service, by default
 * a local file. Events and user properties go through SendIfOn, which obeys the two switches in
 * QVGameSetting. Crash report ids and consent go straight to Service, so the switches do not hold
 * them back.
 */
using Engine;

namespace Game;

/// <summary>The one gateway for analytics. The server can switch events and user properties off.</summary>
public sealed class QVAnalytics
{
    public static QVAnalytics Ins => App.Current.Shared<QVAnalytics>();

    public IAnalyticsService Service { get; set; } =
        new AnalyticsFile(Path.Combine(App.Current.Device.DataFolder, "analytics.jsonl"));

    /// <summary>
    /// Two types have names of their own; the others use their enum name in lower case, independent
    /// of the device's language.
    /// </summary>
    public static string LoginMethodName(LoginType type) =>
        type switch
        {
            LoginType.None => "unknown",
            LoginType.PlayGames => "gpgs",
            _ => type.ToString().ToLowerInvariant(),
        };

    public void LogEvent(string name, params ReadOnlySpan<(string Key, object Value)> parameters) =>
        SendIfOn(AnalyticsKind.Event, name, parameters);

    /// <summary>Adds the current quest, the highest cleared stage and the seconds played.</summary>
    public void LogEventWithProgress(string name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        var data = DB_PlayerGameData.Ins;
        // The progress values come last, so in AnalyticsFile they replace a passed parameter of
        // the same key.
        LogEvent(
            name,
            [
                .. parameters,
                ("gq_no", data.nowQuestNum.Value),
                ("stg_clear", data.clearStage.Value),
                ("t_play_sec", data.tPlaySec.Value),
            ]
        );
    }

    /// <summary>Everything that follows a successful login to the game server.</summary>
    public void ReportLogin(string userId, LoginType type, bool isNewAccount)
    {
        var method = LoginMethodName(type);
        // An empty id is not reported, but the login event is still sent.
        if (userId.Length > 0)
        {
            SendIfOn(AnalyticsKind.User, "user_id", [("id", userId)]);
            // Sent directly, so crash reports carry the id even when analytics are switched off.
            Service.Send(AnalyticsKind.CrashReport, "user_id", [("id", userId)]);
        }
        LogEvent("login", ("method", method));
        if (isNewAccount)
        {
            LogEvent("sign_up", ("method", method));
            LogEvent("tutorial_begin");
        }
    }

    public void SetUserProperty(string name, string value) => SendIfOn(AnalyticsKind.User, "property", [(name, value)]);

    /// <summary>Forwards the player's answers to the consent form. Where none is required, all is granted.</summary>
    public void ApplyStoredConsent()
    {
        var answers = CurrentGDPR.Stored;
        // Outside the GDPR the stored texts are not consulted, so empty answers still grant
        // everything there.
        var storage = !answers.IsGDPR || answers.AllowsStorage;
        var personal = !answers.IsGDPR || answers.CanShowPersonalizedAds;
        Service.Send(
            AnalyticsKind.Consent,
            "consent",
            [
                ("ad_storage", storage),
                ("analytics_storage", storage),
                ("ad_user_data", personal),
                ("ad_personalization", personal),
            ]
        );
        // The same decision again for attribution, with flags as "1" and "0" instead of booleans.
        Service.Send(
            AnalyticsKind.Attribution,
            "alias",
            [("eea", Flag(answers.IsGDPR)), ("adPersonalization", Flag(personal)), ("adUserData", Flag(personal))]
        );

        static string Flag(bool isSet) => isSet ? "1" : "0";
    }

    private void SendIfOn(AnalyticsKind kind, string name, ReadOnlySpan<(string Key, object Value)> parameters)
    {
        // Both settings must be nonzero: 1 and 0 sends nothing. The pattern also fails when there
        // are no settings yet, which drops the call.
        if (QVGameSetting.Ins is { i_firebase_analytics_log_on: not 0, i_analytics_log_on: not 0 })
            Service.Send(kind, name, parameters);
    }
}
