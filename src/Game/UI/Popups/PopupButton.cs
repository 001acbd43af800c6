using Engine;

namespace Game;

/// <summary>On a button that opens a popup: <c>script="Button PopupButton" popupIndex="EquipPopup" click="OpenPopup"</c>.</summary>
public sealed class PopupButton : Component
{
    [Wired] private Define.GameScenePopupIndex popupIndex;

    public void OpenPopup() => PopupManager.Instance.ShowPopup(popupIndex);
}
