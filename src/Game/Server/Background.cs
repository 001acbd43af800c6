using Engine;

namespace Game;

// The player looks elsewhere: progress is saved, and on the way back the server is asked what has happened.
public sealed partial class QVServerAction
{
    private const float ResumeCooldown = 3,
        ResumeDelay = 0.5f,
        LongestWaitForSaves = 6;
    private const int ResumeAttempts = 10;

    private bool isAway,
        hasSavedForAway;
    private Running resumeCheck;
    private double lastResume = double.NegativeInfinity;

    private void OnFocus(bool isBack) => OnAway(!isBack, QVGameSetting.CLOUD_SAVE_FOCUS_FALSE);

    private void OnPause(bool isPaused) => OnAway(isPaused, QVGameSetting.CLOUD_SAVE_PAUSE_TRUE);

    private void OnAway(bool on, int reason)
    {
        if (!bLogined)
        {
            return;
        }
        isAway = on;
        if (!on)
        {
            hasSavedForAway = false;
            CheckAfterResume();
        }
        else if (!hasSavedForAway) // focus and pause usually come together
        {
            hasSavedForAway = true;
            account_cloud_save_doing(reason, true);
        }
    }

    private void CheckAfterResume()
    {
        if (Time.RealNow - lastResume < ResumeCooldown)
        {
            return;
        }
        lastResume = Time.RealNow;
        resumeCheck.Stop();
        resumeCheck = Run(async ct =>
        {
            await Frames.Next(ct);
            await Frames.Delay(Clock.Real, ResumeDelay, ct);
            for (int attempt = 0; attempt < ResumeAttempts && bLogined && !isAway; attempt++)
            {
                double limit = Time.RealNow + LongestWaitForSaves;
                await Frames.Until(() => IsFree || Time.RealNow > limit, ct);
                if (IsFree)
                {
                    game_main_check_all_doing(QVGameSetting.CLOUD_SAVE_FOCUS_FALSE);
                    return;
                }
                await Frames.Delay(Clock.Real, ResumeCooldown, ct);
            }
        });
    }

    private bool IsFree => !isCloudSavingNow && !isGateClosed;
}
