/*
 * Treats a take as consecutive fixed-size blocks, one per channel for each stretch of
 * SoundBlock.Samples frames, and decodes just the blocks that a read touches.
 */
namespace Engine;

/// <summary>One recording within a clip's data.</summary>
internal readonly record struct Take(byte[] Data, int Start, int Frames, int Channels)
{
    /// <summary>
    /// Rounds up to whole blocks: one frame more than SoundBlock.Samples takes two blocks per
    /// channel.
    /// </summary>
    public static int Size(int frames, int channels) =>
        (frames + SoundBlock.Samples - 1) / SoundBlock.Samples * channels * SoundBlock.Bytes;

    /// <summary>Decodes a range of samples. Outside the take it reads silence, or wraps around in a loop.</summary>
    public void Read(int channel, int from, Span<float> into, bool loop)
    {
        Span<float> block = stackalloc float[SoundBlock.Samples];
        while (!into.IsEmpty)
        {
            // The second remainder brings negative positions into range: with 100 frames, -3
            // becomes 97.
            if (loop)
                from = (from % Frames + Frames) % Frames;
            int count;
            if (from < 0 || from >= Frames)
            {
                count = from < 0 ? Math.Min(-from, into.Length) : into.Length;
                into[..count].Clear();
            }
            else
            {
                var (number, within) = Math.DivRem(from, SoundBlock.Samples);
                // Stops at the end of the block, of the take or of the request, whichever comes
                // first.
                count = Math.Min(Math.Min(SoundBlock.Samples - within, Frames - from), into.Length);
                SoundBlock.Decode(
                    Data.AsSpan(Start + (number * Channels + channel) * SoundBlock.Bytes, SoundBlock.Bytes),
                    block
                );
                block.Slice(within, count).CopyTo(into);
            }
            into = into[count..];
            from += count;
        }
    }
}
