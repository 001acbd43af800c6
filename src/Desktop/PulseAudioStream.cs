using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Plays what is queued through PulseAudio, or through PipeWire, which speaks the same protocol. SDL's own drivers fail
/// there: the one for PulseAudio crashes the game when there is no device left (in ServerInfoCallback, which expects that
/// the default device has a name), and the one for PipeWire stays silent after a restart.
/// </summary>
internal sealed unsafe partial class PulseAudioStream
{
    public const string Driver = "pulseaudio";

    private const string Library = "libpulse-simple.so.0";
    private const int Playback = 1;
    private const int Float32 = 5;
    private const uint ServerDecides = uint.MaxValue;
    private const int ChunkBytes = 256 * 2 * sizeof(float); // 5 ms in stereo
    private const int BufferBytes = 8 * ChunkBytes; // half as much takes twice the processor time

    private readonly nint connection;
    private readonly ManualResetEventSlim closed = new();

    private PulseAudioStream(nint connection, SDL_AudioStream* queue)
    {
        this.connection = connection;
        Queue = queue;
    }

    /// <summary>Valid until <see cref="Close"/>.</summary>
    public SDL_AudioStream* Queue { get; }

    /// <summary>Whether the server has gone, or its last device.</summary>
    public bool IsLost { get; private set; }

    /// <summary>The result is null without a server or a device. A server that hangs takes half a minute.</summary>
    public static Task<PulseAudioStream?> Connect(SDL_AudioSpec format) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _)
            ? Task.Run(() => TryOpen(format))
            : Task.FromResult<PulseAudioStream?>(null);

    public void Start() => new Thread(Play) { Name = "PulseAudio", IsBackground = true }.Start();

    /// <summary>Does not wait for the thread, which may hang in a write while the device is suspended.</summary>
    public void Close() => closed.Set();

    private static PulseAudioStream? TryOpen(SDL_AudioSpec format)
    {
        var samples = new SampleFormat(Float32, format.freq, (byte)format.channels);
        // The largest size, the usual one, what starts the sound, what is asked for at once, and one for recordings.
        var buffer = stackalloc uint[] { ServerDecides, BufferBytes, ServerDecides, ServerDecides, ServerDecides };
        var name = Game.Product.Name;
        var connection = pa_simple_new(null, name, Playback, null, name, &samples, null, buffer, null);
        return connection == 0 ? null : new PulseAudioStream(connection, SDL_CreateAudioStream(&format, &format));
    }

    private void Play()
    {
        var chunk = stackalloc byte[ChunkBytes];
        while (!closed.IsSet)
        {
            new Span<byte>(chunk, ChunkBytes).Clear(); // what is missing is silence
            SDL_GetAudioStreamData(Queue, (nint)chunk, ChunkBytes);
            if (pa_simple_write(connection, chunk, ChunkBytes, null) == 0)
                continue;
            IsLost = true;
            closed.Wait();
        }
        pa_simple_free(connection);
        SDL_DestroyAudioStream(Queue);
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        string? server,
        string application,
        int direction,
        string? device,
        string stream,
        SampleFormat* format,
        void* channels,
        uint* buffer,
        int* error
    );

    [LibraryImport(Library)]
    private static partial int pa_simple_write(nint connection, byte* data, nuint length, int* error);

    [LibraryImport(Library)]
    private static partial void pa_simple_free(nint connection);

    private readonly record struct SampleFormat(int Format, int Rate, byte Channels);
}
