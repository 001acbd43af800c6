using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Feeds mixed samples to the sound device. While there is none, the game runs silently.</summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    private const float MinQueueSeconds = 0.05f;
    private const float MaxQueueSeconds = 0.5f;
    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan RareRetry = TimeSpan.FromMinutes(1); // where there has never been any sound

    private readonly float[] samples = new float[2 * (int)(MaxQueueSeconds * Sound.Rate)];
    private readonly Stopwatch sinceLast = Stopwatch.StartNew();
    private float queueSeconds = MinQueueSeconds;
    private Task<PulseAudioStream?>? connecting;
    private PulseAudioStream? pulseAudio; // null while SDL plays
    private SDL_AudioStream* stream;
    private string? driver = SDL_GetHint(SDL_HINT_AUDIO_DRIVER); // the player's choice, else the one that has worked
    private long? failedAt; // null while there is sound

    /// <summary>Tops up the device's queue once per frame. The slower the frames, the more is queued.</summary>
    public void Feed()
    {
        if (pulseAudio is { IsLost: true })
            Close();
        if (stream == null && !TryOpen())
            return;
        queueSeconds = Math.Clamp(
            Math.Max(2.5f * (float)sinceLast.Elapsed.TotalSeconds, queueSeconds * 0.995f),
            MinQueueSeconds,
            MaxQueueSeconds
        );
        sinceLast.Restart();
        var wanted = 2 * (int)(queueSeconds * Sound.Rate) - SDL_GetAudioStreamQueued(stream) / sizeof(float);
        var next = samples.AsSpan(0, Math.Max(0, wanted) & ~1);
        Sound.Mix(next);
        fixed (float* data = next)
            SDL_PutAudioStreamData(stream, (nint)data, next.Length * sizeof(float));
    }

    /// <summary>For a device that has gone: the system moves the sound to another one, if there is any.</summary>
    public void CloseIfLost()
    {
        using var devices = SDL_GetAudioPlaybackDevices();
        if (devices is not { Count: > 0 })
            Close();
    }

    /// <summary>An open device keeps a thread busy, even with silence. <see cref="Feed"/> reopens it.</summary>
    public void Close()
    {
        if (stream == null)
            return;
        if (pulseAudio != null)
        {
            pulseAudio.Close();
            pulseAudio = null;
        }
        else
        {
            SDL_DestroyAudioStream(stream);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        stream = null;
    }

    public void Dispose() => Close();

    private bool TryOpen()
    {
        if (failedAt is { } last && Stopwatch.GetElapsedTime(last) < (driver == null ? RareRetry : Retry))
            return false;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Sound.Rate,
        };
        if (driver is null or PulseAudioStream.Driver)
        {
            connecting ??= PulseAudioStream.Connect(format);
            if (!connecting.IsCompleted)
                return false;
            pulseAudio = connecting.Result;
            connecting = null;
        }
        if (pulseAudio != null)
        {
            pulseAudio.Start();
            stream = pulseAudio.Queue;
            driver = PulseAudioStream.Driver;
        }
        else if (driver == PulseAudioStream.Driver || !TryOpenThroughSdl(format))
        {
            var reason = driver == PulseAudioStream.Driver ? "no server or no device" : SDL_GetError();
            if (failedAt == null)
                Log.Warn("Audio", $"There is no sound ({reason}).");
            failedAt = Stopwatch.GetTimestamp();
            return false;
        }
        failedAt = null;
        sinceLast.Restart();
        return true;
    }

    /// <summary>
    /// Starts the subsystem anew, too: it never finds a sound server again that has been restarted.
    /// </summary>
    private bool TryOpenThroughSdl(SDL_AudioSpec format)
    {
        if (driver == null && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,alsa"); // PulseAudioStream says why
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return false;
        }
        driver ??= SDL_GetCurrentAudioDriver();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver); // while that one is away, the search for others takes long
        SDL_ResumeAudioStreamDevice(stream);
        return true;
    }
}
