using Engine;
using Game.Boot;
using Game.Screens;
using Xunit;

namespace Game.Tests.PlayerData;

public class SaveFileTests
{
    [Fact]
    public void While_the_disk_refuses_progress_the_player_is_told_once_and_closing_asks()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var folder = game.Device.DataFolder;
        var away = game.Device.DataFolder + "-away";
        Directory.Move(folder, away);
        File.WriteAllText(folder, "in the way");
        try
        {
            SaveFile.Values.Set("gold", 5);
            Assert.False(SaveFile.Values.Flush());
            Assert.False(SaveFile.Values.Flush());
            game.Seconds(1);
            Assert.Equal([Texts.Get("SavesRefused")], Steps.Messages());
            Options.Ins.Choose(Option.AutoEnergyMode, true);
            for (var i = 0; i < 2; i++) // the second time, the question has stood there unseen
            {
                game.Until(() => EnergySaveController.Instance.IsSaving, limit: 61);
                game.App.Close();
                game.Seconds(1);
                Assert.False(EnergySaveController.Instance.IsSaving); // it would hide the question
                Assert.Single(Steps.Messages(), Texts.Get("QuitUnsaved"));
                Assert.False(game.App.IsQuitting);
            }
        }
        finally
        {
            File.Delete(folder);
            Directory.Move(away, folder);
        }
        Assert.True(SaveFile.Values.Flush());
        game.Seconds(1);
        Assert.Empty(Steps.Messages().Intersect([Texts.Get("SavesRefused"), Texts.Get("QuitUnsaved")]));
        game.App.Close();
        Assert.True(game.App.IsQuitting);
    }
}
