using Engine;

namespace Game;

/// <summary>
/// The game's one connection to its server, from the title to the end: the login, the main check and the cloud save.
/// Any other action is an extension beside its feature's rules, which hands its fields to <see cref="Ask"/> and applies the
/// answer. What comes unasked is read by a <see cref="ServerListener"/>.
/// </summary>
public sealed partial class QVServerAction : Singleton<QVServerAction>
{
    private const float MaxFrameSeconds = 1;
    private const float MinSleepSeconds = 60;

    public static QVServerAction Ins => Instance;

    /// <summary>Whether the player is logged in to the game server.</summary>
    public bool bLogined { get; private set; }

    /// <summary>Whether the player has a sign-in id, which the login needs.</summary>
    public bool GAME_SERVICE_LOGINED { get; private set; }

    public bool IsGameMaster { get; private set; }

    /// <summary>The player's number, -1 while none is known.</summary>
    public int UN { get; private set; } = -1;

    /// <summary>The same, without starting a session: -1 without a login.</summary>
    public static int OwnUser => HasInstance ? Ins.UN : -1;

    /// <summary>The sign-in id; the word "null" stands for none.</summary>
    public string UID_GS => Identity.Ins.UserId;

    /// <summary>The device's own id.</summary>
    public string UID => App.Current.Device.Id;

    /// <summary>The server region; -1 while unknown.</summary>
    public int iServerRegion => Identity.Ins.Region > 0 ? Identity.Ins.Region : -1;
    public int iServerNo => Identity.Ins.ServerNumber;

    /// <summary>Whether somebody has used mouse or keys in the last minutes.</summary>
    private static bool IsPlayerActive => Input.IdleSeconds < QVGameSetting.Ins.i_delay_non_touch_check_time;

    /// <summary>The login key, which authenticates requests.</summary>
    private string LK { get; set; } = "";

    protected override bool SurvivesScenes => true;

    private float secondsSinceMainCheck;
    private float secondsSinceCloudSave;
    private float playTime;
    private DateTimeOffset lastFrameAt;
    private bool isDayOver;

    /// <summary>Whether requests can be sent. Asking does not create the connection.</summary>
    public static bool IsOnline => HasInstance && Ins.bLogined;

    /// <summary>For what the player asks for: says so when there is no connection.</summary>
    public static bool CheckOnline()
    {
        if (!IsOnline)
            Notices.Toast(Texts.Get("MESSAGE_INTERNET_CONNECTION_ERROR"));
        return IsOnline;
    }

    public override void OnWake()
    {
        base.OnWake();
        if (Object.IsDestroyed)
            return;
        App.Current.Focused.Add(OnFocus, this);
        App.Current.Paused.Add(OnPause, this);
        game_first_setting_version();
        RetryPendingFunnelBootOnceEvents();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        EndOverdueRequest();
        // Between two frames the calendar only jumps when the computer has slept or its clock was set.
        var hasSlept = (Time.Wall - lastFrameAt).Duration().TotalSeconds > MinSleepSeconds;
        lastFrameAt = Time.Wall;
        if (!bLogined)
            return;
        var passed = Math.Min(Time.RealDelta, MaxFrameSeconds);
        secondsSinceMainCheck += passed;
        secondsSinceCloudSave += passed;
        playTime += passed;
        PollWhenDue(hasSlept);
        if (playTime > 1)
        {
            playTime--;
            DB_PlayerGameData.Ins.tPlaySec.Value++;
            DB_PlayerGameData.Ins.playSecSinceMainCheck.Value++;
        }
    }

    private void PollWhenDue(bool hasSlept)
    {
        var settings = QVGameSetting.Ins;
        var interval = IsPlayerActive
            ? settings.i_delay_game_main_check_all
            : settings.i_delay_game_main_check_all_non_touch;
        var hasDayEnded = !isDayOver && QVTime.Ins.restDay_ServerSec == 0; // and with it any longer period
        isDayOver = QVTime.Ins.restDay_ServerSec == 0;
        if (hasSlept || hasDayEnded || secondsSinceMainCheck > interval)
            game_main_check_all_doing(IsPlayerActive ? QVGameSetting.GMCK_DO_TOUCH : QVGameSetting.GMCK_NON_TOUCH);
    }
}
