using System.Numerics;

namespace Engine;

/// <content>Playback state. It consists of timestamps only, so unseen particles cost nothing.</content>
public sealed partial class Particles
{
    /// <summary>An <see cref="Emit"/> call whose particles have not been spawned yet.</summary>
    private readonly record struct PendingEmit(double Time, int First, int Count, Matrix3x2 From);

    private readonly List<Particle> living = [];
    private readonly Queue<PendingEmit> pendingEmits = [];
    private double begin;
    private double end = double.NegativeInfinity;
    private double lastExpiry = double.NegativeInfinity;
    private bool isEndPending;

    /// <summary>Whether more particles will be emitted.</summary>
    public bool IsPlaying => Now < end;

    /// <summary>Whether this system or one beneath it has live or pending particles.</summary>
    public bool HasParticles => Any(Object);

    private bool IsBusy => Now < lastExpiry;

    /// <summary>Restarts this system and those beneath it. Live particles continue.</summary>
    public void Play() => Each(Object, static p => p.Begin());

    /// <summary>
    /// Stops emission here and beneath. With <paramref name="clear"/>, live particles are removed too.
    /// </summary>
    public void Stop(bool clear = false) =>
        Each(Object, clear ? static p => p.StopAndClear() : static p => p.StopEmitting());

    /// <summary>Removes the live particles here and beneath, without stopping emission.</summary>
    public void Clear() => Each(Object, static p => p.RemoveAll());

    /// <summary>
    /// Emits particles now, even while stopped: at the emitter or at another position in its space, optionally
    /// mirrored.
    /// </summary>
    public void Emit(int n, Vector2? at = null, bool mirrored = false)
    {
        var now = Now;
        while (Target == null && pendingEmits.TryPeek(out var oldest) && oldest.Time + Life.Y <= now)
            pendingEmits.Dequeue();
        var from = mirrored ? Matrix3x2.CreateScale(-1, 1) * Object.Matrix : Object.Matrix;
        if (at is { } place)
            from.Translation = place;
        pendingEmits.Enqueue(new PendingEmit(now, emitted, n, from));
        emitted += n;
        lastExpiry = Math.Max(lastExpiry, now + Life.Y);
        isEndPending = true;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        if (Auto)
            Begin();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isEndPending)
            return;
        var now = Now;
        if (Target != null)
        {
            Advance(now);
            for (var arrived = RemoveExpired(now); arrived > 0; arrived--)
                ParticleArrived.Raise();
        }
        var isOver = Target == null ? now >= lastExpiry : now >= end && living.Count == 0 && pendingEmits.Count == 0;
        if (!isOver || !isEndPending)
            return;
        isEndPending = false;
        AllEnded.Raise();
    }

    public override void OnDisable()
    {
        StopAndClear();
        base.OnDisable();
    }

    private static void Each(SceneObject at, Action<Particles> act)
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is Particles one)
                act(one);
        }
        for (var i = 0; i < at.Children.Count; i++)
            Each(at.Children[i], act);
    }

    private static bool Any(SceneObject at)
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is Particles { IsBusy: true })
                return true;
        }
        for (var i = 0; i < at.Children.Count; i++)
        {
            if (Any(at.Children[i]))
                return true;
        }
        return false;
    }

    private void Begin()
    {
        var now = Now;
        Advance(now);
        if (Target == null)
            RemoveExpired(now);
        begin = spawnedUntil = now + Delay;
        end = Loop ? double.PositiveInfinity : begin + Length();
        lastExpiry = end + Life.Y;
        lastTransform = Object.Matrix;
        rateTotal = 0;
        isEndPending = true;
        if (!Warm)
            return;
        begin -= Math.Ceiling(Life.Y / Seconds) * Seconds;
        spawnedUntil = now - Life.Y;
    }

    private double Length()
    {
        double length = Rate > 0 ? Seconds : 0;
        foreach (var burst in Bursts)
            length = Math.Max(length, burst.Time + 0.001);
        return length;
    }

    private void StopEmitting()
    {
        var now = Now;
        if (now >= end)
            return;
        end = now;
        lastExpiry = now + Life.Y;
    }

    private void StopAndClear()
    {
        end = lastExpiry = double.NegativeInfinity;
        isEndPending = false;
        RemoveAll();
    }

    private void RemoveAll()
    {
        var now = Now;
        spawnedUntil = Math.Max(spawnedUntil, now);
        if (now >= end)
            lastExpiry = Math.Min(lastExpiry, now);
        living.Clear();
        pendingEmits.Clear();
    }
}
