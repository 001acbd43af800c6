using Engine;

namespace Game;

// Saves when the game loses focus, is paused or closed, and polls the server when it resumes.
public sealed partial class QVServerAction
{
    private const float ResumeCooldownSeconds = 3;
    private const float ResumeDelaySeconds = 0.5f;
    private const float MaxSaveWaitSeconds = 6;
    private const int ResumeAttempts = 10;
    private const float MaxClosingSeconds = 2;

    /// <summary>Advertisements say so here: the server is told why the game has lost the focus.</summary>
    public bool IsAdPlaying { get; set; }

    private bool isAway;
    private bool isClosing;
    private Running resumeCheck;
    private double lastResume = double.NegativeInfinity;

    /// <summary>Saves, since the player may go on at another device. A second call quits without waiting for that.</summary>
    public void SaveAndQuit()
    {
        if (!bLogined || isClosing)
        {
            App.Current.Quit();
            return;
        }
        isClosing = true;
        var limit = Time.RealNow + MaxClosingSeconds;
        account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_PAUSE_TRUE, true);
        Run(async ct =>
        {
            await Frames.Until(() => !isCloudSavingNow || Time.RealNow > limit, ct);
            App.Current.Quit();
        });
    }

    private void OnFocus(bool isBack) => OnAway(!isBack, QVGameSetting.CLOUD_SAVE_FOCUS_FALSE);

    private void OnPause(bool isPaused) => OnAway(isPaused, QVGameSetting.CLOUD_SAVE_PAUSE_TRUE);

    private void OnAway(bool on, int reason)
    {
        if (!bLogined)
            return;
        var wasAway = isAway;
        isAway = on;
        if (!on)
            CheckAfterResume();
        else if (!wasAway) // focus and pause usually come together
            account_cloud_save_doing(reason, true);
    }

    private void CheckAfterResume()
    {
        if (Time.RealNow - lastResume < ResumeCooldownSeconds)
            return;
        lastResume = Time.RealNow;
        resumeCheck.Stop();
        resumeCheck = Run(async ct =>
        {
            await Frames.Next(ct);
            await Frames.Delay(Clock.Real, ResumeDelaySeconds, ct);
            if (Scenes.Name == SceneNames.Title) // where nobody would hear of a new day
                return;
            for (var attempt = 0; attempt < ResumeAttempts && bLogined && !isAway; attempt++)
            {
                var limit = Time.RealNow + MaxSaveWaitSeconds;
                await Frames.Until(() => IsIdle || Time.RealNow > limit, ct);
                if (IsIdle)
                {
                    game_main_check_all_doing(QVGameSetting.CLOUD_SAVE_FOCUS_FALSE);
                    return;
                }
                await Frames.Delay(Clock.Real, ResumeCooldownSeconds, ct);
            }
        });
    }

    private bool IsIdle => !isCloudSavingNow && !IsBusy;
}
