using System.Globalization;
using System.Text.Json.Nodes;
using Engine;

namespace Game;

/// <summary>Buys a product with golden jewels. Every attempt carries the same order id, so the server charges once.</summary>
public static class PurchaseActions
{
    private const float GuardSeconds = 15;
    private const int MaxAttempts = 3;
    private const float RetrySeconds = 1.5f;
    private const int MaxQuantity = 99;

    extension(QVServerAction server)
    {
        /// <summary>Returns whether the order was sent.</summary>
        public bool payload_buy_golden_jewel_item_doing(string productID, int rwVal)
        {
            if (productID.Length == 0 || !QVServerAction.CheckOnline())
                return false;
            if (Notices.MustWait(Time.RealNow < GemOrders.Ins.GuardEnd))
                return false;
            GemOrders.Ins.GuardEnd = Time.RealNow + GuardSeconds;
            var quantity = Math.Clamp(rwVal, 1, MaxQuantity);
            server.Run(ct => server.Buy(productID, quantity, GemOrders.Ins.Place(server.UN, productID, quantity), ct));
            return true;
        }

        private async Task Buy(string product, int quantity, string order, CancellationToken ct)
        {
            var window = PopupManager.Instance.Top;
            var answer = await Notices.ShowWaiting(server.SendOrder(product, quantity, order, ct));
            GemOrders.Ins.GuardEnd = 0;
            if (answer == null)
                return;
            answer.Window = window; // not where he was at the last attempt
            server.ReportFailure(answer);
            if (answer.Outcome == Outcome.Done && GemOrders.Ins.MarkAnswered(order))
                server.Complete(answer, product, quantity, order);
            else if (answer.Outcome == Outcome.Refused)
                GemOrders.TakeBalance(answer);
            else if (answer.IsServerBusy) // which has no message
                Notices.Toast(Texts.Get("TransportError"));
        }

        /// <summary>Null when the login has ended meanwhile.</summary>
        private async Task<ServerAnswer?> SendOrder(string product, int quantity, string order, CancellationToken ct)
        {
            for (var attempt = 1; server.bLogined; attempt++)
            {
                GemOrders.Ins.GuardEnd = Time.RealNow + GuardSeconds;
                var fields = FieldsOf(product, quantity, order);
                var answer = await server.Send("payload_buy_golden_jewel_item", "payload", fields, ct);
                if (attempt == MaxAttempts || answer is not { IsRetryable: true, Transport: not Transport.Aborted })
                    return answer;
                await Frames.Delay(Clock.Real, RetrySeconds, ct);
            }
            return null;
        }

        private void Complete(ServerAnswer answer, string product, int quantity, string order)
        {
            var jewels = DB_PlayerGameData.Ins.goldenJewel;
            var before = jewels.Value;
            GemOrders.TakeBalance(answer);
            var spent = before - jewels.Value;
            AttributionEvents.TrackJewelSpend(product, quantity, spent);
            QVAnalytics.Ins.LogEventWithProgress(
                "gem_buy",
                ("sku", product),
                ("quantity", quantity),
                ("gem_amount", spent)
            );
            var isMailed = answer.Long("mailNo") > 0;
            if (isMailed)
            {
                Notices.Popup(Texts.Get("Shop"), Texts.Get("BUY_MASSAGE"), window: answer.Window);
                server.game_main_check_all_doing(QVGameSetting.GMCK_PAYLOAD_PURCHASED_SUCCESS);
            }
            var needsReceipt = answer.Fields["applied"] == null ? !isMailed : answer.Int("applied") == 0;
            if (GemOrders.Ins.Grant(order, product, answer.Window) && needsReceipt)
                GemOrders.MarkApplied(order);
            server.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GEM_PURCHASE, true);
        }
    }

    private static JsonObject FieldsOf(string product, int quantity, string order)
    {
        var data = DB_PlayerGameData.Ins;
        return new()
        {
            ["sku"] = product,
            ["orderId"] = order,
            ["rwVal"] = quantity,
            ["ga"] = 1,
            ["gsv"] = "10001000",
            ["nickname"] = data.nickname.Value,
            ["tPlayDay"] = data.tPlayDay.Value,
            ["tPlaySec"] = data.tPlaySec.Value,
            ["pLv"] = data.playerLevel.Value,
            ["gqNo"] = data.nowQuestNum.Value,
            ["stgClear"] = data.clearStage.Value,
            ["gold"] = data.gold.Value.ToString(CultureInfo.InvariantCulture),
            ["dia"] = data.diamond.Value,
            ["tgEm"] = data.zirerSummonAllExp.Value,
            ["tgWp"] = data.weaponSummonAllExp.Value,
            ["tgSk"] = data.skillSummonAllExp.Value,
            ["tgCo"] = data.coreSummonAllExp.Value,
            ["tgRm"] = data.rampartSummonAllExp.Value,
            ["tgFo"] = data.fortressSummonAllExp.Value,
        };
    }
}
