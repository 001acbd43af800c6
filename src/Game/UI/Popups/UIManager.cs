using Engine;

namespace Game;

/// <summary>What stands around the battle's interface: popups with the dark sheet behind them, and the mark that warns of bosses.</summary>
public sealed class UIManager : Singleton<UIManager>, ISingletonPrefab
{
    private const string BattleInterface = "hud";

    [Wired]
    private Canvas popupCanvas = null!;

    [Wired]
    private Panel popupBackgroundImage = null!;

    [Wired]
    private Image bossMark = null!;
    private bool isBehindPopups,
        isSavingPower,
        isDim;
    private float dark;
    private Tween dimming,
        blinking;

    /// <summary>Whether the scene has a battle, not the title.</summary>
    public static bool HasBattle => Scenes.Object(BattleInterface) != null;

    /// <summary>The parent of all popups.</summary>
    [Wired]
    public SceneObject Popups { get; private set; } = null!;

    public override void OnWake()
    {
        base.OnWake();
        dark = popupBackgroundImage.Color.A;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        if (isBehindPopups)
            Options.Ins.OnEffect(); // the next scene has no popup yet
    }

    /// <summary>Behind popups the battle goes on without its interface and its costly effects.</summary>
    public void DisableCanvas() => Switch(ref isBehindPopups, true);

    public void EnableCanvas() => Switch(ref isBehindPopups, false);

    /// <summary>Popups too, for power saving. What is off for both reasons comes back when both are over.</summary>
    public void DisableAllCanvas() => Switch(ref isSavingPower, true);

    public void EnableAllCanvas() => Switch(ref isSavingPower, false);

    /// <summary>Darkens the battle behind popups, or gives it back.</summary>
    public void Dim(bool on)
    {
        if (isDim == on)
            return;
        isDim = on;
        dimming.Cancel();
        var sheet = popupBackgroundImage;
        if (on)
            sheet.Object.SetActive(true);
        dimming = on
            ? sheet.FadeTo(dark, 0.2f, default, 0)
            : sheet.FadeTo(0, 0.1f, new TweenOptions(Done: () => sheet.Object.SetActive(false)), dark);
    }

    /// <summary>An elite or a boss is coming.</summary>
    public void PlayBossMark()
    {
        StopBossMark();
        bossMark.Object.SetActive(true);
        blinking = bossMark.FadeTo(
            0,
            0.5f,
            new TweenOptions(Ease.Linear, Repeats: 3, BackAndForth: true, Done: StopBossMark),
            1
        );
    }

    public void StopBossMark()
    {
        blinking.Cancel();
        bossMark.Object.SetActive(false);
    }

    private void Switch(ref bool reason, bool on)
    {
        reason = on;
        if (isBehindPopups)
            Options.Ins.OffEffect();
        else if (!isSavingPower)
            Options.Ins.OnEffect();
        popupCanvas.Enabled = !isSavingPower;
        if (Scenes.Object(BattleInterface)?.Get<Canvas>() is { } battle)
            battle.Enabled = !isBehindPopups && !isSavingPower;
    }
}
