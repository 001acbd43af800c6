using System.Buffers.Binary;
using Engine;
using Sound = Engine.Sound;

namespace Game.Tests.Foundation;

/// <summary>
/// A content folder of sounds with a constant level. Levels add up in the mix, so one number tells a test what is
/// playing.
/// </summary>
internal sealed class SteadySounds : IDisposable
{
    private const int Unit = 64;

    private readonly string folder = Directory.CreateTempSubdirectory("sounds-").FullName;

    public TestGame Start() => new(options => options.Content = new ContentStore(folder));

    public void Add(string name, int strength, float seconds)
    {
        var frames = (int)(seconds * SoundBlock.Rate);
        var path = Path.Combine(folder, "sounds", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write((byte)1);
        writer.Write((byte)1);
        writer.Write(frames);
        var block = new byte[SoundBlock.Bytes];
        BinaryPrimitives.WriteInt16LittleEndian(block, (short)(strength * short.MaxValue / Unit));
        BinaryPrimitives.WriteInt16LittleEndian(block.AsSpan(2), (short)(strength * short.MaxValue / Unit));
        BinaryPrimitives.WriteInt16LittleEndian(block.AsSpan(4), 16384);
        for (var at = 0; at < frames; at += SoundBlock.Samples)
            writer.Write(block);
    }

    /// <summary>The sum of the levels of all playing sounds.</summary>
    public static double Heard()
    {
        Span<float> stereo = stackalloc float[200];
        Sound.Mix(stereo);
        Sound.Mix(stereo); // a change of volume has come through by now
        return Math.Round(stereo[^2] * Unit);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
