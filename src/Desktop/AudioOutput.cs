using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Feeds mixed samples to the sound device. Without a device the game runs silently.</summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    private const float MinQueueSeconds = 0.05f;
    private const float MaxQueueSeconds = 0.5f;

    private readonly bool hasAudio = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    private readonly float[] samples = new float[2 * (int)(MaxQueueSeconds * Sound.Rate)];
    private readonly Stopwatch sinceLast = Stopwatch.StartNew();
    private float queueSeconds = MinQueueSeconds;
    private SDL_AudioStream* stream;
    private bool isOpen;

    /// <summary>Tops up the device's queue once per frame. The slower the frames, the more is queued.</summary>
    public void Feed()
    {
        if (!isOpen)
            Open();
        if (stream == null)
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

    /// <summary>An open device keeps a thread busy, even with silence. <see cref="Feed"/> reopens it.</summary>
    public void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        isOpen = false;
    }

    public void Dispose() => Close();

    private void Open()
    {
        isOpen = true;
        sinceLast.Restart();
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Sound.Rate,
        };
        if (hasAudio)
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream == null)
            Log.Warn("Audio", $"There is no sound ({SDL_GetError()}).");
        else
            SDL_ResumeAudioStreamDevice(stream);
    }
}
