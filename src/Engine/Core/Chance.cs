using System.Numerics;

namespace Engine;

/// <summary>Draws that only decorate. What must survive a restart has its own seeds.</summary>
public static class Chance
{
    public static Random Source => App.Current.Shared<Dice>().Source;

    /// <summary>From min up to, but without, end.</summary>
    public static int Int(int min, int end) => end <= min ? min : Source.Next(min, end);

    public static float Float(float min, float max) => min + (max - min) * Source.NextSingle();

    /// <summary>A place within the unit circle.</summary>
    public static Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(Float(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Source.NextSingle());
    }

    private sealed class Dice
    {
        public Random Source { get; } = new(App.Current.Seed);
    }
}
