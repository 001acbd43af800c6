using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// A playable sound. It may have several slightly different takes; each play picks a different one than the last.
/// </summary>
public sealed class SoundClip : INamed<SoundClip>
{
    private const float MaxCachedSeconds = 10;

    private readonly string file;
    private readonly int channels;
    private readonly int[] frames;
    private byte[]? data;
    private bool isReading;
    private int last;

    internal SoundClip(string name, string file)
    {
        Name = name;
        this.file = file;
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

    /// <summary>The length of the longest take in seconds, at pitch 1.</summary>
    public float Length { get; }

    /// <summary>Whether its data is in memory.</summary>
    public bool IsLoaded => data != null;

    /// <summary>Reads its data on another thread, for a clip that is played soon: music has 5 MB.</summary>
    public void Prepare()
    {
        if (IsLoaded || isReading)
            return;
        isReading = true;
        Read().Forget();

        async Task Read()
        {
            try
            {
                data = await App.Current.Outside(ct => File.ReadAllBytesAsync(file, ct), CancellationToken.None);
            }
            finally
            {
                isReading = false;
            }
        }
    }

    /// <summary>Frees the data. Playing voices continue, and the next play reloads it.</summary>
    public void Unload() => data = null;

    /// <summary>Unloads long clips, so that music is in memory only while it plays.</summary>
    internal void OnPlayed()
    {
        if (Length > MaxCachedSeconds)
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
