using System.Numerics;

namespace Engine;

/// <content>Spawns particles lazily, when they are drawn, at the time and position at which they were due.</content>
public sealed partial class Particles
{
    /// <summary>After a longer gap between two draws, the emitter's path is not interpolated.</summary>
    private const double MaxGapSeconds = 0.1;

    private int emitted;

    /// <summary>The time up to which particles have been spawned.</summary>
    private double spawnedUntil;
    private Matrix3x2 lastTransform;
    private double rateTotal;

    /// <summary>Spawns the particles that were due since the last call and may still be alive.</summary>
    private void Advance(double now)
    {
        foreach (var pending in pendingEmits)
        {
            for (var i = 0; i < pending.Count; i++)
                Spawn(new ParticleRandom(0, pending.First + i, Object.Id), pending.Time, pending.From, now);
        }
        pendingEmits.Clear();

        var until = Math.Min(now, end);
        var from = Target == null ? Math.Max(spawnedUntil, now - Life.Y) : spawnedUntil;
        if (until > from)
        {
            foreach (var burst in Bursts)
                Spawn(burst, from, until, now);
            rateTotal += (from - spawnedUntil) * Rate * RateScale;
            Spawn(Rate * RateScale, from, until, now);
        }
        spawnedUntil = Math.Max(spawnedUntil, now);
        lastTransform = Object.Matrix;
    }

    private void Spawn(Burst burst, double from, double until, double now)
    {
        var round = Loop ? Math.Max(0, Math.Ceiling((from - begin - burst.Time) / Seconds)) : 0;
        for (; ; round++)
        {
            var time = begin + burst.Time + round * Seconds;
            if (time >= until)
                return;
            if (time >= from)
            {
                var at = TransformAt(time, now);
                for (var i = 0; i < burst.Count; i++)
                    Spawn(new ParticleRandom(time, i, Object.Id), time, at, now);
            }
            if (!Loop)
                return;
        }
    }

    private void Spawn(float rate, double from, double until, double now)
    {
        if (rate <= 0)
            return;
        var start = rateTotal;
        rateTotal += (until - from) * rate;
        for (var number = Math.Floor(start) + 1; number <= rateTotal; number++)
        {
            var time = from + (number - start) / rate;
            Spawn(new ParticleRandom(begin, (int)number, ~Object.Id), time, TransformAt(time, now), now);
        }
    }

    private Matrix3x2 TransformAt(double time, double now)
    {
        var at = Object.Matrix;
        var gap = now - spawnedUntil;
        if (gap is > 0 and < MaxGapSeconds)
            at.Translation = Vector2.Lerp(at.Translation, lastTransform.Translation, (float)((now - time) / gap));
        return at;
    }

    /// <summary>Removes expired particles and returns their number.</summary>
    private int RemoveExpired(double now)
    {
        var kept = 0;
        for (var i = 0; i < living.Count; i++)
        {
            if (now - living[i].Born < living[i].Life)
                living[kept++] = living[i];
        }
        var gone = living.Count - kept;
        if (gone > 0)
            living.RemoveRange(kept, gone);
        return gone;
    }
}
