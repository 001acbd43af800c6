/*
 * Locks every tab while the server's setting is 0 and says why when shown; otherwise the base
 * class decides about each tab.
 */
using Engine;

namespace Game.Screens;

/// <summary>The training hall's building. The server can close its exchange.</summary>
public sealed class TrainingHallPopup : BuildingPopup
{
    private static string? WhyClosed =>
        QVGameSetting.Ins.i_territory_skill_training_hall_open == 0 ? Texts.Get("PopupTemporaryInspection") : null;

    public override void OnShow()
    {
        base.OnShow();
        // The reason is already translated by Texts.Get.
        if (WhyClosed is { } reason)
            BaseSimpleToastManager.Instance.SetToast(reason, localize: false);
    }

    protected override string? WhyLocked(UITab tab) => WhyClosed ?? base.WhyLocked(tab);
}
