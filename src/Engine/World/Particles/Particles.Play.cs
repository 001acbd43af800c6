using System.Numerics;

namespace Engine;

/// <content>When particles come out, and when they end: time counters, until somebody looks.</content>
public sealed partial class Particles
{
    /// <summary>What was thrown by a call and is not drawn yet.</summary>
    private readonly record struct Wave(double Time, int First, int Count, Matrix3x2 From);

    private readonly List<Particle> living = [];
    private readonly List<Wave> waves = [];
    private double begin,
        end = double.NegativeInfinity,
        allGone = double.NegativeInfinity;
    private bool owesEnd;

    /// <summary>More particles will come out.</summary>
    public bool IsPlaying => Now < end;

    /// <summary>Some fly or will come out, here or in the systems beneath.</summary>
    public bool HasParticles => Any(Object);

    private bool IsBusy => Now < allGone;

    /// <summary>Begins anew, with the systems beneath; what flies already flies on.</summary>
    public void Play() => Each(Object, static p => p.Begin());

    /// <summary>No more come out, here and beneath; with clear the present ones vanish as well.</summary>
    public void Stop(bool clear = false) => Each(Object, clear ? static p => p.Empty() : static p => p.Halt());

    /// <summary>Removes what flies, here and beneath. More may come out.</summary>
    public void Clear() => Each(Object, static p => p.Drop());

    /// <summary>Throws some at once, also while it is stopped: from where it stands or from another place of its space, to the other side if mirrored.</summary>
    public void Emit(int n, Vector2? at = null, bool mirrored = false)
    {
        var now = Now;
        while (waves.Count > 0 && Target == null && waves[0].Time + Life.Y <= now)
            waves.RemoveAt(0);
        var from = mirrored ? Matrix3x2.CreateScale(-1, 1) * Object.Matrix : Object.Matrix;
        if (at is { } place)
            from.Translation = place;
        waves.Add(new Wave(now, emitted, n, from));
        emitted += n;
        allGone = Math.Max(allGone, now + Life.Y);
        owesEnd = true;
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
        if (!owesEnd)
            return;
        var now = Now;
        if (Target != null)
        {
            Advance(now);
            for (var arrived = Bury(now); arrived > 0; arrived--)
                ParticleArrived.Raise();
        }
        var isOver = Target == null ? now >= allGone : now >= end && living.Count == 0 && waves.Count == 0;
        if (!isOver || !owesEnd)
            return;
        owesEnd = false;
        AllEnded.Raise();
    }

    public override void OnDisable()
    {
        Empty();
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
            Bury(now);
        begin = seen = now + Delay;
        end = Loop ? double.PositiveInfinity : begin + Length();
        allGone = end + Life.Y;
        seenAt = Object.Matrix;
        (flow, owesEnd) = (0, true);
        if (!Warm)
            return;
        begin -= Math.Ceiling(Life.Y / Seconds) * Seconds;
        seen = now - Life.Y;
    }

    private double Length()
    {
        double length = Rate > 0 ? Seconds : 0;
        foreach (var burst in Bursts)
            length = Math.Max(length, burst.Time + 0.001);
        return length;
    }

    private void Halt()
    {
        var now = Now;
        if (now >= end)
            return;
        end = now;
        allGone = now + Life.Y;
    }

    private void Empty()
    {
        end = allGone = double.NegativeInfinity;
        owesEnd = false;
        Drop();
    }

    private void Drop()
    {
        var now = Now;
        seen = Math.Max(seen, now);
        if (now >= end)
            allGone = Math.Min(allGone, now);
        living.Clear();
        waves.Clear();
    }
}
