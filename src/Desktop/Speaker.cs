using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Keeps the sound device supplied. Without one the game is silent and runs all the same.</summary>
internal sealed unsafe class Speaker : IDisposable
{
    private const float Least = 0.05f,
        Most = 0.5f;

    private readonly SDL_AudioStream* stream;
    private readonly float[] samples = new float[2 * (int)(Most * Sound.Rate)];
    private readonly Stopwatch sinceLast = Stopwatch.StartNew();
    private float ahead = Least;

    public Speaker()
    {
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Sound.Rate,
        };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream == null)
            Log.Warn("Speaker", $"There is no sound ({SDL_GetError()}).");
        else
            SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Once a frame: fills up what will sound until the next ones, more of it while frames are slow.</summary>
    public void Feed()
    {
        if (stream == null)
            return;
        ahead = Math.Clamp(Math.Max(2.5f * (float)sinceLast.Elapsed.TotalSeconds, ahead * 0.995f), Least, Most);
        sinceLast.Restart();
        var wanted = 2 * (int)(ahead * Sound.Rate) - SDL_GetAudioStreamQueued(stream) / sizeof(float);
        var next = samples.AsSpan(0, Math.Max(0, wanted) & ~1);
        Sound.Mix(next);
        fixed (float* data = next)
            SDL_PutAudioStreamData(stream, (nint)data, next.Length * sizeof(float));
    }

    public void Dispose() => SDL_DestroyAudioStream(stream);
}
