namespace GameServer;

/// <summary>Keeps a player's newest error reports for the operator.</summary>
[Action("log_error_record")]
internal sealed class ErrorRecord(Database database, Calendar calendar) : IAction
{
    private const int KeptPerPlayer = 20;
    private const int MaxMessageLength = 2000;

    public void Answer(Request request, Reply reply)
    {
        var user = request.Player.User;
        var order = request.Int("errorOrder");
        var name = request.Text("errorName");
        var message = request.Text("errorMsg", MaxMessageLength);
        database.Write(
            request.Player,
            db =>
            {
                db.Do($"INSERT INTO error_records VALUES ({user}, {calendar.Epoch}, {order}, {name}, {message})");
                return db.KeepNewest("error_records", user, KeptPerPlayer);
            }
        );
    }
}
