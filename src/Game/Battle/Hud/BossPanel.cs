/*
 * Drives the display of a boss fight. Warn plays by itself; Open brings up bar and timer, Show,
 * Afflict and Clock refresh them, and Close takes them away. The two tween fields hold the latest
 * fades, which are cancelled before a new one starts, so that a late Done cannot hide what was
 * just shown.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>All that tells of a boss: the warning across the field, its health, and the time that is left.</summary>
public sealed class BossPanel : Component
{
    private const float Warns = 1.8f;

    [Wired]
    private Group warningObj = null!,
        boss_Hpbar = null!;

    [Wired]
    private LossGauge shield = null!,
        health = null!;

    [Wired]
    private Slider dungeonTimerObj = null!;

    [Wired("dungeonTimerObj/text")]
    private Label time = null!;

    [Wired]
    private Image[] effect = null!;
    private Tween fade,
        warning;

    public void Warn()
    {
        warningObj.Object.SetActive(true);
        warningObj.Object.ScaleTo(Vector2.One, 0.25f, new TweenOptions(Ease.OutBack), from: new Vector2(1, 0));
        warning.Cancel();
        // Waits 1.5 seconds and fades for 0.3, so the band is gone after 1.8.
        warning = warningObj.FadeTo(
            0,
            0.3f,
            new TweenOptions(Delay: Warns - 0.3f, Done: () => warningObj.Object.SetActive(false))
        );
        warningObj.Alpha = 1;
    }

    public void Open()
    {
        // A full share also wipes the pale loss that the last boss may have left.
        shield.Show(1);
        health.Show(1);
        boss_Hpbar.Object.SetActive(true);
        dungeonTimerObj.Object.SetActive(true);
        fade.Cancel();
        fade = boss_Hpbar.FadeTo(1, 0.25f, from: 0);
        boss_Hpbar.Object.ScaleTo(1, 0.35f, new TweenOptions(Ease.OutBack), from: 0.8f);
    }

    public void Show(float shieldShare, float healthShare)
    {
        shield.Show(shieldShare);
        health.Show(healthShare);
    }

    /// <summary>Shows that many of the effects that lie on it.</summary>
    public void Afflict(int count)
    {
        for (var i = 0; i < effect.Length; i++)
            effect[i].Object.SetActive(i < count);
    }

    public void Clock(float left, float whole)
    {
        // With 45 of 60 seconds left the slider stands at 0.75; whole must not be 0.
        dungeonTimerObj.Value = left / whole;
        time.Clock(left);
    }

    public void Close()
    {
        dungeonTimerObj.Object.SetActive(false);
        fade.Cancel();
        // The bar stays for 0.6 seconds, then fades for 0.4 and is switched off.
        fade = boss_Hpbar.FadeTo(
            0,
            0.4f,
            new TweenOptions(Delay: 0.6f, Done: () => boss_Hpbar.Object.SetActive(false))
        );
    }
}
