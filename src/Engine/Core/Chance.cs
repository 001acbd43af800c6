using System.Numerics;

namespace Engine;

/// <summary>
/// Random numbers for cosmetic effects. Outcomes that must survive a restart use their own saved seeds.
/// </summary>
public static class Chance
{
    public static Random Source => App.Current.Shared<SeededRandom>().Source;

    /// <summary>A random integer from min (inclusive) to end (exclusive).</summary>
    public static int Int(int min, int end) => end <= min ? min : Source.Next(min, end);

    public static float Float(float min, float max) => min + (max - min) * Source.NextSingle();

    /// <summary>A random point inside the unit circle.</summary>
    public static Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(Float(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Source.NextSingle());
    }

    private sealed class SeededRandom
    {
        public Random Source { get; } = new(App.Current.Seed);
    }
}
