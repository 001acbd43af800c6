namespace GameServer;

/// <summary>
/// Takes a product's price once for each order. The order is listed at every login until a cloud save shows that the
/// game has applied it.
/// </summary>
[Action("payload_buy_golden_jewel_item")]
internal sealed class JewelPurchase(Database database) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        var (user, id, order) = (request.Player.User, request.Text("sku"), request.Text("orderId"));
        var product = ProductTable.Find(id) ?? throw new RefusedException("payload_unknown_product");
        var quantity = request.Int("rwVal", 1, product.MaxQuantity);
        // Cloud saves confirm orders in a list with commas.
        if (!order.StartsWith($"GJ_{user}_", StringComparison.Ordinal) || order.Contains(','))
            throw RefusedException.WrongData();
        reply.Add(
            database.WriteOnce(
                request.Player,
                $"order {order}",
                db =>
                {
                    var price = product.Price * quantity;
                    if (
                        db.Do(
                            $"UPDATE accounts SET jewels = jewels - {price} WHERE user = {user} AND jewels >= {price}"
                        ) == 0
                    )
                        throw new RefusedException("payload_not_enough_jewels", new() { ["gem"] = Balance(db) });
                    db.Do($"INSERT INTO orders (id, user, product) VALUES ({order}, {user}, {id})");
                    var mail = product.MailCode is { } code
                        ? Mailbox.Send(db, user, code, quantity, "", Mailbox.Never)
                        : 0;
                    return new() { ["mailNo"] = mail, ["applied"] = 0 };
                }
            )
        );
        reply["gem"] = database.Read(Balance);

        int Balance(Statements db) => Account.Get(db, user).Jewels;
    }
}
