namespace Game;

/// <summary>
/// Which popup to open: its number alone, or a derived record that also holds what this one popup is to show.
/// </summary>
public record PopupArgs(GameScenePopupIndex Popup)
{
    public static implicit operator PopupArgs(GameScenePopupIndex popup) => new(popup);
}
