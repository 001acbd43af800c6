using Engine;

namespace Game.Battle;

/// <summary>Shows what the treasure goblin pays. Its buttons call the goblin.</summary>
public sealed class GoblinRewardPopup : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private ItemSlot freeGold = null!;

    [Wired]
    private RewardRow extras = null!;

    [Wired]
    private Label extrasCaption = null!;

    [Wired]
    private SceneObject receiveNormalButton = null!,
        receiveAdButton = null!,
        questReceiveButton = null!;

    public void Open()
    {
        var isFirst = GoblinRewards.IsFirstDue;
        modal.Open();
        extrasCaption.Term = isFirst ? "GoblinFirstExtras" : "GoblinAdExtras";
        questReceiveButton.SetActive(isFirst);
        receiveNormalButton.SetActive(!isFirst);
        receiveAdButton.SetActive(!isFirst);
        ShowRewards();
    }

    public void Close() => modal.Close();

    public override void OnWake()
    {
        base.OnWake();
        // A challenge run goes on behind the popup, and the rewards follow the stage.
        DB_PlayerGameData.Ins.nowStage.reporter.Add(_ => ShowRewards(), this);
        GlobalEventModule.AddEvent(Every.Day, ShowRewards, this); // a new day begins with the first claim's rewards
    }

    private void ShowRewards()
    {
        freeGold.Show(GoblinRewards.FreeGold);
        extras.Show(GoblinRewards.Extras());
    }
}
