/*
 * Turns a run of points into bands handed to the painter, one per segment. Each segment is drawn
 * one point late, because the slant of its far edge depends on where the next point lies. So To
 * must be followed by End, which draws the last segment and readies the builder for another strip.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a soft-edged strip through points given one by one, for lines and trails.</summary>
internal ref struct StripBuilder(Painter painter, Look look)
{
    /// <summary>Limits the mitre at sharp bends, which would otherwise grow a spike.</summary>
    private const float MaxMitre = 2;

    private StripPoint last;
    private StripPoint previous;
    private Vector2 direction;
    private Vector2 side;
    private int pointCount;

    private readonly record struct StripPoint(Vector2 Place, float Width, Color Color);

    public void To(Vector2 place, float width, Color color)
    {
        var next = new StripPoint(place, width, color);
        if (pointCount > 0)
        {
            var step = place - last.Place;
            // A step this short has no reliable direction, and normalizing zero gives NaN; the
            // point's width and colour are dropped too.
            if (step.LengthSquared() < 1e-10f)
                return;
            var ahead = Vector2.Normalize(step);
            if (pointCount == 1)
                side = Normal(ahead);
            else
                Draw(Mitre(direction, ahead));
            direction = ahead;
            previous = last;
        }
        last = next;
        pointCount++;
    }

    public void End()
    {
        if (pointCount > 1)
            Draw(Normal(direction));
        pointCount = 0;
    }

    // Draws the segment between the previous point and the last one.
    private void Draw(Vector2 normal)
    {
        var a = side * (previous.Width / 2);
        var b = normal * (last.Width / 2);
        painter.Band(
            new Quad(previous.Place + a, last.Place + b, last.Place - b, previous.Place - a),
            look with
            {
                Color = previous.Color,
            },
            last.Color
        );
        // The next segment starts on this same edge, so the two join without gap or overlap.
        side = normal;
    }

    private static Vector2 Normal(Vector2 direction) => new(-direction.Y, direction.X);

    /// <summary>
    /// Scaling by 2 / length keeps the width constant through a bend: at 90 degrees the result is
    /// 1.41 long. Beyond 120 degrees the cap holds it at 2; a full reversal, where the normals
    /// cancel, uses the new normal.
    /// </summary>
    private static Vector2 Mitre(Vector2 before, Vector2 after)
    {
        var a = Normal(before);
        var b = Normal(after);
        var middle = a + b;
        var length = middle.LengthSquared();
        return length < 1e-6f ? b : middle * MathF.Min(2 / length, MaxMitre / MathF.Sqrt(length));
    }
}
