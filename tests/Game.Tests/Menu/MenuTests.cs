/*
 * Drives the main menu of a simulated game and checks what its buttons open, when they show and
 * when they carry a badge. Each test starts its own TestGame for a prepared player, then acts by
 * taps or directly on singletons such as MainMenu and RedDotManager. After a tap, game.Seconds
 * lets simulated time pass before the outcome is read.
 */
using Engine;
using Game.Screens;
using Xunit;
using static Game.Define.GameScenePopupIndex;

namespace Game.Tests.Menu;

public class MenuTests
{
    [Fact]
    public void Every_button_opens_its_own_popup_or_says_why_not()
    {
        using var game = new TestGame(Players.Veteran);
        game.Seconds(1);
        game.Tap("menu/expandMenuButton");
        game.Seconds(0.5f);
        List<MenuButton> buttons = [];
        game.Get<MenuButtonController>().Object.InChildren(buttons);
        // A button for EnergySavingPanel counts among the 19 but is not tapped below.
        Assert.Equal(19, buttons.DistinctBy(button => button.Popup).Count());
        foreach (var button in buttons.Where(button => button.Popup != EnergySavingPanel))
        {
            game.Tap($"{button.Object.Parent!.Name}/{button.Object.Name}");
            game.Seconds(0.5f);
            if (PopupManager.Instance.GetCurrentPopup() is { } popup)
                Assert.Equal(button.Popup, popup.Get<PopupObjectParent>()!.PopupId);
            else
                Assert.NotEmpty(Steps.Toasts());
            // A popup still open at the next tap would be compared with the wrong button.
            PopupManager.Instance.RequestHidePopupAll();
            game.Seconds(4);
        }
    }

    [Fact]
    public void Promoted_buttons_show_in_the_open_menu_but_hidden_ones_never()
    {
        using var game = new TestGame(Players.Midway);
        var menu = MainMenu.Instance;
        var (growth, luckyBox) = (game.Get<MenuButton>("growth").Object, game.Get<MenuButton>("luckyBox").Object);
        (bool, bool) Shown() => (growth.ActiveSelf, luckyBox.ActiveSelf);
        // With its grid hidden, growth shows only while the menu is open; luckyBox is switched off
        // by itself and must stay so even then.
        menu.SetPromotedBaseGridVisible(false);
        menu.SetActiveButton(GameScenePopupIndex.LuckyBoxPopup, false);
        Assert.Equal((false, false), Shown());
        menu.Open();
        Assert.Equal((true, false), Shown());
        menu.Close();
        Assert.Equal((false, false), Shown());
    }

    [Fact]
    public void A_locked_button_shows_no_badge()
    {
        using var game = new TestGame(Players.Midway);
        MainMenu.Instance.Open();
        var badge = game.Get<MenuButton>("blessings").Object.Find("Badge")!;
        MainMenu.Instance.SetLock(GameScenePopupIndex.BuffPopup, null);
        RedDotManager.Instance.RegisterCondition(RedDotKey.BLESSING_ATTACK, () => true);
        RedDotManager.Instance.Evaluate(RedDotKey.BLESSING_ATTACK);
        // Checked first, so that the badge going out below is due to the lock: the condition stays
        // true and is not evaluated again.
        Assert.True(badge.ActiveSelf);

        MainMenu.Instance.SetLock(GameScenePopupIndex.BuffPopup, "later");
        Assert.False(badge.ActiveSelf);
    }
}
