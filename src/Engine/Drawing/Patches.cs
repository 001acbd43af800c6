using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite over a rectangle in parts: quads of one atlas page, so that neighbours go into one call.</summary>
internal readonly ref struct Patches(Painter painter, Sprite sprite, in Matrix3x2 matrix, Rect to)
{
    private readonly Matrix3x2 matrix = matrix;

    /// <summary>What lies within a part of the rectangle, with the borders as they were drawn.</summary>
    public void Whole(in Look look, Rect part)
    {
        var border = sprite.Border;
        if (border == default)
        {
            Patch(look, to, new Rect(0, 0, 1, 1), part);
            return;
        }
        var size = sprite.Size;
        Span<float> across = stackalloc float[4],
            up = stackalloc float[4];
        Lines(to.X, to.Width, border.X, border.Z, across);
        Lines(to.Y, to.Height, border.W, border.Y, up);
        Span<(float From, float To)> u = stackalloc (float, float)[3],
            v = stackalloc (float, float)[3];
        Shares(border.X / size.X, border.Z / size.X, (across[2] - across[1]) / size.X, u);
        Shares(border.W / size.Y, border.Y / size.Y, (up[2] - up[1]) / size.Y, v);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (min, max) = (new Vector2(across[column], up[row]), new Vector2(across[column + 1], up[row + 1]));
                Patch(
                    look,
                    Rect.Between(min, max),
                    Rect.Between(new(u[column].From, v[row].From), new(u[column].To, v[row].To)),
                    part
                );
            }
        }
    }

    /// <summary>A share of the full circle from the top; a negative one runs counter-clockwise.</summary>
    public void Pie(in Look look, float share)
    {
        var middle = to.Center;
        var from = Vector2.UnitY;
        for (var done = 0f; done < MathF.Abs(share); )
        {
            done = Math.Min(MathF.Floor(done * 8 + 1.001f) / 8, MathF.Abs(share)); // from corner to middle to corner
            var (sin, cos) = MathF.SinCos(done * MathF.Tau * MathF.Sign(share));
            var next = new Vector2(sin, cos) / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
            Triangle(look, middle, middle + from * to.Size / 2, middle + next * to.Size / 2);
            from = next;
        }
    }

    // Borders keep their length; where there is no room for both, they share what there is.
    private static void Lines(float at, float length, float first, float last, Span<float> lines)
    {
        var squeeze = Math.Min(1, length / Math.Max(first + last, 1e-3f));
        (lines[0], lines[1], lines[2], lines[3]) = (
            at,
            at + first * squeeze,
            at + length - last * squeeze,
            at + length
        );
    }

    // What lies between the borders is never squeezed to less than half: of a long middle only its own middle is shown.
    private static void Shares(float first, float last, float room, Span<(float From, float To)> shares)
    {
        var (middle, half) = ((first + 1 - last) / 2, Math.Min((1 - last - first) / 2, room));
        (shares[0], shares[1], shares[2]) = ((0, first), (middle - half, middle + half), (1 - last, 1));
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
