using System.Numerics;

namespace Engine;

/// <content>Directional dissolve.</content>
public sealed partial class Painter
{
    /// <summary>The width of the transition zone, as a fraction of the sprite.</summary>
    private const float WipeWidth = 0.35f;
    private const int Columns = 32;
    private const int Rows = 18;

    /// <summary>
    /// Draws a sprite whose <see cref="Look.Dissolve"/> sweeps in a direction; 0 degrees starts at the left.
    /// </summary>
    public void Wipe(Sprite sprite, in Quad to, in Look look, float angle)
    {
        if (look.Dissolve <= 0)
        {
            Quad(sprite, to, look);
            return;
        }
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var reach = (MathF.Abs(cos) + MathF.Abs(sin)) / 2;
        for (var y = 0; y < Rows; y++)
        {
            for (var x = 0; x < Columns; x++)
            {
                var part = new Rect((float)x / Columns, (float)y / Rows, 1f / Columns, 1f / Rows);
                var middle = part.Center - new Vector2(0.5f);
                var progress = (middle.X * cos + middle.Y * sin) / reach / 2 + 0.5f;
                var gone = Math.Clamp((look.Dissolve * (1 + WipeWidth) - progress) / WipeWidth, 0, 1);
                if (gone < 1)
                    Quad(sprite, to.Part(part), Engine.Quad.Of(part), look with { Dissolve = gone });
            }
        }
    }
}
