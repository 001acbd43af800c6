/*
 * Packs a recording into a short header followed by fixed-size blocks, each with its own two start
 * samples, predictor, step and 4-bit codes. Write lays out the header and passes the blocks of a
 * take to Block in parallel. Block gets two coefficients from Predictor, then has Codes try two
 * step sizes and keeps the one with the smaller squared error. Codes runs SoundBlock's decoder
 * while it encodes, so layout and scales here must change together with SoundBlock.
 */
using System.Buffers.Binary;
using Engine;

namespace ContentBuilder.Sounds;

/// <summary>Writes recordings the way <see cref="SoundBlock"/> reads them.</summary>
internal static class Encoder
{
    public static void Write(Recording sound, Stream to)
    {
        // Disposing the writer also closes the stream, so the caller cannot go on writing to it.
        using var writer = new BinaryWriter(to);
        // Stereo is one take whose parts are its channels; otherwise each part is a mono take of
        // its own.
        var takes = sound.IsStereo ? 1 : sound.Parts.Length;
        writer.Write((byte)(sound.IsStereo ? 2 : 1));
        writer.Write((byte)takes);
        for (var i = 0; i < takes; i++)
            writer.Write(sound.Parts[i].Length);
        for (var i = 0; i < takes; i++)
        {
            var channels = sound.IsStereo ? sound.Parts : [sound.Parts[i]];
            var blocks = (channels[0].Length + SoundBlock.Samples - 1) / SoundBlock.Samples;
            var bytes = new byte[blocks * channels.Length * SoundBlock.Bytes];
            Parallel.For(
                0,
                blocks,
                n =>
                {
                    Span<float> samples = stackalloc float[SoundBlock.Samples];
                    for (var c = 0; c < channels.Length; c++)
                    {
                        // Zeros fill the last block beyond the end of the take; the length in the
                        // header tells where the sound stops.
                        samples.Clear();
                        var from = channels[c].AsSpan(n * SoundBlock.Samples);
                        from[..Math.Min(from.Length, samples.Length)].CopyTo(samples);
                        // Channels alternate block by block: in stereo, block 3 of channel 1 is
                        // slot 7. Each call has a slice of its own, so the parallel loop needs no
                        // lock.
                        Block(samples, bytes.AsSpan((n * channels.Length + c) * SoundBlock.Bytes, SoundBlock.Bytes));
                    }
                }
            );
            writer.Write(bytes);
        }
    }

    /// <summary>Finds the predictor that fits the block best, then the step that follows it best.</summary>
    private static void Block(ReadOnlySpan<float> samples, Span<byte> into)
    {
        var (a, b) = Predictor(samples);
        BinaryPrimitives.WriteInt16LittleEndian(into, Whole(samples[0] * 32768));
        BinaryPrimitives.WriteInt16LittleEndian(into[2..], Whole(samples[1] * 32768));
        BinaryPrimitives.WriteInt16LittleEndian(into[4..], Whole(a * 16384));
        BinaryPrimitives.WriteInt16LittleEndian(into[6..], Whole(b * 16384));
        var largest = 0f;
        for (var i = 2; i < samples.Length; i++)
            largest = MathF.Max(largest, MathF.Abs(samples[i] - a * samples[i - 1] - b * samples[i - 2]));
        // Picks the index whose step brings the largest residual to about 7.5, the edge of the
        // codes. The formula counts eight indexes to a doubling: a step four times Step(0) gives
        // 16, and the second attempt is 12.
        var guess = (int)MathF.Ceiling(8 * MathF.Log2(MathF.Max(largest / 7.5f, 1e-9f) / SoundBlock.Step(0)));

        Span<byte> attempt = stackalloc byte[SoundBlock.Bytes];
        into.CopyTo(attempt);
        var least = double.MaxValue;
        foreach (var step in (ReadOnlySpan<int>)[guess, guess - 4]) // a finer one clips a few samples but often wins
        {
            // Must be set before Codes, which builds its decoder from these bytes.
            attempt[8] = (byte)Math.Clamp(step, 0, 255);
            var error = Codes(samples, attempt);
            if (error >= least)
                continue;
            least = error;
            attempt.CopyTo(into);
        }
    }

    private static double Codes(ReadOnlySpan<float> samples, Span<byte> block)
    {
        var decoder = new SoundBlock.Decoder(block);
        var error = 0.0;
        for (var i = 2; i < samples.Length; i++)
        {
            // The guess rests on samples already decoded, not on the originals, so rounding errors
            // are corrected as they arise and do not pile up.
            var code = (int)Math.Clamp(MathF.Round((samples[i] - decoder.Guess) / decoder.Step), -8, 7);
            var off = decoder.Next(code) - samples[i];
            error += off * off;
            ref var pair = ref block[SoundBlock.Head + (i - 2) / 2];
            // An even sample takes the low half and clears the high one, which may hold a code of
            // the previous attempt; the odd sample then fills it. Code -3 at i = 2 is stored as
            // 13.
            pair = (byte)(i % 2 == 0 ? code & 15 : pair & 15 | code << 4);
        }
        return error;
    }

    /// <summary>Least squares: each sample from the two before it.</summary>
    private static (float A, float B) Predictor(ReadOnlySpan<float> x)
    {
        // The tiny start keeps the determinant above zero for silence, which then gets a and b of
        // 0.
        var p11 = 1e-9;
        var p12 = 0.0;
        var p22 = 1e-9;
        var r1 = 0.0;
        var r2 = 0.0;
        for (var i = 2; i < x.Length; i++)
        {
            p11 += x[i - 1] * x[i - 1];
            p12 += x[i - 1] * x[i - 2];
            p22 += x[i - 2] * x[i - 2];
            r1 += x[i] * x[i - 1];
            r2 += x[i] * x[i - 2];
        }
        var det = p11 * p22 - p12 * p12;
        var a = (r1 * p22 - r2 * p12) / det;
        var b = (r2 * p11 - r1 * p12) / det;
        b = Math.Clamp(b, -0.998, 0.998); // inside the triangle where errors die away
        a = Math.Clamp(a, -(0.999 - b), 0.999 - b);
        // Rounded as they will be stored, so that Block measures its residuals with the
        // coefficients the decoder gets.
        return (Whole((float)a * 16384) / 16384f, Whole((float)b * 16384) / 16384f);
    }

    /// <summary>
    /// Saturates instead of wrapping: a sample of 1 times 32768 becomes 32767.
    /// </summary>
    private static short Whole(float value) => (short)Math.Clamp(MathF.Round(value), short.MinValue, short.MaxValue);
}
