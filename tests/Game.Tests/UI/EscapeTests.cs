/*
 * Checks that Escape goes back one level at a time: the first press closes the part opened inside
 * a popup and leaves the popup on top, the second closes the popup itself.
 */
using Engine;
using Xunit;
using static Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

public sealed class EscapeTests
{
    [Theory]
    [InlineData(ChatPopup, "blacklist", "tab1", "blacklistButton")]
    [InlineData(RaidPopup, "rewardPage", "rewardsButton")]
    [InlineData(CharacterPopup, "picker", "abilitiesTab", "targetsButton")]
    [InlineData(TerritoryLabPopup, "reveal", "shopTab", "offer3/buyButton", "ok")]
    public void It_closes_what_is_open_in_a_popup_and_then_the_popup(
        GameScenePopupIndex popup,
        string opened,
        params string[] taps
    )
    {
        using var game = new TestGame(Players.Veteran);
        game.Open(popup);
        game.TapEach(taps);
        // Held on to before Escape is pressed, so that its state can still be read once it is
        // closed.
        var part = game.Find<Box>($"{popup}/{opened}").Object;
        BaseItemToast.Instance.Close();
        Assert.True(part.Active);

        game.Key(Key.Escape);
        game.Seconds(0.5f);
        Assert.Equal((false, popup), (part.Active, PopupManager.Instance.Top));

        game.Key(Key.Escape);
        game.Seconds(0.5f);
        Assert.False(PopupManager.IsAnyOpen);
    }
}
