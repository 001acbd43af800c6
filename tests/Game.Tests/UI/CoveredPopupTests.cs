using Engine;
using Xunit;
using static Game.Define;
using static Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

public sealed class CoveredPopupTests
{
    [Theory]
    [InlineData(CharacterPopup, "costumesTab", "cell8", "cell8/selection")]
    [InlineData(ShopPopup, "normalTab", "normalShelf/view/content/grid/card2/card/buyButton", "dialog")]
    [InlineData(ChatPopup, "tab1", "blacklistButton", "blacklist")]
    public void A_selection_or_window_outlasts_being_covered_but_not_being_closed(
        GameScenePopupIndex popup,
        string page,
        string control,
        string opened
    )
    {
        using var game = new TestGame(Players.Midway);
        game.Open(popup);
        game.TapEach(page, control);
        var part = game.Find<Box>($"{popup}/{opened}").Object;
        Assert.True(part.Active);

        game.Open(MissionPopup);
        PopupManager.Instance.HidePopup(MissionPopup);
        game.Seconds(0.5f);
        Assert.True(part.Active);

        PopupManager.Instance.RequestHidePopupAll();
        game.Open(popup);
        game.TapEach(page);
        Assert.False(part.Active);
    }
}
