/*
 * Plays the celebration when the stage-cleared event arrives. Play tells the toasts how long to
 * stay below the sign, then starts DropAndHoist, which runs the steps one after another. Awaited
 * tweens set the pace there, and the others run beside them.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Celebrates a won stage: a sign drops on its threads, swings, and is hoisted again.</summary>
public sealed class StageClearSign : Component
{
    private const float HoistHeight = 420;
    private const float StaySeconds = 1.3f;
    /// <summary>
    /// Drop, stay and hoist added up: 0.25 + 1.3 + 0.3. Change it together with the durations in
    /// DropAndHoist.
    /// </summary>
    private const float WholeSeconds = 1.85f;
    private static readonly Vector2 BesideMeter = new(96, 0);

    [Wired]
    private DamageMeter damageMeter = null!;

    [Wired]
    private SceneObject sign = null!,
        fan = null!;

    [Wired]
    private Particles confetti = null!;
    private Running playing;

    public bool IsShown => sign.ActiveSelf;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Cleared, Play, this);
    }

    private void Play()
    {
        BaseSimpleToastManager.Instance.StayBelowSign(WholeSeconds);
        // A second clear may come while the sign still hangs, and two runs would move the same
        // objects.
        playing.Stop();
        playing = Run(DropAndHoist);
    }

    private async Task DropAndHoist(CancellationToken ct)
    {
        var place = damageMeter.IsOpen ? BesideMeter : Vector2.Zero;
        var above = place + new Vector2(0, HoistHeight);
        SoundManager.Instance.Play("SFX/Reward", Define.Sound.Effect);
        sign.SetActive(true);
        await ShownPages.HideUntilLoaded(sign, ct);
        fan.LocalScale = Vector2.Zero;
        await sign.MoveTo(place, 0.25f, new TweenOptions(Ease.OutBack), from: above).Finished(ct);
        confetti.Play();
        sign.TurnTo(0, 0.6f, new TweenOptions(Ease.OutBack), from: -7);
        fan.ScaleTo(1, 0.3f, new TweenOptions(Ease.OutBack));
        // This turn is also the timer for the stay; the sign's swing of 0.6 seconds ends within
        // it.
        await fan.TurnTo(0, StaySeconds, new TweenOptions(Ease.OutCubic), from: 120).Finished(ct);
        fan.ScaleTo(0, 0.15f);
        await sign.MoveTo(above, 0.3f, new TweenOptions(Ease.InBack)).Finished(ct);
        sign.SetActive(false);
    }
}
