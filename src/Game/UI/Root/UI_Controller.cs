using Engine;

namespace Game;

/// <summary>The topmost interface of every scene: message boxes, progress indicators and touch blockers.</summary>
public sealed class UI_Controller : Singleton<UI_Controller>, ISingletonPrefab
{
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

    /// <summary>Shows that the game waits for its server, until the result is disposed of.</summary>
    /// <param name="blockedSeconds">After this time the player may go on meanwhile.</param>
    public IDisposable ShowProgressBar_Server(float blockedSeconds = 10) => uiProgressbar_Server.Show(blockedSeconds);

    public void SetProgressBarText_Server(string text) => uiProgressbar_Server.SetLabelText(text);

    /// <summary>Shows that the game waits for a sign-in service, until the result is disposed of.</summary>
    public IDisposable ShowProgressBar_GameService() => uiProgressbar_GameService.Show(float.PositiveInfinity);
}
