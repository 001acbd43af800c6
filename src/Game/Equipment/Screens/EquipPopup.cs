namespace Game.Screens;

/// <summary>What the archer and the castle wear.</summary>
public sealed class EquipPopup : PopupObjectParent
{
    public override Define.GameScenePopupIndex PopupId => Define.GameScenePopupIndex.EquipPopup;
}
