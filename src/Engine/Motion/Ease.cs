/*
 * Maps progress from 0 to 1 onto an easing curve. At settles the ends and the simple curves itself
 * and leaves the back and bounce shapes to two helpers.
 */
namespace Engine;

/// <summary>An easing curve.</summary>
public enum Ease
{
    /// <summary>
    /// Being first, this is the default value, which a Motion without an ease gets. Reordering the
    /// members would change that.
    /// </summary>
    OutQuad,
    Linear,
    InQuad,
    InOutQuad,
    OutCubic,
    OutQuart,
    InOutSine,
    InBack,
    OutBack,
    InOutBack,
    OutBounce,
    Smooth,
}

public static class Eases
{
    /// <summary>The usual constant of "back" eases, which overshoots by 10 %.</summary>
    private const float Overshoot = 1.70158f;

    /// <summary>Evaluates the curve for t from 0 to 1. The ends are exactly 0 and 1.</summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0)
            return 0;
        if (t >= 1)
            return 1;
        // Lets a curve be mirrored: OutQuad is 1 minus InQuad at the remaining time. InOutQuad at
        // 0.75 gives 1 - 2 * 0.0625 = 0.875.
        var left = 1 - t;
        return ease switch
        {
            Ease.Linear => t,
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - left * left,
            Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * left * left,
            Ease.OutCubic => 1 - left * left * left,
            Ease.OutQuart => 1 - left * left * left * left,
            Ease.InOutSine => (1 - MathF.Cos(MathF.PI * t)) / 2,
            Ease.InBack => Back(t, Overshoot),
            Ease.OutBack => 1 - Back(left, Overshoot),
            Ease.InOutBack => t < 0.5f
                ? Back(2 * t, Overshoot * 1.525f) / 2
                : 1 - Back(2 * left, Overshoot * 1.525f) / 2,
            Ease.OutBounce => Bounce(t),
            Ease.Smooth => t * t * (3 - 2 * t),
            _ => t,
        };
    }

    /// <summary>
    /// Dips below 0 before it rises to 1: with the usual constant, 0.5 gives about -0.088, so
    /// OutBack is at about 1.088 there.
    /// </summary>
    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    private static float Bounce(float t)
    {
        const float steep = 7.5625f;
        const float width = 2.75f;
        // Picks one of four parabolas by its lowest point; neighbours meet at height 1. For t =
        // 0.5 the second applies and gives about 0.016 + 0.75 = 0.766.
        var (middle, height) = t switch
        {
            < 1 / width => (0, 0),
            < 2 / width => (1.5f / width, 0.75f),
            < 2.5f / width => (2.25f / width, 0.9375f),
            _ => (2.625f / width, 0.984375f),
        };
        return steep * (t - middle) * (t - middle) + height;
    }
}
