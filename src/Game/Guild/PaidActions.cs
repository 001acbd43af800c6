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

    /// <summary>Null when the server has answered the last one.</summary>
    private static PaidAction? Pending =>
        Data.pendingGuildAction.Value is { Length: > 0 } stored ? JsonSerializer.Deserialize<PaidAction>(stored) : null;

    /// <summary>For an action, the first save with its payment.</summary>
    private static int NextSave => DB_Pref.GetPref(Identity.SaveVersionKey, 0) + 1;

    private static Cost Diamonds(int amount) => new(MoneyVisualType.Diamond, amount, DiaSpendSource.Guild);

    private static void Save() =>
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GUILD_DONATE, true);

    private void Pay(string act, Cost cost, JsonObject fields)
    {
        if (!QVServerAction.CheckOnline() || Notices.MustWait(IsPaying && QVServerAction.Ins.isCloudSavingNow))
            return;
        Run(async ct =>
        {
            if (Pending is { } last)
            {
                if (act == "create" && act == last.Act)
                    Correct(last, fields);
                ResumePaidAction();
                await ShowPaying(ct);
                if (IsPaying || last.IsFor(act, fields)) // the player has only tried again
                    return;
            }
            if (TryStart(act, cost, fields))
                await ShowPaying(ct);
        });
    }

    private bool TryStart(string act, Cost cost, JsonObject fields)
    {
        if (!cost.Pay())
        {
            Notices.Toast(cost.Shortage ?? "");
            return false;
        }
        fields["gdTime"] = Time.Wall.ToUnixTimeMilliseconds();
        fields["gdSave"] = NextSave;
        var action = new PaidAction(act, fields, ++Data.guildActionNumber.Value, cost.Type, cost.Amount);
        StorePending(JsonSerializer.Serialize(action));
        Send(action);
        return true;
    }

    /// <summary>For a player who confirms another name for his guild before the server has the first. It is paid already.</summary>
    private static void Correct(PaidAction last, JsonObject fields)
    {
        foreach (var (key, value) in fields)
            last.Fields[key] = value?.DeepClone();
        StorePending(JsonSerializer.Serialize(last));
    }

    /// <summary>
    /// For a player who has played on two devices and has chosen which progress goes on. What was paid with the other one
    /// is not done any more. If the server has done it already, it has the payment too, and still owes the answer.
    /// </summary>
    internal static void SettlePayment(bool isPartOfProgress)
    {
        if (Pending is not { } last)
            return;
        last.Fields["gdSave"] = isPartOfProgress ? NextSave : 1; // the first of all saves is too old to be paid for
        StorePending(JsonSerializer.Serialize(last));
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
        var isOnItsWay = IsPaying && QVServerAction.Ins.isCloudSavingNow;
        if (QVServerAction.IsOnline && !isOnItsWay && Pending is { } last)
            Send(last);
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

    private sealed record PaidAction(string Act, JsonObject Fields, int Number, MoneyVisualType Currency, decimal Price)
    {
        public bool IsFor(string act, JsonObject fields) =>
            Act == act && fields.All(field => JsonNode.DeepEquals(field.Value, Fields[field.Key]));
    }
}
