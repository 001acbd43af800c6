namespace Game.Screens;

/// <summary>Holds the <see cref="DeviceOptions"/> and the <see cref="AccountOptions"/>.</summary>
public sealed class OptionPopup : PopupObjectParent
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.OptionPopup;
}
