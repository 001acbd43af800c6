using Game;

namespace Autoplay;

/// <summary>Takes the trial for the next job once its conditions are met.</summary>
internal sealed class JobErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (
            Jobs.CheckCanUpgradeJob()
            && Open("popupButtonController/character", "jobTab", "challengeButton", "confirmTrial")
        )
            WatchFight();
    }
}
