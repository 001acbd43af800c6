using Engine;

namespace Game.Tests.PlayerData;

/// <summary>A data folder that is kept across several starts of the game.</summary>
internal sealed class OneDevice : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("device-").FullName;

    public TestGame Start()
    {
        var game = new TestGame(options => options.Device = new FakeDevice { DataFolder = folder });
        _ = game.App;
        return game;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
