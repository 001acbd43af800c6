using Engine;
using Game.Tests.Server;
using GameServer;

namespace Game.Tests.Platform;

/// <summary>A real server, and a guest who links an account there, by mouse and keys.</summary>
public abstract class AccountTestBase : IDisposable
{
    protected const string Password = "correct horse";
    protected const int Progress = 4321;

    private protected readonly TestServer server = new();

    protected static QVServerAction Client => QVServerAction.Ins;
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => server.Dispose();

    protected static void Link(TestGame game)
    {
        Data.tPlayDay.Value = Progress;
        game.Tap("guestButtons/link");
        Enter(game, "anna", Password, Password);
        game.Until(() => Client.HasLinkedAccount && !Client.isCloudSavingNow);
        game.Seconds(1);
    }

    protected static void Enter(TestGame game, params string[] fields)
    {
        game.Seconds(0.5f);
        foreach (var text in fields)
        {
            game.Type(text);
            game.Key(Key.Enter);
            game.Frames(2);
        }
        game.Seconds(0.5f);
    }

    protected static void Confirm(TestGame game, string button)
    {
        game.Tap(button);
        game.Seconds(0.5f);
        game.Tap("answers/ok");
        game.Seconds(1);
    }

    protected TestGame OpenOptions()
    {
        var game = server.Play(scene: SceneNames.Battle);
        TestServer.LogIn(game);
        game.Open(GameScenePopupIndex.OptionPopup);
        return game;
    }

    protected TestGame OpenTitle(string device, string button)
    {
        var game = server.Play(device, scene: SceneNames.Title);
        game.Seconds(2);
        game.Tap(button);
        return game;
    }

    protected int Count(string table) =>
        server
            .Server.Get<Database>()
            .Read(db =>
                db.One<int>(
                    System.Runtime.CompilerServices.FormattableStringFactory.Create($"SELECT count(*) FROM {table}")
                )
            );
}
