using Engine;

namespace Game.Screens;

/// <summary>The look of one button of the menu. Its <see cref="PopupButton"/> handles the click.</summary>
public sealed class MenuButton : Component
{
    private const float PlateAlpha = 0.54f;

    [Wired]
    private Panel plate = null!;

    [Wired]
    private SceneObject lockImage = null!;

    [Wired(".")]
    private PopupButton popupButton = null!;

    public GameScenePopupIndex Popup => popupButton.PopupIndex;

    public void Show(bool isShown, string? lockReason)
    {
        Object.SetActive(isShown);
        lockImage.SetActive(lockReason != null);
        popupButton.LockReason = lockReason;
        Object.Get<RedDotBinder>()?.IsMuted = lockReason != null;
    }

    /// <summary>The plate fades as the open menu's own background comes in.</summary>
    public void FadePlate(float visibility) => plate.Color = plate.Color with { A = PlateAlpha * visibility };
}
