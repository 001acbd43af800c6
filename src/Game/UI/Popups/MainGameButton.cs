using Engine;

namespace Game;

/// <summary>One of the six main buttons.</summary>
public sealed class MainGameButton : Component
{
    private const float LockedAlpha = 0.35f;

    [Wired(".")]
    private PopupButton popupButton = null!;

    [Wired]
    private Image face = null!;

    [Wired(".")]
    public Button Button { get; private set; } = null!;

    [Wired]
    public Image Lock { get; private set; } = null!;

    /// <summary>Plays when a flying icon reaches the button.</summary>
    [Wired]
    public Motion Motion { get; private set; } = null!;

    /// <summary>Locks the button, with what it says to a click; null unlocks it.</summary>
    public void LockBecause(string? reason)
    {
        popupButton.LockReason = reason;
        Lock.Object.SetActive(reason != null);
        Object.Get<RedDotBinder>()?.IsMuted = reason != null;
        face.Color = face.Color with { A = reason == null ? 1 : LockedAlpha };
    }
}
