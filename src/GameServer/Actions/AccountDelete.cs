namespace GameServer;

/// <summary>Deletes a player: name and password, devices, and the rows of every table with a column "user".</summary>
[Action("account_delete")]
internal sealed class AccountDelete(Database database, Calendar calendar, Rivals rivals) : IAction
{
    public void Answer(Request request, Reply reply) => database.Write(db => Delete(db, request.Player));

    private int Delete(Statements db, Account player)
    {
        new GuildStore(db, calendar, rivals).Remove(player.User);
        var tables = db.All(
            $"""
            SELECT t.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' AND c.name = 'user'
            """,
            row => row.GetString(0)
        );
        // A table's name cannot be a parameter. These come from the schema, and the user is a number.
        foreach (var table in tables)
            db.Script($"DELETE FROM {table} WHERE user = {player.User}");
        db.Do($"DELETE FROM passwords WHERE subject IN (SELECT subject FROM services WHERE sign_in = {player.SignIn})");
        db.Do($"DELETE FROM services WHERE sign_in = {player.SignIn}");
        return db.Do($"DELETE FROM devices WHERE sign_in = {player.SignIn}");
    }
}
