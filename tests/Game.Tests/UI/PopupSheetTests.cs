/*
 * Checks which of two sheets darkens the screen behind a popup: the shared popupBackgroundImage or
 * the PopupDim in the popup's own template. A temporary content folder combines the real UIManager
 * and PopupDim templates with two tiny popups, whose script names point to the private classes
 * Note and Page. The game is started from that folder, so the folder has to exist before it and
 * outlive it.
 */
using System.Numerics;
using Engine;
using Xunit;
using Id = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

public sealed class PopupSheetTests : IDisposable
{
    private readonly ContentFolder content = new(
        $"""
        == templates/UIManager.xml
        {Real("system/UIManager")}
        == templates/PopupDim.xml
        {Real("kit/PopupDim")}
        == templates/ItemDescPopup.xml
        <Template script="Note" size="fill">
          <PopupDim />
          <Panel name="contents" size="300 200">
            <Panel name="closeButton" script="Button" keys="Escape" size="50" at="top right" />
          </Panel>
        </Template>
        == templates/EquipPopup.xml
        <Panel script="Page" size="800 600" />
        """
    );
    private readonly TestGame game;

    public PopupSheetTests()
    {
        game = content.Start();
        game.Expect("there is no sprite"); // the real template, without the drawings
    }

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void A_popup_over_another_one_brings_its_own_sheet()
    {
        game.Open(Id.EquipPopup);
        PopupManager.Instance.ShowPopup(Id.ItemDescPopup);
        game.Seconds(0.1f);
        var sheet = game.Get<Panel>("PopupDim");
        // Still fading in after 0.1 seconds: already visible, but short of the final 0.7.
        Assert.InRange(sheet.Color.A, 0.01f, 0.6f);
        game.Seconds(0.1f);
        // Comes about 0.2 seconds after the request. If it closed the popup, the sheet would not
        // reach 0.7 nor the contents full scale.
        game.Tap(new Vector2(5, 5)); // as a double click does
        game.Seconds(0.3f);
        Assert.Equal(0.7f, sheet.Color.A, 0.01f);
        Assert.Equal(1, game.Get<Panel>("contents").Object.LocalScale.X);
        game.Tap(new Vector2(5, 5));
        game.Seconds(0.5f);
        Assert.Equal("EquipPopup", PopupManager.Instance.GetCurrentPopup()?.Name);
        Assert.True(PopupManager.Instance.GetCurrentPopup()!.Active);
    }

    [Fact]
    public void A_popup_over_the_battle_lies_on_the_shared_sheet_alone()
    {
        // With no popup beneath, the shared sheet does the darkening and the popup's own stays at
        // 0; both together would make the battle too dark.
        game.Open(Id.ItemDescPopup);
        Assert.Equal(0.86f, game.Get<Panel>("popupBackgroundImage").Color.A, 0.01f);
        Assert.Equal(0, game.Get<Panel>("PopupDim").Color.A);
        // Page keeps the default open mode, so it covers the note instead of lying over it. Hiding
        // it brings the note back, which must again leave its own sheet clear.
        game.Open(Id.EquipPopup); // hides it
        PopupManager.Instance.HidePopup(Id.EquipPopup);
        game.Seconds(0.5f);
        Assert.True(game.Get<Panel>("PopupDim").Object.Active);
        Assert.Equal(0, game.Get<Panel>("PopupDim").Color.A);
    }

    /// <summary>
    /// Reads from the game's own content folder, so a change to these templates is tested here too.
    /// </summary>
    private static string Real(string template) =>
        File.ReadAllText(Path.Combine(ContentStore.Open().Folder, $"templates/{template}.xml"));

    private sealed class Page : PopupObjectParent
    {
        public override Id PopupId => Id.EquipPopup;
    }

    private sealed class Note : PopupObjectParent
    {
        public override Id PopupId => Id.ItemDescPopup;
        public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;
    }
}
