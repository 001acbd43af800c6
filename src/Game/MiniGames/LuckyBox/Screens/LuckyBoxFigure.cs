/*
 * Poses and animates the box for each moment of a run. Appear, HopTo, Open and Explode first go
 * through Pose, which cancels what still moves the foot and resets it, and then add their own
 * tweens and effects. Appear and HopTo end by queuing Idle, a motion that repeats until the next
 * pose or StandStill cancels it; Open and Explode let the box come to rest.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The box on its table: the more dangerous it is, the more restless.</summary>
public sealed class LuckyBoxFigure : Component
{
    private const float AppearSeconds = 0.3f;
    private const float HopSeconds = 0.55f;
    private const float HopHeight = 45;
    private const float EndSeconds = 0.5f;
    private const float BreathScale = 0.04f;
    private const float SafePeriod = 1.2f;
    private const float DangerPeriod = 0.35f;
    private const float DangerDegrees = 5;

    /// <summary>Squash, stretch, landing and settling, in shares of the hop's time.</summary>
    private static readonly (float Start, float Length, Vector2 Scale, Ease Ease)[] HopScales =
    [
        (0, 0.12f, new(1.15f, 0.82f), Ease.OutQuad),
        (0.12f, 0.2f, new(0.91f, 1.15f), Ease.OutQuad),
        (0.62f, 0.1f, new(1.12f, 0.895f), Ease.OutQuad),
        (0.72f, 0.28f, Vector2.One, Ease.OutBack),
    ];

    /// <summary>It stands at the foot of the picture.</summary>
    [Wired]
    private SceneObject foot = null!;

    [Wired]
    private Image picture = null!;

    [Wired]
    private SceneObject darkness = null!;

    [Wired]
    private Particles twinkles = null!,
        upgradeEffect = null!,
        cashOutEffect = null!,
        explosionEffect = null!;

    public static Sprite? Closed(int stage) => Sprites.Get("lucky_box_closed" + stage);

    public void Appear()
    {
        Pose(Closed(1), twinkleRate: 1);
        upgradeEffect.Stop(clear: true);
        cashOutEffect.Stop(clear: true);
        explosionEffect.Stop(clear: true);
        foot.ScaleTo(1, AppearSeconds, new TweenOptions(Ease.OutBack), from: 0.6f);
        Idle(1, delay: AppearSeconds);
    }

    public void HopTo(int stage)
    {
        Pose(Closed(stage), twinkleRate: stage);
        upgradeEffect.Play();
        Tween.Value(picture.Object, 1, 0, 0.1f, flash => picture.Flash = flash);
        foreach (var (start, length, scale, ease) in HopScales)
            foot.ScaleTo(scale, length * HopSeconds, new TweenOptions(ease, Delay: start * HopSeconds));
        // These shares of HopSeconds must fit HopScales: the rise starts with the stretch at 0.12
        // and turns into the fall at 0.12 + 0.27 = 0.39, which ends at 0.39 + 0.23 = 0.62, just
        // when the landing squash starts.
        foot.MoveTo(new Vector2(0, HopHeight), 0.27f * HopSeconds, new TweenOptions(Delay: 0.12f * HopSeconds));
        foot.MoveTo(Vector2.Zero, 0.23f * HopSeconds, new TweenOptions(Ease.InQuad, Delay: 0.39f * HopSeconds));
        Idle(stage, delay: HopSeconds);
    }

    public void Open(int stage)
    {
        Pose(Sprites.Get("lucky_box_open" + stage), twinkleRate: stage);
        upgradeEffect.Stop(clear: true);
        cashOutEffect.Play();
        foot.Punch(0.35f, EndSeconds, frequency: 5);
    }

    public void Explode()
    {
        Pose(Sprites.Get("lucky_box_explosion"), twinkleRate: 0);
        // Comes after Pose, which turns the darkness off.
        darkness.SetActive(true);
        upgradeEffect.Stop(clear: true);
        explosionEffect.Play();
        foot.Punch(-0.25f, EndSeconds, frequency: 8);
        foot.Shake(new Vector2(25), EndSeconds, frequency: 20);
        SoundManager.PlayInterface("SFX/CastleDestroy");
        App.Current.Device.Vibrate(1, EndSeconds);
    }

    /// <summary>Ends its motion, which goes on while another popup covers it.</summary>
    public void StandStill() => Tween.CancelAll(foot);

    private void Pose(Sprite? sprite, float twinkleRate)
    {
        // Cancelled before the reset, or a running tween would write over the values set below.
        Tween.CancelAll(foot);
        foot.LocalPosition = Vector2.Zero;
        foot.LocalScale = Vector2.One;
        foot.LocalAngle = 0;
        picture.Sprite = sprite;
        twinkles.RateScale = twinkleRate;
        darkness.SetActive(false);
    }

    /// <summary>
    /// Breathes and sways on one phase, faster and wider as the chance of an explosion grows: at
    /// 0.5 a breath takes 0.775 seconds and the tilt reaches 2.5 degrees. The delay lets the
    /// entrance or the hop finish with the scale first.
    /// </summary>
    private void Idle(int stage, float delay)
    {
        var danger = LuckyBox.Stage(stage).ExplosionChance;
        Tween.Value(
            foot,
            0,
            MathF.Tau,
            float.Lerp(SafePeriod, DangerPeriod, danger),
            phase =>
            {
                // Both sines are 0 at either end of the phase, so a repeat does not jump.
                foot.LocalScale = new Vector2(1 + MathF.Sin(phase) * BreathScale);
                foot.LocalAngle = MathF.Sin(2 * phase) * danger * DangerDegrees;
            },
            new TweenOptions(Ease.Linear, Delay: delay, Repeats: -1)
        );
    }
}
