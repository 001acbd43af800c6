namespace GameServer;

/// <summary>Renames the player. Asking for the present name succeeds, so a lost answer can be asked again.</summary>
[Action("account_nickname_change")]
internal sealed class NicknameChange(Database database, Config config) : IAction
{
    /// <summary>The number of the device's last rename, by which it knows one whose answer was lost.</summary>
    public static int LastOf(Statements db, int user, string device) => LastRequests.Last(db, user, KindOf(device));

    public void Answer(Request request, Reply reply)
    {
        var (player, name) = (request.Player, request.Text("newNickname"));
        Nicknames.Check(name, player.Region, config.Int("i_nickname_max", Nicknames.MaxLength));
        database.Write(
            player,
            db =>
            {
                if (Nicknames.IsTaken(db, name, exceptBy: player.User))
                    throw new RefusedException("account_nickname_change_duplicated");
                if (request.Int("saveVer") is > 0 and var number)
                {
                    if (!LastRequests.TryAdd(db, player.User, "nickname", number))
                        throw RefusedException.WrongData();
                    LastRequests.TryAdd(db, player.User, KindOf(player.Device), number);
                }
                Nicknames.Fold(db, player.User, name);
                return db.Do($"UPDATE accounts SET nickname = {name} WHERE user = {player.User}");
            }
        );
        reply["newNickname"] = name;
    }

    private static string KindOf(string device) => $"nickname {device}";
}
