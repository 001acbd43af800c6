using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound to play. It may have several takes that differ a little; each play picks another one.</summary>
public sealed class SoundClip : INamed<SoundClip>
{
    private const float Long = 10;

    private readonly string file;
    private readonly int channels;
    private readonly int[] frames;
    private byte[]? data;
    private int last;

    internal SoundClip(string name, string file)
    {
        (Name, this.file) = (name, file);
        using var stream = File.OpenRead(file);
        channels = stream.ReadByte();
        frames = new int[stream.ReadByte()];
        Span<byte> number = stackalloc byte[4];
        foreach (ref var count in frames.AsSpan())
        {
            stream.ReadExactly(number);
            count = BinaryPrimitives.ReadInt32LittleEndian(number);
        }
        Length = (float)frames.Max() / SoundBlock.Rate;
    }

    public static string Kind => "sound";

    public static SoundClip? Find(string name) => Sound.Get(name);

    public string Name { get; }

    /// <summary>In seconds, at pitch 1; that of the longest take.</summary>
    public float Length { get; }

    /// <summary>Whether it takes up memory.</summary>
    public bool IsLoaded => data != null;

    /// <summary>Frees its memory. What plays goes on, and the next play reads it again.</summary>
    public void Unload() => data = null;

    /// <summary>Music is kept only while it plays.</summary>
    internal void Played()
    {
        if (Length > Long)
            Unload();
    }

    internal Take Next()
    {
        data ??= File.ReadAllBytes(file);
        if (frames.Length > 1)
            last = (last + Chance.Int(1, frames.Length)) % frames.Length;
        var start = 2 + 4 * frames.Length;
        for (var i = 0; i < last; i++)
            start += Take.Size(frames[i], channels);
        return new Take(data, start, frames[last], channels);
    }

    public override string ToString() => Name;
}
