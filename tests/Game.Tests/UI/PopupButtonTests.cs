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
        game.Open(Define.GameScenePopupIndex.EquipPopup);
        Options.Ins.OffEveryEffect();
        ui.DisableAllCanvas();
        Options.Ins.OnEveryEffect();
        ui.EnableAllCanvas();
        Assert.Equal((false, false), Seen());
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
        game.Open(Define.GameScenePopupIndex.EquipPopup);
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
        var button = game.Get<Box>("popupButtonController/equip").ScreenCentre();
        game.Open(Define.GameScenePopupIndex.BuffPopup);
        if (how == "closes everything first")
            popups.RequestHideAllAndShowPopup(Define.GameScenePopupIndex.MailPopup);
        else
        {
            popups.HidePopup(Define.GameScenePopupIndex.BuffPopup);
            popups.ShowPopup(Define.GameScenePopupIndex.MailPopup);
        }
        game.Until(() =>
        {
            var input = game.App.Shared<InputQueue>();
            input.Press(button);
            input.Lift(button);
            return popups.IsOpen(Define.GameScenePopupIndex.MailPopup);
        });
        game.Seconds(0.5f);
        Assert.Equal("MailPopup", popups.GetCurrentPopup()?.Name);
    }

    [Theory]
    [InlineData("contests", Define.GameScenePopupIndex.CompetitionPopup)] // its close button appears there
    [InlineData("games", Define.GameScenePopupIndex.MiniGamePopup)] // one of the games does
    public void A_double_click_presses_nothing_in_the_popup_that_it_opens(
        string button,
        Define.GameScenePopupIndex popup
    )
    {
        (DB_PlayerGameData.Ins.nowQuestNum.Value, DB_PlayerGameData.Ins.jobTier.Value) = (90, 2);
        MainMenu.Instance.Open();
        game.Seconds(0.5f);
        game.Tap(button);
        game.Seconds(0.25f);
        game.Tap(Input.Position);
        game.Seconds(0.5f);
        Assert.Equal(popup, PopupManager.Instance.Top);
    }

    [Fact]
    public void A_double_click_on_a_price_buys_nothing_before_the_player_has_confirmed()
    {
        DB_PlayerGameData.Ins.diamond.Value = 100_000;
        game.Open(Define.GameScenePopupIndex.ShopPopup);
        game.Tap("normalTab");
        game.Seconds(0.5f);
        game.Tap(game.Find<Button>("normalShelf/card3/buyButton"));
        game.Seconds(0.25f);
        game.Tap(Input.Position); // where the button that confirms has appeared
        game.Seconds(0.5f);
        Assert.Equal(
            (true, 100_000),
            (game.Get<ModalPanel>("dialog").Object.Active, DB_PlayerGameData.Ins.diamond.Value)
        );
    }

    [Fact]
    public void A_double_click_on_the_close_button_presses_nothing_in_the_battle()
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = 90;
        game.Open(Define.GameScenePopupIndex.MiniGamePopup);
        game.Tap("MiniGamePopup/closeButton"); // in the corner, where the menu's own button is
        game.Seconds(0.2f);
        game.Tap(Input.Position);
        game.Seconds(0.5f);
        Assert.False(PopupManager.IsAnyOpen || MainMenu.Instance.IsExpand);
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
        game.Tap(new Vector2(20, 360)); // as a double click does
        game.Seconds(0.3f);
        var window = PopupManager.Instance.GetCurrentPopup();
        Assert.Equal("EquipPopup", window?.Name);
        Assert.False(game.Get<Canvas>("hud").Enabled);
        Assert.False(Options.Ins.IsOn(Option.DamageText));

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
