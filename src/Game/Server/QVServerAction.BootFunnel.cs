using Engine;

namespace Game;

// Tells the server how far a device gets in its first start. The player never hears of a failure.
public sealed partial class QVServerAction
{
    private const string FunnelDoneKey = "FUNNEL_BOOT_DONE";
    private const string SentOncePrefix = "FUNNEL_BOOT_SENT_ONCE_";
    private const string PendingOncePrefix = "FUNNEL_BOOT_PENDING_ONCE_";
    private const string LastFunnelStep = "battle_view";

    private static readonly string[] OnceSteps = ["login_dwell", "update_required", "app_quit", "app_kill"];

    private readonly HashSet<string> funnelStepsInFlight = [];

    /// <summary>Reports a step, unless the server has accepted it with this value before.</summary>
    public void funnel_boot_put(string step, int value = 0) =>
        SendFunnelStep(step, value, $"FUNNEL_BOOT_SENT_{step}_{value}");

    /// <summary>Reports a step once, whatever its value. It is stored first, so it survives the game's end.</summary>
    public void funnel_boot_put_once(string step, int value)
    {
        if (Prefs.Has(FunnelDoneKey) || Prefs.Has(SentOncePrefix + step))
            return;
        Prefs.Set(PendingOncePrefix + step, value);
        Prefs.Save();
        if (!App.Current.IsQuitting) // the answer would be missed, and the step counted twice
            SendFunnelStep(step, value, SentOncePrefix + step);
    }

    private void RetryPendingFunnelBootOnceEvents()
    {
        foreach (var step in OnceSteps.Where(step => Prefs.Has(PendingOncePrefix + step)))
            funnel_boot_put_once(step, Prefs.Get(PendingOncePrefix + step, 0));
    }

    private void SendFunnelStep(string step, int value, string sentKey)
    {
        if (Prefs.Has(FunnelDoneKey) || Prefs.Has(sentKey) || !funnelStepsInFlight.Add(sentKey))
            return;
        Run(async ct =>
        {
            var request = MakeSendingJsonClass_WithoutAccountData("funnel_boot_put", "");
            var answer = await Send(request, new() { ["ev"] = step, ["evVal"] = Text(value) }, ct);
            funnelStepsInFlight.Remove(sentKey);
            if (answer.Transport != Transport.Fine) // what the answer says does not matter
                return;
            Prefs.Set(sentKey, 1);
            Prefs.Delete(PendingOncePrefix + step);
            if (step == LastFunnelStep)
                Prefs.Set(FunnelDoneKey, 1);
        });
    }
}
