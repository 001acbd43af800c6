using Engine;

namespace Game;

/// <summary>The speed of the game's clock, and why it stands still.</summary>
public sealed partial class GControl : Singleton<GControl>
{
    /// <summary>Slow enough to stand still, yet safe to divide by.</summary>
    private const float PausedScale = 1e-9f;

    private float baseTimeScale = 1;
    private Running timedSpeed;

    public enum TIME_SCALE_TYPE
    {
        PLAY,
        TUTORIAL_PAUSE,
        PLAY_PAUSE,
        LEVEL_UP_PAUSE,
        STAGE_FAIL,
        STAGE_CLEAR,
    }

    public static GControl Ins => Instance;

    /// <summary>The last named state; <see cref="TimeScale_Stop"/> and <see cref="TimeScale_Set"/> leave it.</summary>
    public TIME_SCALE_TYPE TimeScaleStatus { get; private set; }

    protected override bool SurvivesScenes => true;

    public static void TimeScale_Set(float scale) => Time.Scale = scale;

    public static void TimeScale_Stop() => TimeScale_Set(PausedScale);

    public static void TimeScale_Play() => Enter(TIME_SCALE_TYPE.PLAY, 1);

    public static void TimeScale_Pause() => Enter(TIME_SCALE_TYPE.PLAY_PAUSE, PausedScale);

    public static void TutorialTimeScalePause() => Enter(TIME_SCALE_TYPE.TUTORIAL_PAUSE, PausedScale);

    public static void TimeScale_LevelUpPause() => Enter(TIME_SCALE_TYPE.LEVEL_UP_PAUSE, PausedScale);

    public static void TimeScale_StageFail() => Enter(TIME_SCALE_TYPE.STAGE_FAIL, 0.02f);

    public static void TimeScale_StageClear() => Enter(TIME_SCALE_TYPE.STAGE_CLEAR, 0.01f);

    public void SetGameSpeed(float scale)
    {
        baseTimeScale = scale;
        TimeScale_Set(scale);
    }

    /// <summary>Multiplies the normal speed for so many real seconds.</summary>
    public void SetGameSpeedDuration(float factor, float seconds)
    {
        timedSpeed.Stop();
        TimeScale_Set(baseTimeScale * factor);
        timedSpeed = Run(async ct =>
        {
            await Frames.Delay(Clock.Real, seconds, ct);
            TimeScale_Set(baseTimeScale);
        });
    }

    private static void Enter(TIME_SCALE_TYPE status, float scale)
    {
        Ins.TimeScaleStatus = status;
        TimeScale_Set(scale);
    }
}
