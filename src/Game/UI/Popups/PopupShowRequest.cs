namespace Game;

/// <summary>A queued request to show a popup.</summary>
/// <param name="AutoDirection">Whether to play the opening animation.</param>
/// <param name="PushToStack">If false, the popup covers nothing and the manager does not close it.</param>
/// <param name="OnComplete">Called when the popup has opened or refused to open.</param>
/// <param name="IsLasting">Whether it stays queued when all popups are closed.</param>
public sealed record PopupShowRequest(
    PopupArgs Args,
    bool AutoDirection = true,
    bool PushToStack = true,
    Action? OnComplete = null,
    bool IsLasting = false
)
{
    public GameScenePopupIndex Id => Args.Popup;
}
