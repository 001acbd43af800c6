using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite over a rectangle as several quads: nine-sliced, cropped or as a pie.</summary>
internal readonly ref struct SpriteSlicer(Painter painter, Sprite sprite, in Matrix3x2 matrix, Rect to)
{
    private readonly Matrix3x2 matrix = matrix;

    /// <summary>Draws the nine-sliced sprite, cropped to <paramref name="part"/>.</summary>
    public void DrawSliced(in Look look, Rect part)
    {
        var border = sprite.Border;
        if (border == default)
        {
            Patch(look, to, new Rect(0, 0, 1, 1), part);
            return;
        }
        var size = sprite.Size;
        Span<float> across = stackalloc float[4];
        Span<float> up = stackalloc float[4];
        SliceEdges(to.X, to.Width, border.X, border.Z, across);
        SliceEdges(to.Y, to.Height, border.W, border.Y, up);
        Span<(float From, float To)> u = stackalloc (float, float)[3];
        Span<(float From, float To)> v = stackalloc (float, float)[3];
        SourceRanges(border.X / size.X, border.Z / size.X, (across[2] - across[1]) / size.X, u);
        SourceRanges(border.W / size.Y, border.Y / size.Y, (up[2] - up[1]) / size.Y, v);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var min = new Vector2(across[column], up[row]);
                var max = new Vector2(across[column + 1], up[row + 1]);
                Patch(
                    look,
                    Rect.Between(min, max),
                    Rect.Between(new(u[column].From, v[row].From), new(u[column].To, v[row].To)),
                    part
                );
            }
        }
    }

    /// <summary>Draws a fraction of the full circle, starting at the top; negative runs counter-clockwise.</summary>
    public void DrawPie(in Look look, float share)
    {
        var middle = to.Center;
        var from = Vector2.UnitY;
        for (var done = 0f; done < MathF.Abs(share); )
        {
            done = Math.Min(MathF.Floor(done * 8 + 1.001f) / 8, MathF.Abs(share)); // in steps of 45 degrees
            var (sin, cos) = MathF.SinCos(done * MathF.Tau * MathF.Sign(share));
            var next = new Vector2(sin, cos) / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
            Triangle(look, middle, middle + from * to.Size / 2, middle + next * to.Size / 2);
            from = next;
        }
    }

    // Borders keep their length, and shrink in proportion when both do not fit.
    private static void SliceEdges(float at, float length, float first, float last, Span<float> lines)
    {
        var squeeze = Math.Min(1, length / Math.Max(first + last, 1e-3f));
        lines[0] = at;
        lines[1] = at + first * squeeze;
        lines[2] = at + length - last * squeeze;
        lines[3] = at + length;
    }

    // A squeezed centre slice would blur the lines that cross it, by a smaller mip level: it is cropped around its middle.
    private static void SourceRanges(float first, float last, float room, Span<(float From, float To)> shares)
    {
        var middle = (first + 1 - last) / 2;
        var half = Math.Min(1 - last - first, room) / 2;
        shares[0] = (0, first);
        shares[1] = (middle - half, middle + half);
        shares[2] = (1 - last, 1);
    }

    private void Patch(in Look look, Rect at, Rect of, Rect part)
    {
        var cut = at.Intersect(part);
        if (cut.Width <= 0 || cut.Height <= 0)
            return;
        if (cut != at)
            of = Rect.Between(
                of.Min + (cut.Min - at.Min) / at.Size * of.Size,
                of.Max + (cut.Max - at.Max) / at.Size * of.Size
            );
        painter.Quad(sprite, Quad.Of(cut, matrix), Quad.Of(of), look);
    }

    private void Triangle(in Look look, Vector2 a, Vector2 b, Vector2 c)
    {
        var corner = Vector2.Transform(c, matrix);
        var places = new Quad(Vector2.Transform(a, matrix), Vector2.Transform(b, matrix), corner, corner);
        painter.Quad(sprite, places, new Quad(Share(a), Share(b), Share(c), Share(c)), look);
    }

    private Vector2 Share(Vector2 place) => (place - to.Min) / to.Size;
}
