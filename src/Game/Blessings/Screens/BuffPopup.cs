/*
 * Binds each item to the blessing at the same index every time it is shown. Zip ends with the
 * shorter list, so a surplus item would stay unbound.
 */
using Engine;

namespace Game.Screens;

/// <summary>The four blessings.</summary>
public sealed class BuffPopup : PopupObjectParent
{
    [Wired]
    private BlessingItem[] blessing = null!;

    [Wired]
    private SceneObject hint = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.BuffPopup;

    public override void OnShow()
    {
        foreach (var (item, shown) in blessing.Zip(BlessManager.Instance.All))
            item.Show(shown);
        hint.SetActive(!Blessing.IsPermanent); // it tells how long one lasts
    }
}
