using Engine;

namespace Game.Tests;

/// <summary>A player some days in, and the steps that the tests of events share.</summary>
public abstract class EventTestBase : IDisposable
{
    private protected readonly TestGame game = new(Players.Midway);

    protected EventTestBase()
    {
        NotificationPermission.State = Permission.Allowed; // or the game asks for it after a reward
        game.Seconds(1);
    }

    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static bool IsLit(RedDotKey key) => RedDotManager.Instance.GetNode(key).IsActive;

    protected void CloseBand()
    {
        game.Seconds(2);
        game.Key(Key.Escape);
        game.Seconds(1);
    }

    protected void Tap(string path)
    {
        game.Tap(game.Find<Box>(path));
        game.Seconds(0.6f);
    }

    /// <summary>Picks a companion in the open choice.</summary>
    protected void Choose(int number)
    {
        game.Seconds(1);
        Tap($"zirer{number}");
        Tap("receiveButton");
    }
}
