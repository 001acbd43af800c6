using Engine;

namespace Game;

// Tells the server how far a device gets in its first start. The player never hears of a failure.
public sealed partial class QVServerAction
{
    private const string FunnelDoneKey = "FUNNEL_BOOT_DONE";
    private const string LastFunnelStep = "battle_view";

    private readonly HashSet<string> funnelStepsInFlight = [];

    /// <summary>Reports a step, unless the server has accepted it with this value before.</summary>
    public void funnel_boot_put(string step, int value = 0)
    {
        var sentKey = $"FUNNEL_BOOT_SENT_{step}_{value}";
        if (Prefs.Has(FunnelDoneKey) || Prefs.Has(sentKey) || !funnelStepsInFlight.Add(sentKey))
            return;
        Run(async ct =>
        {
            var request = MakeSendingJsonClass_WithoutAccountData("funnel_boot_put", "");
            var answer = await Send(request, new() { ["ev"] = step, ["evVal"] = Text(value) }, ordered: false, ct);
            funnelStepsInFlight.Remove(sentKey);
            if (answer.Outcome != Outcome.Done)
                return;
            Prefs.Set(sentKey, 1);
            if (step == LastFunnelStep)
                Prefs.Set(FunnelDoneKey, 1);
        });
    }
}
