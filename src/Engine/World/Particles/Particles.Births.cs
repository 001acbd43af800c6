using System.Numerics;

namespace Engine;

/// <content>Brings particles out when somebody looks: at the time and place where they were due.</content>
public sealed partial class Particles
{
    /// <summary>After a longer gap between two pictures the emitter's way between them is not known.</summary>
    private const double LongestGap = 0.1;

    private int emitted;

    /// <summary>Until when births have been looked at, where the emitter stood then, and how many the rate had brought out.</summary>
    private double seen;
    private Matrix3x2 seenAt;
    private double flow;

    /// <summary>Brings out all that was due since the last look and may still live.</summary>
    private void Advance(double now)
    {
        foreach (var wave in waves)
        {
            for (var i = 0; i < wave.Count; i++)
                Throw(new Lots(0, wave.First + i, Object.Id), wave.Time, wave.From, now);
        }
        waves.Clear();

        var until = Math.Min(now, end);
        var from = Target == null ? Math.Max(seen, now - Life.Y) : seen;
        if (until > from)
        {
            foreach (var burst in Bursts)
                Throw(burst, from, until, now);
            flow += (from - seen) * Rate * RateScale;
            Throw(Rate * RateScale, from, until, now);
        }
        (seen, seenAt) = (Math.Max(seen, now), Object.Matrix);
    }

    private void Throw(Burst burst, double from, double until, double now)
    {
        var round = Loop ? Math.Max(0, Math.Ceiling((from - begin - burst.Time) / Seconds)) : 0;
        for (; ; round++)
        {
            var time = begin + burst.Time + round * Seconds;
            if (time >= until)
                return;
            if (time >= from)
            {
                var at = Stood(time, now);
                for (var i = 0; i < burst.Count; i++)
                    Throw(new Lots(time, i, Object.Id), time, at, now);
            }
            if (!Loop)
                return;
        }
    }

    private void Throw(float rate, double from, double until, double now)
    {
        if (rate <= 0)
            return;
        var start = flow;
        flow += (until - from) * rate;
        for (var number = Math.Floor(start) + 1; number <= flow; number++)
        {
            var time = from + (number - start) / rate;
            Throw(new Lots(begin, (int)number, ~Object.Id), time, Stood(time, now), now);
        }
    }

    private Matrix3x2 Stood(double time, double now)
    {
        var at = Object.Matrix;
        var gap = now - seen;
        if (gap is > 0 and < LongestGap)
            at.Translation = Vector2.Lerp(at.Translation, seenAt.Translation, (float)((now - time) / gap));
        return at;
    }

    /// <summary>Drops those whose life is over, and tells how many.</summary>
    private int Bury(double now)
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
