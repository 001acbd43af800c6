/*
 * Shows a note when StatManager reports a change of power. OnWake subscribes Show, which sets the
 * look and starts a pop and a delayed fade that switches the panel off at its end. Meanwhile
 * OnUpdate hangs the panel under the parent that suits what else is on screen, using the stage
 * sign found in OnStart.
 */
using Engine;

namespace Game.Battle;

/// <summary>The new battle power and how much it changed, for three seconds.</summary>
public sealed class PowerNote : Component
{
    private const float ShownSeconds = 3;
    private const float FadeSeconds = 0.25f;
    private static readonly Color Gain = Color.Parse("#00ff00");
    private static readonly Color Loss = Color.Parse("#ff0000");

    [Wired]
    private Group panel = null!;

    [Wired]
    private SceneObject inBattle = null!,
        aboveSign = null!,
        belowPopup = null!,
        aboveRewards = null!;

    [Wired]
    private Image background = null!;

    [Wired]
    private Label power = null!,
        change = null!;
    private StageClearSign stageSign = null!;

    public override void OnWake()
    {
        base.OnWake();
        StatManager.Instance.PowerChanged.Add(Show, this);
    }

    public override void OnStart()
    {
        base.OnStart();
        stageSign = Scenes.Find<StageClearSign>()!;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Chosen anew each frame, since a popup or the sign may come or go while the note is up. A
        // covered field counts before the stage sign.
        if (panel.Object.ActiveSelf)
            panel.Object.SetParent(
                UIManager.IsFieldCovered ? (BaseItemToast.Instance.IsOpen ? aboveRewards : belowPopup)
                : stageSign.IsShown ? aboveSign
                : inBattle
            );
    }

    private void Show(PowerChange news)
    {
        // Otherwise the fade of an earlier note could switch off this one.
        Tween.CancelAll(panel.Object);
        // A gap of 0 or a quiet time also takes down a note that is still showing.
        panel.Object.SetActive(news.Gap != 0 && !PopupManager.IsQuiet);
        if (!panel.Object.ActiveSelf)
            return;

        var isGain = news.Gap > 0;
        background.Sprite = Sprites.Get(isGain ? "ui_combat_power_bg_01" : "ui_combat_power_bg_02");
        power.Short(Math.Truncate(news.Power));
        // Rounded up, so a gain of 0.3 reads as 1 and not 0; the sign comes from isGain.
        change.Short(Math.Ceiling(Math.Abs(news.Gap)), before: isGain ? "+" : "-");
        change.Color = isGain ? Gain : Loss;
        change.OutlineColor = isGain ? null : Palette.Cream; // red is hard to read on the dark band
        SoundManager.Instance.Play(isGain ? "SFX/PowerUp" : "SFX/PowerDown", Define.Sound.Effect);

        // The last fade may have left the panel transparent.
        panel.Alpha = 1;
        panel.Object.ScaleTo(1, FadeSeconds, new TweenOptions(Ease.OutBack), from: 0.85f);
        panel.FadeTo(0, FadeSeconds, new TweenOptions(Delay: ShownSeconds, Done: () => panel.Object.SetActive(false)));
    }
}
