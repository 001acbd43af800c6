using Engine;
using Attributes = System.Collections.Generic.Dictionary<string, object>;

namespace Game;

/// <summary>What one view of an advertisement earned, in millionths of the currency.</summary>
public readonly record struct AdValue(long Micros, string Currency = "", int Precision = 0);

/// <summary>The marketing events of an installation. Attributes that the service defines go under "standard".</summary>
public static class AttributionEvents
{
    private const string Standard = "standard";
    private const string OwnAdNetwork = "house";
    private const int HighPurchaseWon = 80_000;
    private const int PayerWon = 100_000;
    private const int WhaleWon = 300_000;

    private static ThisRun Run => App.Current.Shared<ThisRun>();

    /// <summary>Everything that follows a successful login to the game server.</summary>
    public static void ReportLogin(string userId, LoginType type, bool isNewAccount)
    {
        if (userId.Length > 0)
        {
            var method = QVAnalytics.LoginMethodName(type);
            Send("user_id", ("id", userId));
            if (isNewAccount)
                SendOnce(InstallMarkers.SignUp, "sign_up", ("method", method));
            if (!Run.IsSignedIn)
                Send("sign_in", ("method", method));
            Run.IsSignedIn = true;
        }
        AttributionRelay.TrySendPending();
    }

    public static void TrackSignOut()
    {
        Send("sign_out");
        Run.IsSignedIn = false;
    }

    public static void TrackAdImpression(string unitId, string format, AdValue value, string adapter, string source)
    {
        var currency = Or(value.Currency, "USD");
        var partner = new Attributes
        {
            ["value_micros"] = value.Micros,
            ["currency_code"] = currency,
            ["precision"] = value.Precision,
            ["ad_unit_id"] = unitId,
            ["ad_network_adapter"] = adapter,
            ["ad_network"] = Or(source, OwnAdNetwork),
            ["ad_revenue_format"] = Or(format, "rewarded_video"),
        };
        var standard = new Attributes
        {
            ["action"] = unitId,
            ["label"] = adapter,
            ["value"] = value.Micros / 1e6,
            ["currency"] = currency,
            ["adPartners"] = new Attributes { [OwnAdNetwork] = partner },
        };
        Send("ad_impression", (Standard, standard));
    }

    /// <summary>Reports the first purchase with real money.</summary>
    /// <param name="storePrice">The price of one, used when the amount in won is unknown.</param>
    public static void TrackPurchase(
        string sku,
        string transactionId,
        int quantity,
        int purchaseKRW,
        (double Amount, string Currency) storePrice
    )
    {
        sku = Or(sku, "unknown");
        quantity = Math.Max(1, quantity);
        var (total, currency) =
            purchaseKRW > 0 ? (purchaseKRW, "KRW") : (storePrice.Amount * quantity, storePrice.Currency);
        var product = new Attributes
        {
            ["productID"] = sku,
            ["price"] = total / quantity,
            ["quantity"] = quantity,
            ["currency"] = currency,
        };
        var standard = new Attributes
        {
            ["value"] = total,
            ["currency"] = currency,
            ["transactionID"] = transactionId,
            ["totalQuantity"] = quantity,
            ["products"] = new[] { product },
        };
        SendOnce(InstallMarkers.FirstPurchase, "1st_purchase", (Standard, standard), ("productId", sku));
    }

    /// <summary>Takes the won of one purchase, and of all the account's purchases together.</summary>
    public static void TrackWhaleMarks(int purKRW, int purAccKRW)
    {
        if (purKRW >= HighPurchaseWon)
            SendOnce(InstallMarkers.HighPurchase, "high_purchase", ("purKRW", purKRW));
        if (purAccKRW >= PayerWon)
            SendOnce(InstallMarkers.Payer, "payer_100k", ("purAccKRW", purAccKRW));
        if (purAccKRW >= WhaleWon)
            SendOnce(InstallMarkers.Whale, "whale_300k", ("purAccKRW", purAccKRW));
    }

    public static void TrackJewelSpend(string sku, int quantity, int spentJewel)
    {
        sku = Or(sku, "unknown");
        quantity = Math.Max(1, quantity);
        (string, object)[] spend = [("productId", sku), ("quantity", quantity), ("jewelAmount", spentJewel)];
        var product = new Attributes { ["productID"] = sku, ["quantity"] = quantity };
        var standard = new Attributes
        {
            ["action"] = "golden_jewel",
            ["label"] = sku,
            ["totalQuantity"] = quantity,
            ["products"] = new[] { product },
        };
        if (spentJewel > 0)
            standard["value"] = (double)spentJewel;
        Send("jewel_spend", spend);
        Send("spend_credits", (Standard, standard), ("productId", sku), ("jewelAmount", spentJewel));
        SendOnce(InstallMarkers.FirstJewelSpend, "1st_jewel_spend", spend);
    }

    public static void TrackAchieveChapter(int chapter, int stage, int gqNo, int tPlaySec) =>
        Send(
            "achieve_level",
            (Standard, new Attributes { ["level"] = $"{chapter}", ["action"] = "chapter" }),
            ("chapter", chapter),
            ("stage", stage),
            ("gqNo", gqNo),
            ("tPlaySec", tPlaySec)
        );

    internal static void Send(string name, params ReadOnlySpan<(string Key, object Value)> attributes) =>
        QVAnalytics.Ins.Service.Send(AnalyticsKind.Attribution, name, attributes);

    private static void SendOnce(string marker, string name, params ReadOnlySpan<(string Key, object Value)> attributes)
    {
        if (InstallMarkers.TrySet(marker))
            Send(name, attributes);
    }

    private static string Or(string text, string fallback) => string.IsNullOrWhiteSpace(text) ? fallback : text;

    private sealed class ThisRun
    {
        public bool IsSignedIn;
    }
}
