using Engine;

namespace Game.Screens;

/// <summary>Offers notifications beside a recurring reward, until they are allowed.</summary>
public sealed class AlarmBenefitButton : Component
{
    [Wired]
    private PushButton notifyMe = null!;

    /// <summary>Tells the buttons apart in the record of the first agreement.</summary>
    [Wired("benefitSource")]
    private int BenefitSource { get; set; }

    public override void OnWake()
    {
        base.OnWake();
        notifyMe.Clicked.Add(() => QVAlarm.Ins.OnClickBenefitNoticeButton(BenefitSource), this);
        QVAlarm.Ins.Changed.Add(Refresh, this);
        Refresh();
    }

    private void Refresh() => notifyMe.Object.SetActive(!QVAlarm.Ins.IsNotificationPermissionAgreed);
}
