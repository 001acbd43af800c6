using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

// Actions that cost something go with the cloud save that holds their payment, one at a time. The one on its way is
// kept on the device and sent again, also after a crash, until the server answers. The server counts its number once.
public sealed partial class GuildManager
{
    /// <summary>Whether a paid action waits for its answer. No other can start meanwhile.</summary>
    public bool IsPaying { get; private set; }

    private static Cost Diamonds(int amount) => new(MoneyVisualType.Diamond, amount, DiaSpendSource.Guild);

    private static void Save() =>
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GUILD_DONATE, true);

    private void Pay(string act, Cost cost, JsonObject fields)
    {
        if (!QVServerAction.CheckOnline())
            return;
        ResumePaidAction();
        if (Notices.MustWait(IsPaying && QVServerAction.Ins.isCloudSavingNow))
            return;
        if (IsPaying) // the last one's save was lost
            Save();
        else if (!TryStart(act, cost, fields))
            return;
        Run(ShowPaying);
    }

    private bool TryStart(string act, Cost cost, JsonObject fields)
    {
        if (!cost.Pay())
        {
            Notices.Toast(cost.Shortage ?? "");
            return false;
        }
        fields["gdTime"] = Time.Wall.ToUnixTimeMilliseconds();
        fields["gdSave"] = DB_Pref.GetPref(Identity.SaveVersionKey, 0) + 1; // the first save with this payment
        var action = new PaidAction(act, fields, ++Data.guildActionNumber.Value, cost.Type, cost.Amount);
        StorePending(JsonSerializer.Serialize(action));
        Send(action);
        return true;
    }

    private async Task ShowPaying(CancellationToken ct)
    {
        QVServerAction.Ins.TellOfNextOutage();
        using var waiting = UI_Controller.Ins.ShowProgressBar_Server();
        await Frames.Until(() => !IsPaying || !QVServerAction.Ins.isCloudSavingNow, ct);
    }

    private static void StorePending(string action)
    {
        Data.pendingGuildAction.Value = action;
        SaveFile.WriteAtOnce();
    }

    private void ResumePaidAction()
    {
        if (!IsPaying && QVServerAction.IsOnline && Data.pendingGuildAction.Value is { Length: > 0 } stored)
            Send(JsonSerializer.Deserialize<PaidAction>(stored)!);
    }

    private void Send(PaidAction action)
    {
        IsPaying = true;
        QVServerAction.Ins.SetPendingGuildAction(
            action.Act,
            action.Fields,
            action.Number,
            result => End(action, result)
        );
        Save();
        Changed.Raise();
    }

    private void End(PaidAction action, JsonObject? result)
    {
        IsPaying = false;
        if (result is { Count: > 0 })
            Apply(action, result);
        else
        {
            if (result == null)
                new Cost(action.Currency, action.Price, DiaSpendSource.Guild).Refund();
            areSkillsLoaded = false; // the server may know of a research that this device does not
            RequestGuildInfo(); // or that the player has been removed
        }
        StorePending("");
        Save(); // the server has the payment already, and another device would miss what it brought
        Changed.Raise();
    }

    private void Apply(PaidAction action, JsonObject result)
    {
        switch (action.Act)
        {
            case "create":
                ReceiveAndRefresh(result);
                break;
            case "donate":
                ApplyDonation(result, (GuildDonation)action.Fields["dType"].Int());
                break;
            default:
                ReceiveSkills(result);
                break;
        }
    }

    private sealed record PaidAction(
        string Act,
        JsonObject Fields,
        int Number,
        MoneyVisualType Currency,
        decimal Price
    );
}
