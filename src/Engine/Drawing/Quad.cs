using System.Numerics;

namespace Engine;

/// <summary>Four places, clockwise from the top left.</summary>
public readonly record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    /// <summary>The whole of a sprite, in parts of its width and height.</summary>
    public static Quad Whole => Of(new Rect(0, 0, 1, 1));

    public static Quad Of(Rect r) => new(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right, r.Bottom), new(r.Left, r.Bottom));
}
