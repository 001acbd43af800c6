/*
 * Moves the camera by random offsets around a resting position while a countdown runs, and puts it
 * back when the countdown ends. The named strengths all lead to the overload with amount and
 * duration, which stores the amount for the timer's ticks. Hit monsters shake themselves; this
 * class just passes them the strength and time.
 */
using System.Numerics;
using Engine;
using Libraries;

namespace Game.Battle;

/// <summary>Shakes the battle's camera, and units that were hit.</summary>
public sealed class ShakeManager : Component
{
    private const float MonsterShakeSeconds = 0.1f;

    private readonly CountdownTimer timer = new(1);

    [Wired]
    private float monsterShakeAmount = 0.3f;

    [Wired]
    private float smallAmount = 0.25f;

    [Wired]
    private float smallTime = 0.2f;

    [Wired]
    private float mideumAmount = 0.5f;

    [Wired]
    private float mideumTime = 0.2f;

    [Wired]
    private float largeAmount = 0.75f;

    [Wired]
    private float largeTime = 0.2f;
    private SceneObject? camera;
    /// <summary>
    /// The camera's local position without any shake; it is valid from the first shake on.
    /// </summary>
    private Vector2 rest;
    private float amount;

    public bool IsShaking => timer.IsRunning;

    public override void OnWake()
    {
        base.OnWake();
        camera = Scenes.Find<World>()?.Camera.Object;
        timer.OnTick = () => Put(Chance.InCircle() * amount);
        timer.OnTimerFinished = () => Put(Vector2.Zero);
    }

    /// <summary>
    /// None matches no branch, so effects without a shake can call this too.
    /// </summary>
    public void ShakeCamera(CameraShake shake)
    {
        if (shake == CameraShake.Small)
            ShakeCameraSmall();
        else if (shake == CameraShake.Medium)
            ShakeCameraMideum();
        else if (shake == CameraShake.Large)
            ShakeCameraLarge();
    }

    public void ShakeCameraSmall() => ShakeCamera(smallAmount, smallTime);

    public void ShakeCameraMideum() => ShakeCamera(mideumAmount, mideumTime);

    public void ShakeCameraLarge() => ShakeCamera(largeAmount, largeTime);

    /// <summary>Replaces a running shake. The camera always returns to its position before the first one.</summary>
    public void ShakeCamera(float amount, float duration)
    {
        if (!camera.IsAlive())
            return;
        // During a shake the camera is displaced, so its position must not be taken as the resting
        // one. Otherwise each overlapping shake would shift the camera for good.
        if (IsShaking)
            Put(Vector2.Zero);
        else
            rest = camera.LocalPosition;
        this.amount = amount;
        timer.Reset(duration);
        timer.Start();
    }

    public void ShakeMonster(SceneObject? target)
    {
        if (target.IsAlive())
            target.Get<Enemy>()?.ShakeSkeleton(monsterShakeAmount, MonsterShakeSeconds);
    }

    public override void OnDestroy()
    {
        timer.Dispose();
        base.OnDestroy();
    }

    private void Put(Vector2 offset)
    {
        // The camera may be gone while the timer still ticks.
        if (camera.IsAlive())
            camera.LocalPosition = rest + offset;
    }
}

public enum CameraShake
{
    None,
    Small,
    Medium,
    Large,
}
