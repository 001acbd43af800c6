using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The effects that all companions of one element share. The player's options switch them off.</summary>
public sealed class ZirerEffects : Component
{
    private const float BaseWidth = 0.5f;
    private const float WidthPerRank = 0.05f;
    private const float EnhancedWidth = 1.1f;
    private const float SweepSeconds = 0.35f;
    private const float PassiveHitsPerSecond = 30;

    private double nextPassiveHit;

    [Wired]
    private Template ground = null!,
        boon = null!,
        passiveFrame = null!,
        passiveIcon = null!,
        muzzle = null!,
        hit = null!,
        hoop = null!,
        dash = null!,
        sweep = null!,
        beam = null!,
        lightning = null!;

    [Wired]
    public Template Shot { get; private set; } = null!;

    [Names("sound")]
    public string hitSound { get; set; } = "";

    /// <summary>The size of a unit's shots and sweeps.</summary>
    public static float WidthOf(Zirer unit) =>
        unit.IsEnhanced ? EnhancedWidth : BaseWidth + WidthPerRank * (int)unit.Rank;

    /// <summary>Under a companion that enters, leaves or casts.</summary>
    public void PlayGround(Vector2 feet) => SharedEffects.Instance.Play(ground, feet);

    public void PlayMuzzle(Vector2 at) => Play(muzzle, at, SettingPopup.IsOnZirerMuzzleEffect);

    public void PlayDash(Vector2 feet) => Play(dash, feet, SettingPopup.IsOnZirerMuzzleEffect);

    /// <summary>The option hides the effect only; the hit is still heard.</summary>
    public void PlayHit(Vector2 at)
    {
        Play(hit, at, SettingPopup.IsOnZirerHitEffect && CrowdLod.Instance.AllowHitEffect());
        SoundManager.Instance.Play(hitSound, Define.Sound.BattleEffect);
    }

    public void PlayAreaHit(Vector2 at)
    {
        PlayHit(at);
        Play(hoop, at, SettingPopup.IsOnZirerHitEffect);
    }

    /// <summary>Some passives answer every arrow, so their hits are thinned out.</summary>
    public void PlayPassiveHit(Vector2 at)
    {
        if (Time.RealNow < nextPassiveHit)
            return;
        nextPassiveHit = Time.RealNow + 1 / PassiveHitsPerSecond;
        PlayHit(at);
    }

    /// <summary>Over a companion whose passive sets in: the icon that its screens show.</summary>
    public void PlayPassiveIcon(Zirer unit)
    {
        if (!SettingPopup.IsOnZirerHitEffect)
            return;
        SharedEffects.Instance.Play(passiveFrame, unit.Object.Position);
        SharedEffects.Instance.Play(
            passiveIcon,
            unit.Object.Position,
            ZirerImageDataSO.GetPassiveSprite(unit.zirerNum)
        );
    }

    /// <summary>Under a companion whose passive helps.</summary>
    public void PlayPassiveGround(Vector2 feet) => Play(ground, feet, SettingPopup.IsOnZirerHitEffect);

    /// <summary>On the castle's deck, which hides the ground.</summary>
    public void PlayBoon(Vector2 feet) => Play(boon, feet, SettingPopup.IsOnZirerHitEffect);

    public void PlaySweep(Zirer unit, Vector2 at)
    {
        var pools = ObjectPoolManager.Instance;
        if (SettingPopup.IsOnZirerArrowEffect)
            pools.AutoReturn(pools.GetObject(sweep, at, 0, new Vector2(unit.Facing, 1) * WidthOf(unit)), SweepSeconds);
    }

    public void PlayBeam(Vector2 from, Vector2 to) => ZirerBeam.Play(beam, from, to);

    public void PlayLightning(Vector2 from, Vector2 to) => ZirerBeam.Play(lightning, from, to);

    private static void Play(Template effect, Vector2 at, bool isOn)
    {
        if (isOn)
            SharedEffects.Instance.Play(effect, at);
    }
}
