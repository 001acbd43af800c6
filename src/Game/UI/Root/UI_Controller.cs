using Engine;

namespace Game;

/// <summary>The topmost interface of every scene: message boxes, progress indicators and touch blockers.</summary>
public sealed class UI_Controller : Singleton<UI_Controller>, ISingletonPrefab
{
    /// <summary>A time-out that never expires.</summary>
    private const float UntilDismissed = float.PositiveInfinity;

    [Wired]
    private UI_Progressbar uiProgressbar_Server = null!,
        uiProgressbar_GameService = null!;

    [Wired]
    private UI_TouchBlock uiTouchBlock = null!,
        uiTouchBlockFront = null!;

    public static UI_Controller Ins => Instance;

    /// <summary>Whether a message box is open.</summary>
    public static bool HasMessage => HasInstance && Instance.UI_ROOT.Children.Count > 0;

    /// <summary>The parent of message boxes.</summary>
    [Wired]
    public SceneObject UI_ROOT { get; private set; } = null!;

    /// <summary>Set when the server has ordered the game to quit; it must not start again.</summary>
    public bool isForceQuit_FromServerOrder { get; set; }

    /// <summary>Blocks all touches for so many seconds; 0 ends it.</summary>
    public void SetTouchBlock(float seconds) => uiTouchBlock.Show(seconds);

    /// <summary>Like <see cref="SetTouchBlock"/>, with a second, independent blocker.</summary>
    public void SetTouchBlockFront(float seconds) => uiTouchBlockFront.Show(seconds);

    /// <summary>Shows the indicator for a request to the game server.</summary>
    public void ShowProgressBar_Server(float seconds = 10) => uiProgressbar_Server.Show(seconds);

    public void SetProgressBarText_Server(string text) => uiProgressbar_Server.SetLabelText(text);

    public void DismissProgressBar_Server() => uiProgressbar_Server.Dismiss();

    /// <summary>Shows the indicator for a sign-in service.</summary>
    public void ShowProgressBar_GameService(float seconds = UntilDismissed) => uiProgressbar_GameService.Show(seconds);

    public void DismissProgressBar_GameService() => uiProgressbar_GameService.Dismiss();
}
