using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.PlayerData;

public class SaveFileTests
{
    [Fact]
    public void The_player_is_told_once_when_the_disk_refuses_progress()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var folder = game.Device.DataFolder;
        var away = game.Device.DataFolder + "-away";
        Directory.Move(folder, away);
        try
        {
            SaveFile.Values.Set("gold", 5);
            Assert.False(SaveFile.Values.Flush());
            Assert.False(SaveFile.Values.Flush());
            game.Seconds(1);
            Assert.Single(Steps.Messages());
        }
        finally
        {
            Directory.Move(away, folder);
        }
        Assert.True(SaveFile.Values.Flush());
        Assert.False(SaveFile.Values.IsFailing);
    }
}
