using System.Numerics;
using Engine;

namespace Game;

/// <summary>Which edges of a screen stay free. The server can tune it for devices that report too much.</summary>
/// <param name="OnlyCameraSide">Of the two sides only the one with the camera stays free.</param>
/// <param name="IgnoresBottom">The lower edge may be used in any case.</param>
/// <param name="TightCutout">At the camera's side no more stays free than the camera takes.</param>
public readonly record struct SafeAreaRule(bool OnlyCameraSide, bool IgnoresBottom, bool TightCutout)
{
    /// <summary>All in pixels of the screen.</summary>
    public Rect Apply(Vector2 screen, Rect safe, Rect cutout)
    {
        var (left, right) = (safe.Left, screen.X - safe.Right);
        if (OnlyCameraSide)
        {
            var known = IsValid(cutout, screen);
            var isRight = known && cutout.Center.X >= screen.X / 2;
            if (known && TightCutout)
                (left, right) = (Math.Min(left, cutout.Right), Math.Min(right, screen.X - cutout.Left));
            if (isRight)
                left = 0;
            else
                right = 0;
        }
        var min = new Vector2(left, IgnoresBottom ? 0 : safe.Bottom);
        return Rect.Between(
            Vector2.Max(min, Vector2.Zero),
            Vector2.Min(new Vector2(screen.X - right, safe.Top), screen)
        );
    }

    // Some devices report nonsense.
    private static bool IsValid(Rect cutout, Vector2 screen) =>
        cutout is { Width: > 0, Height: > 0 }
        && cutout.Width <= screen.X / 2
        && cutout.Height <= screen.Y / 2
        && cutout is { X: >= 0, Y: >= 0 }
        && cutout.Right <= screen.X
        && cutout.Top <= screen.Y;
}
