using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Decides which screen edges get an inset. The server can tune it for devices that report too large insets.
/// </summary>
/// <param name="OnlyCameraSide">Of left and right, only the side with the camera gets an inset.</param>
/// <param name="IgnoresBottom">The bottom never gets an inset.</param>
/// <param name="TightCutout">The inset on the camera's side is no larger than the cut-out.</param>
public readonly record struct SafeAreaRule(bool OnlyCameraSide, bool IgnoresBottom, bool TightCutout)
{
    /// <summary>Returns the effective safe area. All values are in screen pixels.</summary>
    public Rect Apply(Vector2 screen, Rect safe, Rect cutout)
    {
        var left = safe.Left;
        var right = screen.X - safe.Right;
        if (OnlyCameraSide)
        {
            var known = IsValid(cutout, screen);
            var isRight = known && cutout.Center.X >= screen.X / 2;
            if (known && TightCutout)
            {
                left = Math.Min(left, cutout.Right);
                right = Math.Min(right, screen.X - cutout.Left);
            }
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

    // Some devices report impossible cut-outs.
    private static bool IsValid(Rect cutout, Vector2 screen) =>
        cutout is { Width: > 0, Height: > 0 }
        && cutout.Width <= screen.X / 2
        && cutout.Height <= screen.Y / 2
        && cutout is { X: >= 0, Y: >= 0 }
        && cutout.Right <= screen.X
        && cutout.Top <= screen.Y;
}
