using Engine;
using Xunit;
using static Game.Define;

namespace Game.Tests.UI;

/// <summary>Many players click twice on whatever they want to open or do.</summary>
public sealed class DoubleClickTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public DoubleClickTests() => game.Seconds(1);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(GameScenePopupIndex.ConquestPopup, "node14/button", "nodeInfo")]
    [InlineData(GameScenePopupIndex.RankingPopup, "rewardButton", "rewardWindow")]
    [InlineData(GameScenePopupIndex.RaidShopPopup, "card0/card/buyButton", "buyDialog")]
    public void What_it_opens_stays_open(GameScenePopupIndex popup, string button, string window)
    {
        game.Open(popup);
        DoubleClick(game.Get<Box>(button));
        Assert.True(game.Get<Box>(window).IsLive);
    }

    private void DoubleClick(Box control)
    {
        game.Tap(control);
        game.Seconds(0.25f);
        game.Tap(Input.Position);
        game.Seconds(0.5f);
    }
}
