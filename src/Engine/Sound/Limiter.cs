/*
 * Scales interleaved stereo in place, with one gain for both channels that carries over from call
 * to call.
 */
namespace Engine;

/// <summary>Prevents clipping: lowers the gain instantly at peaks and restores it slowly.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.9f;
    /// <summary>
    /// Each frame closes 1/12000 of the gap to full gain, a time constant of 0.25 seconds.
    /// </summary>
    private const float Recovery = 1 / (0.25f * SoundBlock.Rate);

    private float gain = 1;

    public void Run(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var peak = Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1]));
            gain += (1 - gain) * Recovery;
            if (peak * gain > Ceiling)
                gain = Ceiling / peak;
            stereo[i] *= gain;
            stereo[i + 1] *= gain;
        }
    }
}
