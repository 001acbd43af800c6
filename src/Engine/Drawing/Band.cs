using System.Numerics;

namespace Engine;

/// <summary>Draws a soft-edged band through places as they come: the strips of lines and trails.</summary>
internal ref struct Band(Painter painter, Look look)
{
    /// <summary>Sharper bends than this are cut off instead of growing a spike.</summary>
    private const float LongestMitre = 2;

    private Knot last,
        drawn;
    private Vector2 way,
        side;
    private int knots;

    private readonly record struct Knot(Vector2 Place, float Width, Color Color);

    public void To(Vector2 place, float width, Color color)
    {
        var next = new Knot(place, width, color);
        if (knots > 0)
        {
            var step = place - last.Place;
            if (step.LengthSquared() < 1e-10f)
                return;
            var ahead = Vector2.Normalize(step);
            if (knots == 1)
                side = Across(ahead);
            else
                Draw(Bend(way, ahead));
            (way, drawn) = (ahead, last);
        }
        last = next;
        knots++;
    }

    public void End()
    {
        if (knots > 1)
            Draw(Across(way));
        knots = 0;
    }

    // From the knot drawn before to the last one.
    private void Draw(Vector2 across)
    {
        var (a, b) = (side * (drawn.Width / 2), across * (last.Width / 2));
        painter.Band(
            new Quad(drawn.Place + a, last.Place + b, last.Place - b, drawn.Place - a),
            look with
            {
                Color = drawn.Color,
            },
            last.Color
        );
        side = across;
    }

    private static Vector2 Across(Vector2 way) => new(-way.Y, way.X);

    private static Vector2 Bend(Vector2 before, Vector2 after)
    {
        var (a, b) = (Across(before), Across(after));
        var middle = a + b;
        var length = middle.LengthSquared();
        return length < 1e-6f ? b : middle * MathF.Min(2 / length, LongestMitre / MathF.Sqrt(length));
    }
}
