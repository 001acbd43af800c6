using System.Numerics;

namespace Engine;

/// <summary>
/// The colour and effects of a quad. Flash mixes toward white before the colour multiplies; dissolve removes pixels.
/// </summary>
public readonly record struct Look(
    Color Color,
    float Flash = 0,
    float Dissolve = 0,
    bool Additive = false,
    bool Gray = false
)
{
    /// <summary>The offset to texture coordinates that encodes the effects; see <see cref="PagePaintCache"/>.</summary>
    internal Vector2 Code =>
        Flash == 0 && Dissolve == 0 && !Additive && !Gray
            ? default
            : new Vector2(Steps(Flash, 15) + (Additive ? 16 : 0) + (Gray ? 32 : 0), Steps(Dissolve, 63)) * 4096;

    private static float Steps(float share, int most) => MathF.Round(Math.Clamp(share, 0, 1) * most);
}
