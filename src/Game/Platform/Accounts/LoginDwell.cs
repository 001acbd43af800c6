using Engine;

namespace Game;

/// <summary>Measures how long a new player looks at the login choices, also when the game ends there.</summary>
internal sealed class LoginDwell
{
    private const string MarkerKey = "FUNNEL_LOGIN_SCREEN_PENDING_DWELL";
    private const float MarkerSeconds = 5;
    private const int MaxSeconds = 86400;

    private Running marking;
    private double shownAt;

    private int Seconds => (int)Math.Min(Math.Round(Time.RealNow - shownAt), MaxSeconds);

    public void Begin(Component owner)
    {
        if (Prefs.Has(MarkerKey)) // the last run was killed here
            Report(Math.Clamp(Prefs.Get(MarkerKey, 0), 0, MaxSeconds), "app_kill");
        shownAt = Time.RealNow;
        App.Current.Quitting.Add(() => End("app_quit"), owner);
        Mark();
        marking = owner.Run(ct => Frames.Every(Clock.Real, MarkerSeconds, Mark, ct));
    }

    /// <param name="cause">The funnel step that ended the wait, unless it was the player's choice.</param>
    public void End(string? cause = null)
    {
        if (!marking.IsRunning)
            return;
        marking.Stop();
        Report(Seconds, cause);
    }

    private void Mark()
    {
        Prefs.Set(MarkerKey, Seconds);
        Prefs.Save();
    }

    private static void Report(int seconds, string? cause)
    {
        Prefs.Delete(MarkerKey);
        Prefs.Save();
        if (cause != null)
            QVServerAction.Ins.funnel_boot_put_once(cause, seconds);
        QVServerAction.Ins.funnel_boot_put_once("login_dwell", seconds);
    }
}
