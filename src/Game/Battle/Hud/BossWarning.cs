/*
 * Plays a sound and shows a band that opens from a flat line, waits and fades. Play ends only when
 * the fade has finished, so a caller can await it before going on. Cancelled or not, it leaves the
 * band hidden.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The red band across the field before a chapter's or a job's boss.</summary>
public sealed class BossWarning : Singleton<BossWarning>
{
    private const float Seconds = 1.5f;
    private const float FadeOutSeconds = 0.3f;

    [Wired]
    private Group warningObj = null!;

    public async Task Play(CancellationToken ct)
    {
        SoundManager.Instance.Play("SFX/BossArrival", Define.Sound.Effect);
        warningObj.Alpha = 1;
        warningObj.Object.SetActive(true);
        warningObj.Object.ScaleTo(Vector2.One, 0.25f, new TweenOptions(Ease.OutBack), from: Vector2.UnitX);
        try
        {
            // 1.2 seconds of waiting and 0.3 of fading, both in game time.
            await warningObj
                .FadeTo(0, FadeOutSeconds, new TweenOptions(Clock: Clock.Game, Delay: Seconds - FadeOutSeconds))
                .Finished(ct);
        }
        finally
        {
            warningObj.Object.SetActive(false);
        }
    }
}
