using Engine;

namespace Game;

// The player looks elsewhere: progress is saved, and on the way back the server is asked what has happened.
public sealed partial class QVServerAction
{
    const float ResumeCooldown = 3, ResumeDelay = 0.5f, LongestWaitForSaves = 6;
    const int ResumeAttempts = 10;

    bool isAway, hasSavedForAway;
    Running resumeCheck;
    double lastResume = double.NegativeInfinity;

    void OnFocus(bool isBack) => OnAway(!isBack, QVGameSetting.CLOUD_SAVE_FOCUS_FALSE);

    void OnPause(bool isPaused) => OnAway(isPaused, QVGameSetting.CLOUD_SAVE_PAUSE_TRUE);

    void OnAway(bool on, int reason)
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
        else if (!hasSavedForAway)              // focus and pause usually come together
        {
            hasSavedForAway = true;
            account_cloud_save_doing(reason, true);
        }
    }

    void CheckAfterResume()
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

    bool IsFree => !isCloudSavingNow && !isGateClosed;
}
