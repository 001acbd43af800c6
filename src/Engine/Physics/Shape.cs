/*
 * Describes circles, boxes and capsules in one form, a half size with a radius around it, and
 * reads them from text.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>A box of the given half size with round corners of the given radius around it.</summary>
public readonly record struct Shape(Vector2 Half, float Radius) : IParsable<Shape>
{
    public static Shape Circle(float radius) => new(Vector2.Zero, radius);

    public static Shape Box(float width, float height) => new(new Vector2(width, height) / 2, 0);

    /// <summary>A capsule with round short ends.</summary>
    public static Shape Capsule(float width, float height)
    {
        // The radius is taken off the half size to keep the outer size: 1 by 2 gives a radius of
        // 0.5 and a half size of (0, 0.5).
        var radius = Math.Min(width, height) / 2;
        return new Shape(new Vector2(width, height) / 2 - new Vector2(radius), radius);
    }

    /// <summary>Reads "circle 0.3", "box 1 2" or "capsule 1 2".</summary>
    public static Shape Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var shape) ? shape : throw new FormatException($"\"{text}\" is no shape");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Shape shape)
    {
        var words = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // An unreadable or negative size becomes NaN instead of throwing; zero is allowed.
        float Size(int i) => float.TryParse(words[i], provider, out var size) && size >= 0 ? size : float.NaN;
        shape = words switch
        {
            ["circle", _] => Circle(Size(1)),
            ["box", _, _] => Box(Size(1), Size(2)),
            ["capsule", _, _] => Capsule(Size(1), Size(2)),
            _ => Circle(float.NaN),
        };
        // NaN survives addition, so one test covers all sizes and the unknown words above.
        return !float.IsNaN(shape.Half.X + shape.Half.Y + shape.Radius);
    }
}
