using Engine;

namespace Game.Screens;

/// <summary>Asks for the permission to notify, and then offers the gift for it.</summary>
public sealed class AlarmEventPage : GiftPage
{
    [Wired]
    private SceneObject allowButton = null!,
        bellButton = null!,
        allowedMark = null!,
        claimButton = null!;

    protected override OneTimeGift Gift => OneTimeGift.Notifications;

    public override void OnWake()
    {
        base.OnWake();
        QVAlarm.Ins.Changed.Add(Refresh, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    /// <param name="button">Tells the analytics which button asked.</param>
    public void Ask(int button) => QVAlarm.Ins.OnClickBenefitNoticeButton(button);

    public void Claim() => Pay();

    private void Refresh()
    {
        var isAllowed = QVAlarm.Ins.IsNotificationPermissionAgreed;
        allowButton.SetActive(!isAllowed);
        bellButton.SetActive(!isAllowed);
        allowedMark.SetActive(isAllowed);
        claimButton.SetActive(isAllowed);
    }
}
