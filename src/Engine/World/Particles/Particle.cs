using System.Numerics;

namespace Engine;

/// <summary>The random values chosen at a particle's birth. Everything else is a function of its age.</summary>
internal struct Particle
{
    public double Born;
    public float Life;

    /// <summary>In world coordinates, or in local ones when particles follow the emitter.</summary>
    public Vector2 Place;
    public Vector2 Velocity;
    public float Scale;
    public float Size;
    public float Tilt;
    public float Spin;
    public float Phase;
    public Color Tint;
}

/// <summary>
/// A random sequence seeded per particle, so the result does not depend on when the particle is first drawn.
/// </summary>
internal struct ParticleRandom(double wave, int number, int emitter)
{
    private ulong state =
        (ulong)BitConverter.DoubleToInt64Bits(wave) * 0x9E3779B97F4A7C15
        + (ulong)number * 0xD1B54A32D192ED03
        + (ulong)emitter * 0x8CB92BA72F3D8DD7;

    /// <summary>A random number from 0 (inclusive) to 1 (exclusive).</summary>
    public float Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ state >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (mixed >> 40) / (float)(1 << 24);
    }

    public float Between(Vector2 range) => range.X + (range.Y - range.X) * Next();
}
