/*
 * Gives each test a server and a game logged in to it. The constructor calls Start, which builds
 * the network and the game, logs in and skips the guide; Restart and Kill drop the running game
 * and call Start again on the same Server object. Read Game and Network afresh after either call,
 * since both are replaced.
 */
using Engine;
using Game.Tests.Server;
using GameServer;

namespace Game.Tests.Social;

/// <summary>A player past the guided quests, in the battle and logged in to a real server.</summary>
public abstract class OnlineTestBase : IDisposable
{
    protected OnlineTestBase() => Start();

    private protected TestServer Server { get; } = new();
    private protected FaultyNetwork Network { get; private set; } = null!;
    protected TestGame Game { get; private set; } = null!;
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    protected static QVServerAction Client => QVServerAction.Ins;

    public void Dispose()
    {
        // The game goes first, because it may still be talking to the server as it closes.
        Game.Dispose();
        Server.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Restart(int seed = 0, string device = "device", string? scene = SceneNames.Battle)
    {
        Game.Dispose();
        Server.Close(); // lets the closed game's last requests end first
        Server.Open();
        Start(seed, device, scene);
    }

    /// <summary>Starts again from what was on the device's disk, without the saves of an orderly end.</summary>
    protected void Kill(int seed = 0)
    {
        // Unlike Restart, a kill comes back on the default device and in the battle.
        Server.Crash(Game);
        Start(seed);
    }

    protected T Find<T>(string path)
        where T : Component => Game.Find<T>(path);

    protected void Press(string path)
    {
        Game.Tap(Find<Box>(path));
        Game.Seconds(0.5f);
    }

    protected void Save()
    {
        Client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_WARMUP, true);
        // Without this wait a test could read the server before the save has reached it.
        Game.Until(() => !Client.isCloudSavingNow);
    }

    protected void Operate(params string[] command) =>
        Xunit.Assert.True(
            OperatorCommands.Run(command, Server.Server.Get<Database>(), Server.Server.Get<Calendar>()).IsDone
        );

    private void Start(int seed = 0, string device = "device", string? scene = SceneNames.Battle)
    {
        Network = new FaultyNetwork(seed);
        Game = Server.Play(device, address => address.CreateHandler = () => Network, scene);
        TestServer.LogIn(Game);
        Options.Ins.Choose(Option.AutoEnergyMode, false);
        ShopShare.EndOffers(Data);
        // Runs at each restart too, so a quest number set by a test does not outlast one.
        Data.nowQuestNum.Value = 200;
        Game.Seconds(1);
    }
}
