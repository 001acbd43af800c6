using Engine;

namespace Game;

/// <summary>
/// On a button that opens a popup: <c>script="Button PopupButton" popupIndex="EquipPopup" click="OpenPopup"</c>.
/// </summary>
public sealed class PopupButton : Component
{
    [Wired]
    public GameScenePopupIndex PopupIndex { get; private set; }

    /// <summary>While set, a click says this and opens nothing.</summary>
    public string? LockReason { get; set; }

    public void OpenPopup()
    {
        if (LockReason != null)
            Refusal.Show(LockReason);
        else
            PopupManager.Instance.GetPopupComponent<PopupObjectParent>(PopupIndex)?.ShowPopup();
    }

    /// <summary>Opens the shop from the blessings popup, and closes that.</summary>
    public void OpenVIPShopPopup() => LeaveBlessingsFor(new VIPTab());

    public void OpenBenefitPopup() => LeaveBlessingsFor(new BenefitTab());

    private static void LeaveBlessingsFor(ITabType tab)
    {
        PopupManager.Instance.ShowPopup(new ShopPopupArgs(tab));
        PopupManager.Instance.HidePopup(GameScenePopupIndex.BuffPopup);
    }
}
