using System.Numerics;
using Engine;

namespace Game.Battle;

/// <content>What hits and status effects do to a monster's body.</content>
public partial class Enemy
{
    private const float FlinchSeconds = 0.05f;
    private const float FlashFadePerSecond = 6;
    private const float PullBlockSeconds = 0.5f;
    private const float MaxPullShare = 0.9f;
    private const float LightningLockSeconds = 1;
    private const float RiseSeconds = 0.2f;
    private const float FallSeconds = 0.1f;

    /// <summary>A share of the view's height, below the boss's gauge and its debuffs.</summary>
    private const float HighestBar = 0.74f;

    private double flinchEnd;
    private double lightningLockEnd;
    private double shakeEnd;
    private float shakeAmount;
    private Lift? lift;
    private Pull? pull;

    public bool IsAirborne => lift != null;

    /// <summary>No chained lightning falls on it again until this has passed.</summary>
    public bool IsLightningLocked => Time.Now < lightningLockEnd;

    public bool IsActionDisabled => IsAirborne || monsterEntity.statusEffectController.IsStunned;

    private bool IsFlinching => Time.Now < flinchEnd;

    /// <summary>A strike on a monster that is already locked does not prolong the lock.</summary>
    public void LockLightning()
    {
        if (!IsLightningLocked)
            lightningLockEnd = Time.Now + LightningLockSeconds;
    }

    public void ShakeSkeleton(float amount, float duration)
    {
        shakeAmount = amount;
        shakeEnd = Time.Now + duration;
    }

    /// <summary>Lifts it for so long, rise and fall included. A monster in the air stays that much longer.</summary>
    /// <param name="landed">Runs when it stands again.</param>
    public void ApplyAirborneStun(float seconds, float height, Action<Enemy>? landed = null)
    {
        if (monsterEntity.ResistsDisplacement || monsterEntity.IsDeath)
            return;
        lift = lift is { } running
            ? running with
            {
                End = running.End + seconds,
            }
            : new Lift(Time.Now, Time.Now + Math.Max(seconds, RiseSeconds + FallSeconds), height, landed);
        StandIdle();
    }

    /// <summary>Draws it most of the way to where the source stands now, as long as the source is active.</summary>
    public void StartPull(SceneObject source, float seconds)
    {
        if (seconds > 0 && pull == null && !monsterEntity.IsDeath && Time.Now - marchStartTime >= PullBlockSeconds)
            pull = new Pull(source, Object.Position, source.Position, Time.Now, seconds);
    }

    public void StopPull() => pull = null;

    /// <summary>Ticks of damage over time only move the health bar.</summary>
    internal void ShowHit(bool isTick)
    {
        healthBar.Share = monsterEntity.HealthShare;
        healthBar.Object.SetActive(
            !isBoss && !monsterEntity.IsDeath && healthBar.Share < 1 && !StageManager.Instance.IsFading
        );
        var highest = CameraController.FromView(new Vector2(HighestBar)).Y;
        healthBar.Object.Position = HeadPoint with { Y = Math.Min(HeadPoint.Y, highest) };
        if (isTick || monsterEntity.IsDeath || IsFlinching)
            return;
        SoundManager.Instance.Play(hitSound, Define.Sound.BattleEffect);
        if (AllowFlash())
            Figure.Flash = monsterEntity.superArmor ? 0.25f : 0.5f;
        if (monsterEntity.ResistsDisplacement)
            return;
        flinchEnd = Time.Now + FlinchSeconds;
        Velocity = Vector2.Zero;
        if (CrowdLod.Instance.Active)
            return;
        Play("beshot", loop: false);
        Figure.Queue(Idle, loop: true);
    }

    /// <summary>Called at each hit that may flash.</summary>
    protected virtual bool AllowFlash() => CrowdLod.Instance.AllowFlash();

    private void ResetReactions()
    {
        flinchEnd = lightningLockEnd = shakeEnd = 0;
        lift = null;
        pull = null;
        Figure.Flash = 0;
        Figure.Shift = Vector2.Zero;
    }

    private void UpdateReactions()
    {
        Figure.Flash = Math.Max(0, Figure.Flash - FlashFadePerSecond * Time.Delta);
        var shake = Time.Now < shakeEnd ? Chance.InCircle() * shakeAmount : Vector2.Zero;
        Figure.Shift = shake + new Vector2(0, lift?.HeightAt(Time.Now) ?? 0);
        if (lift is { } ended && Time.Now >= ended.End)
            Land(ended);
        if (pull is not { } pulling)
            return;
        var share = (float)(Time.Now - pulling.Start) / pulling.Seconds;
        if (pulling.Source.Active)
            Object.Position = Vector2.Lerp(pulling.From, pulling.To, Math.Min(share, MaxPullShare));
        if (share >= 1 || !pulling.Source.Active)
            StopPull();
    }

    private void Land(Lift ended)
    {
        lift = null;
        if (monsterEntity.IsDeath || !isMarching)
            return;
        ended.Landed?.Invoke(this);
        StartAttack();
    }

    private readonly record struct Lift(double Start, double End, float Height, Action<Enemy>? Landed)
    {
        public float HeightAt(double time) =>
            Height * (float)Math.Clamp(Math.Min((time - Start) / RiseSeconds, (End - time) / FallSeconds), 0, 1);
    }

    private readonly record struct Pull(SceneObject Source, Vector2 From, Vector2 To, double Start, float Seconds);
}
