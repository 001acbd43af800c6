namespace Game;

/// <summary>A wish to see a popup, as it waits in the queue.</summary>
/// <param name="Args">What the popup shall show; each popup knows its own kinds.</param>
/// <param name="AutoDirection">With its opening animation.</param>
/// <param name="PushToStack">One that is not pushed covers nothing, and the manager does not close it.</param>
/// <param name="OnComplete">When it has opened, or could not.</param>
public sealed record PopupShowRequest(
    Define.GameScenePopupIndex Id,
    object? Args = null,
    bool AutoDirection = true,
    bool PushToStack = true,
    Action? OnComplete = null
);
