using Engine;

namespace Game;

/// <summary>
/// The game's one connection to its server, from the title to the end. Each action is a file in <c>Actions/</c>: a method
/// that hands its fields to <see cref="Ask"/> and applies the answer.
/// </summary>
public sealed partial class QVServerAction : Singleton<QVServerAction>
{
    private const float LongestFrame = 1;

    public static QVServerAction Ins => Instance;

    /// <summary>Logged in to the game server.</summary>
    public bool bLogined { get; private set; }

    /// <summary>Signed in, so that a login can be asked for.</summary>
    public bool GAME_SERVICE_LOGINED { get; private set; }

    /// <summary>The player's number, -1 while none is known.</summary>
    public int UN { get; private set; } = -1;

    /// <summary>The sign-in id; the word "null" stands for none.</summary>
    public string UID_GS => Identity.Ins.UserId;

    /// <summary>The device's own id.</summary>
    public string UID => App.Current.Device.Id;

    public string NICKNAME_IN_GAME { get; private set; } = "null";

    /// <summary>-1 while none is known.</summary>
    public int iServerRegion => Identity.Ins.Region > 0 ? Identity.Ins.Region : -1;
    public int iServerNo => Identity.Ins.ServerNumber;

    /// <summary>Seconds since the player last touched the screen.</summary>
    public float fDelayNonTouchTime { get; private set; }

    /// <summary>Proves to the server who asks.</summary>
    private string LK { get; set; } = "";

    protected override bool SurvivesScenes => true;

    private float sinceMainCheck,
        sinceCloudSave,
        playTime;

    public bool IsLogined() => bLogined;

    public override void OnWake()
    {
        base.OnWake();
        if (Object.IsDestroyed)
        {
            return;
        }
        App.Current.Focused.Add(OnFocus, this);
        App.Current.Paused.Add(OnPause, this);
        game_first_setting_version();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        WatchGate();
        if (!bLogined)
        {
            return;
        }
        float passed = Math.Min(Time.RealDelta, LongestFrame);
        sinceMainCheck += passed;
        sinceCloudSave += passed;
        fDelayNonTouchTime = Input.Pressed ? 0 : fDelayNonTouchTime + passed;
        playTime += passed;
        CheckNowAndThen();
        if (playTime > 1)
        {
            playTime--;
            DB_PlayerGameData.Ins.tPlaySec.Value++;
        }
    }

    private void CheckNowAndThen()
    {
        var settings = QVGameSetting.Ins;
        bool isActive = fDelayNonTouchTime < settings.i_delay_non_touch_check_time;
        if (
            sinceMainCheck
            > (isActive ? settings.i_delay_game_main_check_all : settings.i_delay_game_main_check_all_non_touch)
        )
        {
            game_main_check_all_doing(isActive ? QVGameSetting.GMCK_DO_TOUCH : QVGameSetting.GMCK_NON_TOUCH);
        }
    }
}
