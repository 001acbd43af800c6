/*
 * Draws the castle and lets its motion drive the picture. Each late update measures how far the
 * object has moved since the last one, and from that speed Roll sets the wheel sound, the dust and
 * the walking animation. A hit plays its own animation and holds Roll's animation back until
 * flinchEnd. Dead tilts the whole object, and the Restarted event sets it upright again.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The castle's picture. Its wheels turn as fast as it really moves, whatever moves it.</summary>
public sealed class CastleView : Component
{
    private const float HitCooldownSeconds = 0.5f;
    private const float HitSoundPauseSeconds = 10;
    private const float HitFlash = 0.35f;
    private const float FlashFadePerSecond = 5;
    private const float MinSpeed = 0.02f;

    /// <summary>Anything faster is a jump to another place.</summary>
    private const float MaxSpeed = 20;
    private const float MaxWheelVolume = 1.2f;
    private const float FallenDegrees = 9;
    private const float FallSeconds = 0.15f;

    private static readonly string[] LightPoints = ["light0", "light1", "light2"];

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private SpriteView[] light = null!;

    [Wired]
    private Source wheels = null!;

    [Wired]
    private Particles dust = null!;

    [Wired]
    private Template hitEffect = null!,
        fallEffect = null!,
        rainCloud = null!,
        changeEffect = null!;

    private float lastX;
    private double nextHitReaction;
    /// <summary>
    /// Minus infinity makes the very first blow count as one after a long pause, so it is heard.
    /// </summary>
    private double lastHit = double.NegativeInfinity;
    private double flinchEnd;
    private Tween falling;

    /// <summary>Where the archer stands.</summary>
    public Vector2 Deck => figure.Bone("deck") ?? Object.Position;

    private Vector2 Middle => Object.Position + new Vector2(0, 0.8f);

    public override void OnStart()
    {
        base.OnStart();
        figure.Data = Skeletons.Get(CastleDatabase.Figure);
        // Without this the first late update would take the distance from x = 0 as movement.
        lastX = Object.Position.X;
        wheels.Play();
        var data = DB_PlayerGameData.Ins;
        data.castleLevel.reporter.Add(_ => CastleSpriteInit(), this);
        data.fortress.reporter.Add(_ => CastleSpriteInit(), this);
        data.castleSkin.reporter.Add(_ => CastleSpriteInit(), this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, StandUp, this);
    }

    /// <summary>Takes the look of the saved state, in a puff of smoke if that is another one.</summary>
    public void CastleSpriteInit()
    {
        // Changes of level, fortress and skin all lead here, and a change that keeps the same
        // figure ends without smoke.
        var look = Skeletons.Get(CastleDatabase.Figure);
        if (look == figure.Data)
            return;
        figure.Data = look;
        figure.Flash = 1;
        SharedEffects.Instance.Play(changeEffect, Middle);
    }

    public void SetBaseColor(Color color) => figure.Color = color;

    /// <summary>A monster's attack has landed there.</summary>
    public void Hit(Vector2? at)
    {
        if (at is { } place && SettingPopup.IsOnMonsterAtkEffect)
            SharedEffects.Instance.Play(hitEffect, place);
        // The effect above plays for every blow with a place, but sound, flash and flinch come at
        // most once per cooldown.
        if (Time.Now < nextHitReaction)
            return;
        nextHitReaction = Time.Now + HitCooldownSeconds;
        PlayHit();
        figure.Flash = HitFlash;
        figure.Speed = 1;
        figure.Play("beshot", loop: false);
        // Until then Roll returns before it picks an animation; otherwise its loop would replace
        // the flinch in the same frame.
        flinchEnd = Time.Now + figure.Length("beshot");
    }

    /// <summary>It leans back until the next fight.</summary>
    public void Dead()
    {
        falling = Object.TurnTo(FallenDegrees, FallSeconds, new TweenOptions(Ease.OutQuad, Clock.Game));
        SharedEffects.Instance.Play(fallEffect, Middle);
        SharedEffects.Instance.Play(rainCloud, Middle);
        SoundManager.Instance.Play("SFX/CastleDestroy", Define.Sound.BattleEffect);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // A frame without elapsed time counts as standing still, which avoids a division by zero.
        var speed = Time.Delta > 0 ? Math.Abs(Object.Position.X - lastX) / Time.Delta : 0;
        lastX = Object.Position.X;
        // A jump of 5 units in a frame of 1/60 s gives 300, beyond MaxSpeed, so the wheels stay
        // still.
        Roll(speed is > MinSpeed and < MaxSpeed ? speed : 0);
        // A hit's flash of 0.35 is gone after 0.07 s, the full flash of a new look after 0.2 s.
        figure.Flash = MathF.Max(0, figure.Flash - FlashFadePerSecond * Time.Delta);
        for (var i = 0; i < light.Length; i++)
            Flicker(i);
    }

    // Only the first blow after a pause is heard, as a warning: a hard fight lasts for minutes.
    private void PlayHit()
    {
        if (Time.Now - lastHit > HitSoundPauseSeconds)
            SoundManager.Instance.Play("SFX/CastleHit", Define.Sound.BattleEffect);
        // Set by silent blows too, so steady hits keep pushing the next sound away.
        lastHit = Time.Now;
    }

    private void StandUp()
    {
        // Cancelled first, or a fall still under way would go on turning the castle after the
        // reset.
        falling.Cancel();
        Object.LocalAngle = 0;
    }

    private void Roll(float speed)
    {
        wheels.Volume = SoundManager.Instance.BattleVolume * Math.Min(speed, 1) * MaxWheelVolume;
        if (speed == 0)
            dust.Stop();
        else if (!dust.IsPlaying)
            dust.Play();
        if (Time.Now < flinchEnd)
            return;
        // The animation's own ground speed at this scale. Moving at 3 with a stride of 2 plays it
        // 1.5 times as fast, so the wheels don't slide.
        var stride = figure.GroundSpeed("move") * Object.LocalScale.X;
        figure.Loop(speed > 0 ? "move" : "idle");
        figure.Speed = speed > 0 && stride > 0 ? speed / stride : 1;
    }

    private void Flicker(int index)
    {
        var place = figure.Bone(LightPoints[index]);
        var time = Time.Now;
        // Two sine waves keep the glow between 0.24 and 0.56, and the index shifts them so that
        // the lights don't pulse together.
        var glow = (float)(0.4 + 0.1 * Math.Sin(time * 5 + index * 2) + 0.06 * Math.Sin(time * 13 + index));
        light[index].Object.Position = place ?? Object.Position;
        // A figure without this bone hides the light by zero alpha. LightPoints needs a name for
        // each wired light.
        light[index].Color = light[index].Color with { A = place == null ? 0 : glow };
    }
}
