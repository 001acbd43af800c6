using System.Numerics;
using SkiaSharp;

namespace Engine;

internal static class SkiaExtensions
{
    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>Sets the rectangle and its corner radii, clockwise from the top left.</summary>
    public static void Set(this SKRoundRect shape, SKRect rect, Vector4 radii) =>
        shape.SetRectRadii(
            rect,
            [
                new SKPoint(radii.X, radii.X),
                new SKPoint(radii.Y, radii.Y),
                new SKPoint(radii.Z, radii.Z),
                new SKPoint(radii.W, radii.W),
            ]
        );
}
