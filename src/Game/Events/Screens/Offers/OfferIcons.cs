/*
 * Keeps two icons in step with their services. Each service raises Updated, and the handler sets
 * the visibility of its icon, then shows it as ready to claim or with the time left. FollowMode
 * copies the raid state into ForceDisable of both services, which the handlers read when they next
 * run. OfferIcon only draws the state it is handed.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The tags of time attack and newbie gifts on the battle screen. Both events rest during a raid.</summary>
public sealed class OfferIcons : Component
{
    [Wired]
    private OfferIcon timeAttackIcon = null!,
        newbieIcon = null!;
    private int shownGift;

    private static TimeAttackTimerService TimeAttack => TimeAttackTimerService.Instance;
    private static NewbieEventService Gifts => NewbieEventService.Instance;

    public override void OnStart()
    {
        base.OnStart();
        // Remembered before ShowGift can run, so that the gift already current at the start does
        // not count as a new one.
        shownGift = NewbieEventService.CurrentPackageIndex;
        TimeAttack.Updated.Add(ShowTimeAttack, this);
        Gifts.Updated.Add(ShowGift, this);
        // The caption holds finished text, not a term, so it must be built again when the texts
        // change.
        Texts.Changed.Add(ShowTimeAttack, this);
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, FollowMode, this);
        // The event tells only of later changes, so the present mode is read once here.
        FollowMode();
    }

    private static void FollowMode() => TimeAttack.ForceDisable = Gifts.ForceDisable = StageManager.Instance.IsInRaid;

    private void ShowTimeAttack()
    {
        timeAttackIcon.Object.SetActive(TimeAttackTimerService.IsUnlocked && !TimeAttack.ForceDisable);
        if (TimeAttackTimerService.IsStageCleared)
            timeAttackIcon.ShowReady();
        else
            timeAttackIcon.ShowWait(
                TimeAttackTimerService.SecondsLeft,
                TimeAttackPopup.IsTimeShort ? Palette.InkRed : Palette.Ink
            );
    }

    private void ShowGift()
    {
        newbieIcon.Object.SetActive(NewbieEventService.IsOffered && !Gifts.ForceDisable);
        if (NewbieEventService.CanClaimCurrentPackage)
            newbieIcon.ShowReady();
        else
            newbieIcon.ShowWait(NewbieEventService.SecondsLeft, Palette.Ink);
        // A different index, such as 1 after 0, means another package has taken over the icon,
        // which then makes its entrance again.
        if (shownGift != NewbieEventService.CurrentPackageIndex)
            newbieIcon.PlayAppear();
        shownGift = NewbieEventService.CurrentPackageIndex;
    }
}

/// <summary>
/// An icon with its caption. Enabling it plays the entrance, so switching its object on is enough
/// to animate it.
/// </summary>
public sealed class OfferIcon : Component
{
    private const float AppearSeconds = 0.4f;

    [Wired("text")]
    private Label caption = null!;

    [Wired]
    private SceneObject glow = null!,
        badge = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        PlayAppear();
    }

    public void ShowReady() => Show(Texts.Get("ReceiveReward"), Palette.InkRise, isReady: true);

    public void ShowWait(int seconds, Color color) => Show(Durations.Left(seconds), color, isReady: false);

    /// <summary>
    /// Grows from 0.3 and overshoots full size a little before it settles at 1.
    /// </summary>
    public void PlayAppear() => Object.ScaleTo(1, AppearSeconds, new(Ease.OutBack, Clock.Real), from: 0.3f);

    private void Show(string text, Color color, bool isReady)
    {
        caption.Text = text;
        caption.Color = color;
        glow.SetActive(isReady);
        badge.SetActive(isReady);
    }
}
