using System.Numerics;

namespace Engine;

/// <summary>How a quad is coloured: flash mixes toward white before the colour multiplies, dissolve eats it away.</summary>
public readonly record struct Look(
    Color Color,
    float Flash = 0,
    float Dissolve = 0,
    bool Additive = false,
    bool Gray = false
)
{
    /// <summary>What is added to page coordinates for the effects of <see cref="PageInks"/>.</summary>
    internal Vector2 Code =>
        Flash == 0 && Dissolve == 0 && !Additive && !Gray
            ? default
            : new Vector2(Steps(Flash, 15) + (Additive ? 16 : 0) + (Gray ? 32 : 0), Steps(Dissolve, 63)) * 4096;

    private static float Steps(float share, int most) => MathF.Round(Math.Clamp(share, 0, 1) * most);
}
