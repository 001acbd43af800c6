using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Logs in, and creates the account first when a nickname is given.</summary>
[Action("game_start_check", AllowsAnonymous = true, HandlesWholeSaves = true)]
internal sealed class StartCheck(
    Database database,
    Calendar calendar,
    GameSettings settings,
    Logins logins,
    RateLimits limits,
    ChatModeration moderation
) : IAction
{
    /// <summary>
    /// A device also counts its failed saves. A change of device raises the version by more than that, so the old
    /// device's progress is always older.
    /// </summary>
    public const int DeviceChangeVersionStep = 10_000;

    /// <summary>Longer than any nickname, so that a long name gets the specific length error.</summary>
    private const int MaxRequestedNameLength = 1000;

    public void Answer(Request request, Reply reply)
    {
        settings.AddTo(reply, request);
        var region = Regions.Of(request.Text("lt"), request.Int("utcOff"));
        reply["hr"] = region;
        var isResumed = database.Read(db => Account.Find(db, request.SignIn))?.Device == request.Device;
        reply["accountStatus"] = (int)(
            isResumed
                ? database.Read(db => LogIn(db, request, reply))
                : database.Write(db => StartSession(db, request, reply, region))
        );
    }

    /// <summary>Logs in on another device than the last time, or for the first time.</summary>
    private LoginStatus StartSession(Statements db, Request request, Reply reply, int region)
    {
        if (Account.Find(db, request.SignIn) == null && Register(db, request, region) is { } problem)
            return problem;
        db.Do(
            $"""
            UPDATE accounts SET device = {request.Device}, session = session + 1,
                save_version = min(save_version + {DeviceChangeVersionStep}, {int.MaxValue})
            WHERE sign_in = {request.SignIn} AND device <> {request.Device}
            """
        );
        return LogIn(db, request, reply);
    }

    /// <summary>Returns why there is no account, or null when it has been created.</summary>
    private LoginStatus? Register(Statements db, Request request, int region)
    {
        if (request.Text("newNickname", MaxRequestedNameLength) is not { Length: > 0 } requestedName)
            return LoginStatus.NoAccount;
        if (!Nicknames.TryChoose(db, requestedName, region, out var nickname))
            return LoginStatus.NicknameTaken;
        limits.CountNewAccount(request.Address);
        Logins.Trust(db, request.SignIn, request.Device);
        db.Do(
            $"""
            INSERT INTO accounts (sign_in, region, server, nickname, device)
            VALUES ({request.SignIn}, {region}, {Regions.ServerFor(db, region)}, {nickname}, {request.Device})
            """
        );
        return null;
    }

    private LoginStatus LogIn(Statements db, Request request, Reply reply)
    {
        if (!Logins.IsTrusted(db, request.SignIn, request.Device))
            throw RefusedException.NotLoggedIn(); // and the other device stays logged in
        var account = Account.Find(db, request.SignIn)!;
        logins.RefuseSuspended(account);
        var isServerNewer = request.Int("saveVer") < account.SaveVersion;
        var data = isServerNewer ? SavedCells.Of(db, account.User).ToJson() : [];
        data["nickname"] = account.Nickname;
        data["poMaxBest"] = Scores.BestPower(db, account);
        data["saveVer"] = account.SaveVersion; // a new device goes on counting from here
        reply["userNo"] = account.User;
        reply["lk"] = logins.KeyOf(account);
        reply["sr"] = account.Region;
        reply["serverNo"] = account.Server;
        reply["nickVer"] = NicknameChange.LastOf(db, account.User, request.Device);
        reply["saveVer"] = account.SaveVersion;
        reply["isLoadFromServer"] = isServerNewer ? 1 : 0;
        reply["gameData"] = data;
        reply["gem"] = account.Jewels;
        reply["gaPend"] = new JsonArray([
            .. db.All(
                $"""
                SELECT id, product FROM orders WHERE user = {account.User} AND NOT is_granted
                LIMIT {CloudSave.MaxOrders}
                """,
                row => new JsonObject { ["o"] = row.GetString(0), ["s"] = row.GetString(1) }
            ),
        ]);
        reply["gm"] = moderation.IsGameMaster(account) ? 1 : 0;
        account.AddChatBan(reply, calendar);
        return LoginStatus.LoggedIn;
    }
}
