namespace GameServer;

/// <summary>Renames the player. Asking for the present name succeeds, so a lost answer can be asked again.</summary>
[Action("account_nickname_change")]
internal sealed class NicknameChange(Database database, Config config) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        var (player, name) = (request.Player, request.Text("newNickname"));
        Nicknames.Check(name, player.Region, config.Int("i_nickname_max", Nicknames.MaxLength));
        if (!name.All(char.IsLetterOrDigit))
            throw new RefusedException("account_nickname_special_error");
        database.Write(db =>
        {
            if (Nicknames.IsTaken(db, name, exceptBy: player.User))
                throw new RefusedException("account_nickname_change_duplicated");
            if (
                request.Int("saveVer") is > 0 and var number
                && !LastRequests.TryAdd(db, player.User, "nickname", number)
            )
                throw RefusedException.WrongData();
            return db.Do($"UPDATE accounts SET nickname = {name} WHERE user = {player.User}");
        });
        reply["newNickname"] = name;
    }
}
