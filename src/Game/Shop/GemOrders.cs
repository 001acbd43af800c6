using System.Globalization;
using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

/// <summary>
/// Grants each purchase with golden jewels once. The server lists an order until a cloud save confirms it, and the
/// device remembers the order until the server acknowledges that.
/// </summary>
public sealed class GemOrders
{
    private const int MaxRemembered = 30;

    private readonly List<(string Order, string Product)> pending = [];
    private readonly Dictionary<string, (string Product, int Quantity)> unanswered = [];
    private Func<string, List<Reward>>? grant;

    public static GemOrders Ins => App.Current.Shared<GemOrders>();

    /// <summary>The orders granted here that the server has not acknowledged yet.</summary>
    public static IReadOnlyList<string> Applied => Cell.Value.Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The real time until which the next purchase has to wait for an answer to the last.</summary>
    public double GuardEnd { get; set; }

    private static DB_PrefString Cell => DB_PlayerGameData.Ins.grantedGemOrders;

    /// <summary>Takes the balance when the answer has one.</summary>
    public static void TakeBalance(ServerAnswer answer)
    {
        if (int.TryParse(answer.Text("gem"), CultureInfo.InvariantCulture, out var balance))
            DB_PlayerGameData.Ins.goldenJewel.Value = balance;
    }

    public static void MarkApplied(string order)
    {
        var known = Applied;
        if (order.Length > 0 && !known.Contains(order))
            Remember([.. known.Append(order).TakeLast(MaxRemembered)]);
    }

    /// <summary>Drops the orders that the server has acknowledged.</summary>
    public static void Forget(JsonNode? orders)
    {
        if (orders is JsonArray { Count: > 0 } acknowledged && Applied is { Count: > 0 } known)
            Remember([.. known.Except(acknowledged.Select(order => order.Text()))]);
    }

    /// <summary>Queues the orders that this device has not granted yet.</summary>
    /// <param name="isFromServer">The progress came from the server, so only the server knows what was granted.</param>
    public void Collect(ServerAnswer answer, bool isFromServer)
    {
        if (isFromServer)
            Remember([]);
        var known = Applied;
        unanswered.Clear(); // those that the server has charged are in its list
        pending.Clear();
        pending.AddRange(
            from entry in answer.Fields["gaPend"] as JsonArray ?? []
            let order = (entry as JsonObject)?["o"].Text()
            let product = (entry as JsonObject)?["s"].Text()
            where order is { Length: > 0 } && product is { Length: > 0 } && !known.Contains(order)
            select (order, product)
        );
        GrantPending();
    }

    /// <summary>
    /// The id for an order. The server may have charged one whose answers were all lost, so the same wish is sent
    /// under the same id until it is answered.
    /// </summary>
    public string Place(int user, string product, int quantity)
    {
        var order =
            unanswered.FirstOrDefault(each => each.Value == (product, quantity)).Key
            ?? FormattableString.Invariant($"GJ_{user}_{Guid.NewGuid():N}");
        unanswered[order] = (product, quantity);
        return order;
    }

    /// <summary>True only for the first answer to an order, which is the one to apply.</summary>
    public bool MarkAnswered(string order) => unanswered.Remove(order);

    /// <summary>Sets the callback that grants a product. Orders stay queued until it is set.</summary>
    public void GrantWith(Func<string, List<Reward>> grantProduct)
    {
        grant = grantProduct;
        GrantPending();
    }

    /// <summary>False when that failed; without a receipt the server lists the order again at the next login.</summary>
    /// <param name="window">The popup where it was bought, which shows what it has brought.</param>
    public bool Grant(string order, string product, GameScenePopupIndex window = GameScenePopupIndex.None)
    {
        try
        {
            Rewards.ShowIn(window, grant!(product));
            return true;
        }
        catch (Exception failure)
        {
            Log.Warn("GemOrders", $"Product {product} of order {order} was not granted: {failure.Message}");
            return false;
        }
    }

    private void GrantPending()
    {
        if (grant == null)
            return;
        var granted = 0;
        foreach (var (order, product) in pending)
        {
            if (!Grant(order, product))
                continue;
            MarkApplied(order);
            granted++;
        }
        pending.Clear();
        if (granted > 0)
            QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GEM_PURCHASE, true);
    }

    private static void Remember(string[] orders) => Cell.Value = string.Join(',', orders);
}
