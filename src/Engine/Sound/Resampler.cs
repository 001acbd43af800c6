/*
 * Reads samples at fractional positions that advance by the step, so a step above 1 raises the
 * pitch. Run picks a weight table by the step, blends the two rows around the fractional position
 * and applies them to 16 neighbouring samples. Make builds the tables once, when the type is
 * initialized.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// Changes pitch with a 16-tap windowed sinc filter, which avoids the metallic artefacts of linear interpolation.
/// Higher pitches use a lower cutoff to prevent aliasing.
/// </summary>
internal static class Resampler
{
    public const int Taps = 16;
    /// <summary>
    /// Of the 16 taps, 7 lie before the current sample and 8 after it.
    /// </summary>
    public const int Before = Taps / 2 - 1;

    private const int Phases = 128;
    private static readonly float[] Cutoffs = [0.92f, 0.76f, 0.62f, 0.5f, 0.38f, 0.25f];
    private static readonly float[][] Weights = [.. Cutoffs.Select(Make)];

    /// <summary>
    /// Resamples into the output. <paramref name="samples"/> starts <see cref="Before"/> samples before position 0.
    /// </summary>
    public static void Run(ReadOnlySpan<float> samples, double at, double step, Span<float> into)
    {
        // Takes the first cutoff that the step scales to 1 or less. A step of 1.5 gives 1.38, 1.14
        // and 0.93, so bank 2; steps above 4 stay at the last bank.
        var bank = 0;
        while (bank < Cutoffs.Length - 1 && step * Cutoffs[bank] > 1)
            bank++;
        ref var weights = ref MemoryMarshal.GetArrayDataReference(Weights[bank]);
        ref var first = ref MemoryMarshal.GetReference(samples);
        // The loop reads through references without bounds checks, so the last output's taps must
        // be checked beforehand.
        if ((int)(at + step * (into.Length - 1)) + Taps > samples.Length)
            throw new ArgumentException("Too few samples.");
        foreach (ref var sample in into)
        {
            // At 10.3 the phase is 38.4, which blends row 38 with 0.4 of row 39.
            var whole = (int)at;
            var phase = (float)(at - whole) * Phases;
            var row = (int)phase;
            ref var weight = ref Unsafe.Add(ref weights, row * Taps);
            ref var from = ref Unsafe.Add(ref first, whole);
            var between = Vector256.Create(phase - row);
            sample = Vector256.Sum(
                Part(ref weight, ref from, between)
                    + Part(ref Unsafe.Add(ref weight, 8), ref Unsafe.Add(ref from, 8), between)
            );
            at += step;
        }
    }

    private static Vector256<float> Part(ref float weight, ref float from, Vector256<float> between)
    {
        var here = Vector256.LoadUnsafe(ref weight);
        var next = Vector256.LoadUnsafe(ref Unsafe.Add(ref weight, Taps));
        return (here + (next - here) * between) * Vector256.LoadUnsafe(ref from);
    }

    private static float[] Make(float cutoff)
    {
        // The extra row gives row 127 a successor to blend with.
        var weights = new float[(Phases + 1) * Taps];
        for (var phase = 0; phase <= Phases; phase++)
        {
            var row = weights.AsSpan(phase * Taps, Taps);
            var sum = 0f;
            for (var i = 0; i < Taps; i++)
            {
                var x = i - Before - (float)phase / Phases;
                var window = MathF.Cos(MathF.PI * x / Taps);
                row[i] = (x == 0 ? cutoff : MathF.Sin(MathF.PI * x * cutoff) / (MathF.PI * x)) * window * window;
                sum += row[i];
            }
            // A sum of 1 keeps the level equal at all phases.
            foreach (ref var weight in row)
                weight /= sum;
        }
        return weights;
    }
}
