using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class PopupButtonTests : IDisposable
{
    private readonly TestGame game = new(GameStart.Prepare);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("its button")]
    [InlineData("Escape")]
    [InlineData("a click beside it")]
    public void The_equipment_opens_over_the_battle_and_closes_by(string how)
    {
        game.Tap("popupButtonController/equip");
        game.Seconds(0.5f);
        var window = PopupManager.Instance.GetCurrentPopup();
        Assert.Equal("EquipPopup", window?.Name);
        Assert.False(game.Get<Canvas>("hud").Enabled);
        Assert.False(Options.Ins.IsOn(Option.DamageText));

        game.Tap("EquipPopup/contents");
        game.Seconds(0.5f);
        Assert.True(window!.Active);

        if (how == "its button") game.Tap("EquipPopup/closeButton");
        else if (how == "Escape") game.Key(Key.Escape);
        else game.Tap(new Vector2(20, 360));
        game.Seconds(0.5f);
        Assert.False(window.Active);
        Assert.True(game.Get<Canvas>("hud").Enabled);
        Assert.True(Options.Ins.IsOn(Option.DamageText));
    }
}
