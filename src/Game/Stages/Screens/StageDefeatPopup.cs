using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Encourages the player after a lost fight, and leads to the summons. An open popup keeps it away.</summary>
public sealed class StageDefeatPopup : Component
{
    private const int FirstStageShown = 29;
    private const int LineCount = 3;

    [Wired]
    private ModalPanel modal = null!;

    [Wired]
    private Label line = null!;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Defeated, ShowPopup, this);
    }

    public void OpenSummons()
    {
        if (Unlocks.WhyLocked(Feature.Summon) is { } reason)
        {
            BaseSimpleToastManager.Instance.SetToast(reason, localize: false);
            return;
        }
        PopupManager.Instance.ShowPopup(Define.GameScenePopupIndex.SummonSelectPopup);
        modal.Close();
    }

    private void ShowPopup()
    {
        // The relics on offer, too, are chosen while a run goes on.
        if (Stages.Now < FirstStageShown || PopupManager.IsAnyOpen || Scenes.Find<ModalPanel>(activeOnly: true) != null)
            return;
        line.Text = Texts.Get($"DefeatText{Chance.Int(0, LineCount)}");
        modal.Open();
    }
}
