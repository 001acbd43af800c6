using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// How sound is kept: 5 milliseconds of one channel in 128 bytes, each block readable by itself. Every sample is guessed
/// from the two before it, and four bits say how far off the guess was.
/// </summary>
public static class SoundBlock
{
    public const int Rate = 48000,
        Samples = 240,
        Bytes = 128,
        Head = 9,
        Format = 1;

    public static float Step(int code) => MathF.Pow(2, code / 8f - 18);

    public static void Decode(ReadOnlySpan<byte> block, Span<float> into)
    {
        var decoder = new Decoder(block);
        (into[0], into[1]) = (decoder.Before, decoder.Last);
        for (var i = 2; i < Samples; i += 2)
        {
            var pair = (sbyte)block[Head + (i - 2) / 2];
            into[i] = decoder.Next((sbyte)(pair << 4) >> 4);
            into[i + 1] = decoder.Next(pair >> 4);
        }
    }

    public struct Decoder(ReadOnlySpan<byte> block)
    {
        readonly float a = BinaryPrimitives.ReadInt16LittleEndian(block[4..]) / 16384f,
            b = BinaryPrimitives.ReadInt16LittleEndian(block[6..]) / 16384f;

        public float Step { get; } = SoundBlock.Step(block[8]);
        public float Before { get; private set; } = BinaryPrimitives.ReadInt16LittleEndian(block) / 32768f;
        public float Last { get; private set; } = BinaryPrimitives.ReadInt16LittleEndian(block[2..]) / 32768f;

        public readonly float Guess => a * Last + b * Before;

        public float Next(int code)
        {
            (Before, Last) = (Last, a * Last + (b * Before + Step * code)); // in this order most of it need not wait for the last sample
            return Last;
        }
    }
}
