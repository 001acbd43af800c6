using Engine;
using Xunit;
using Id = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

public sealed class PopupOpeningTests
{
    /// <summary>A copy of a large popup takes 1 MB; its templates take 5 MB to compile, and as much has its music.</summary>
    private const long MaxBytesPerFrame = 3 << 20;

    [Theory, InlineData(Id.TerritoryPopup), InlineData(Id.RaidPopup), InlineData(Id.SummonPopup)]
    public void The_first_opening_compiles_templates_and_reads_music_on_other_threads(Id popup)
    {
        using var game = new TestGame(options =>
        {
            options.Content = new ContentStore(options.Content.Folder); // whose templates no other test has compiled
            Players.Veteran(options);
        });
        game.Seconds(2);
        var allocated = new List<long>();
        game.App.On(Phase.End, () => allocated.Add(GC.GetAllocatedBytesForCurrentThread()));

        PopupManager.Instance.ShowPopup(popup);
        game.Seconds(2);

        Assert.True(PopupManager.Instance.IsOpen(popup));
        Assert.InRange(allocated.Zip(allocated.Skip(1), (start, end) => end - start).Max(), 0, MaxBytesPerFrame);
    }
}
