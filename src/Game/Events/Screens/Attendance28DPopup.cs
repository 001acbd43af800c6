/*
 * Ties the popup to its index; its behaviour comes from PopupObjectParent.
 */
namespace Game.Screens;

public sealed class Attendance28DPopup : PopupObjectParent
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.Attendance28DPopup;
}
