namespace Game.Screens;

/// <summary>
/// Announces the blacksmith as an overlay; OpenBlacksmith hides it first, then shows the
/// blacksmith's own popup.
/// </summary>
public sealed class ForgeUnlockPopup : PopupObjectParent
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ForgeUnlockPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public void OpenBlacksmith()
    {
        HidePopup();
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.TerritoryBlacksmithPopup);
    }
}
