using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// The compressed sound format: 5 ms of one channel in 128 bytes, decodable on its own. Each sample is predicted from
/// the previous two, and four bits store the prediction error.
/// </summary>
public static class SoundBlock
{
    public const int Rate = 48000;
    public const int Samples = 240;
    public const int Bytes = 128;
    public const int Head = 9;
    public const int Format = 1;

    public static float Step(int code) => MathF.Pow(2, code / 8f - 18);

    public static void Decode(ReadOnlySpan<byte> block, Span<float> into)
    {
        var decoder = new Decoder(block);
        into[0] = decoder.Before;
        into[1] = decoder.Last;
        for (var i = 2; i < Samples; i += 2)
        {
            var pair = (sbyte)block[Head + (i - 2) / 2];
            into[i] = decoder.Next((sbyte)(pair << 4) >> 4);
            into[i + 1] = decoder.Next(pair >> 4);
        }
    }

    public struct Decoder(ReadOnlySpan<byte> block)
    {
        private readonly float a = BinaryPrimitives.ReadInt16LittleEndian(block[4..]) / 16384f;
        private readonly float b = BinaryPrimitives.ReadInt16LittleEndian(block[6..]) / 16384f;

        public float Step { get; } = SoundBlock.Step(block[8]);
        public float Before { get; private set; } = BinaryPrimitives.ReadInt16LittleEndian(block) / 32768f;
        public float Last { get; private set; } = BinaryPrimitives.ReadInt16LittleEndian(block[2..]) / 32768f;

        public readonly float Guess => a * Last + b * Before;

        public float Next(int code)
        {
            (Before, Last) = (Last, a * Last + (b * Before + Step * code)); // this grouping pipelines best
            return Last;
        }
    }
}
