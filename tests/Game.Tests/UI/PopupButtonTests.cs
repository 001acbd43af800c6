/*
 * Checks what the player can see and click while popups open, close and replace each other in a
 * game prepared by GameStart.Prepare. xUnit builds a new instance for each test case, so no case
 * inherits another's popups or options. The tests ask for a popup or tap its button, let game time
 * pass so that the change can finish, then read the hud canvas, the damage text option and the
 * current popup.
 */
using System.Numerics;
using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.UI;

public sealed class PopupButtonTests : IDisposable
{
    private readonly TestGame game = new(GameStart.Prepare);

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_power_saving_and_a_popup_hide_comes_back_when_both_are_over()
    {
        var popups = PopupManager.Instance;
        var ui = UIManager.Instance;
        game.Open(GameScenePopupIndex.EquipPopup);
        // The popup opened above and this pair of calls hide the same things. Ending the pair must
        // not bring them back while the popup is still open, hence (false, false) below.
        Options.Ins.OffEveryEffect();
        ui.DisableAllCanvas();
        Options.Ins.OnEveryEffect();
        ui.EnableAllCanvas();
        Assert.Equal((false, false), Seen());
        // Now the other way round: the popup goes first, and the hud has to wait for
        // EnableAllCanvas. Effects were not switched off again, so they depend on the popup alone.
        ui.DisableAllCanvas();
        popups.RequestHidePopupAll();
        Assert.False(Seen().Interface);
        ui.EnableAllCanvas();
        Assert.Equal((true, true), Seen());

        (bool Interface, bool Effects) Seen() => (game.Get<Canvas>("hud").Enabled, Options.Ins.IsOn(Option.DamageText));
    }

    [Fact]
    public void A_new_scene_begins_without_what_was_open_in_the_last_one()
    {
        game.Open(GameScenePopupIndex.EquipPopup);
        _ = Scenes.Load("Battle");
        game.Seconds(0.5f);
        Assert.False(PopupManager.Instance.IsOpenAnyPopup());
        Assert.True(Options.Ins.IsOn(Option.DamageText));
    }

    [Theory]
    [InlineData("closes everything first")]
    [InlineData("waits for another to close")]
    public void No_click_reaches_the_battle_before_the_next_popup_that(string how)
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = 34;
        var popups = PopupManager.Instance;
        // Measured before a popup covers the button, because the clicks below go to this point on
        // the screen, whatever lies there.
        var button = game.Get<Box>("popupButtonController/equip").ScreenCentre();
        game.Open(GameScenePopupIndex.BuffPopup);
        if (how == "closes everything first")
            popups.RequestHideAllAndShowPopup(GameScenePopupIndex.MailPopup);
        else
        {
            popups.HidePopup(GameScenePopupIndex.BuffPopup);
            popups.ShowPopup(GameScenePopupIndex.MailPopup);
        }
        // The condition itself clicks each time it is asked, so a gap between the two popups, in
        // which nothing covers the battle, would let a click through to the equip button.
        game.Until(() =>
        {
            var input = game.App.Shared<InputQueue>();
            input.Press(button);
            input.Lift(button);
            return popups.IsOpen(GameScenePopupIndex.MailPopup);
        });
        // A click that got through would have asked for EquipPopup; this gives it time to come out
        // on top and fail the check.
        game.Seconds(0.5f);
        Assert.Equal("MailPopup", popups.GetCurrentPopup()?.Name);
    }

    [Theory]
    [InlineData("its button")]
    [InlineData("Escape")]
    [InlineData("a click beside it")]
    public void The_equipment_opens_over_the_battle_and_closes_by(string how)
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = 34;
        game.Tap("popupButtonController/equip");
        game.Seconds(0.2f);
        // Beside the window, 0.2 seconds after the first tap. The popup has to survive it,
        // although the same point closes it further down once it is fully open.
        game.Tap(new Vector2(20, 360)); // as a double click does
        game.Seconds(0.3f);
        var window = PopupManager.Instance.GetCurrentPopup();
        Assert.Equal("EquipPopup", window?.Name);
        Assert.False(game.Get<Canvas>("hud").Enabled);
        Assert.False(Options.Ins.IsOn(Option.DamageText));

        // A tap inside the window must not count as a click beside it.
        game.Tap("EquipPopup/window/contents");
        game.Seconds(0.5f);
        Assert.True(window!.Active);

        if (how == "its button")
            game.Tap("EquipPopup/window/closeButton");
        else if (how == "Escape")
            game.Key(Key.Escape);
        else
            game.Tap(new Vector2(20, 360));
        game.Seconds(0.5f);
        Assert.False(window.Active);
        Assert.True(game.Get<Canvas>("hud").Enabled);
        Assert.True(Options.Ins.IsOn(Option.DamageText));
    }
}
