using System.Numerics;

namespace Engine;

/// <summary>What is drawn by lot when a particle comes out. All the rest is a formula of its age.</summary>
internal struct Particle
{
    public double Born;
    public float Life;

    /// <summary>In the space, or in the emitter's own places when it takes its particles along.</summary>
    public Vector2 Place,
        Velocity;
    public float Scale,
        Size,
        Tilt,
        Spin,
        Phase;
    public Color Tint;
}

/// <summary>Draws lots that belong to one particle, however often and from wherever they are drawn.</summary>
internal struct Lots(double wave, int number, int emitter)
{
    private ulong state =
        (ulong)BitConverter.DoubleToInt64Bits(wave) * 0x9E3779B97F4A7C15
        + (ulong)number * 0xD1B54A32D192ED03
        + (ulong)emitter * 0x8CB92BA72F3D8DD7;

    /// <summary>From 0 up to, but without, 1.</summary>
    public float Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ state >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (mixed >> 40) / (float)(1 << 24);
    }

    public float Between(Vector2 range) => range.X + (range.Y - range.X) * Next();
}
