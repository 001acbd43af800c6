/*
 * Draws the animations of each baked skeleton as a grid of still figures, one PNG for each
 * skeleton. Write handles the files in parallel, with a separate game for each. Draw places all
 * figures in the scene first, then takes one picture and writes the captions onto it, in pixels
 * with y growing downward.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Pictures of all figures in motion: a row for each animation, with frames from its start to its end.
/// </summary>
public static class Filmstrips
{
    private const int Frames = 10;
    private const int Margin = 24;
    private const int Tallest = 150;

    public static void Write(string bakedFolder, string to)
    {
        Directory.CreateDirectory(to);
        Parallel.ForEach(
            Directory.GetFiles(Path.Combine(bakedFolder, "skeletons"), "*.skeleton"),
            path =>
            {
                using var game = new TestGame(o => o.Content = new ContentStore(bakedFolder));
                var name = Path.GetFileNameWithoutExtension(path);
                using var strip = Draw(game, Skeletons.Get(name)!);
                using var file = File.Create(Path.Combine(to, name + ".png"));
                strip.Encode(file, SKEncodedImageFormat.Png, 100);
            }
        );
    }

    private static SKBitmap Draw(TestGame game, SkeletonData data)
    {
        // Shrinks a figure that is taller than 150 and never enlarges one: 200 by 300 is halved,
        // and its cell below becomes 164 by 204, in whole pixels.
        var zoom = Math.Min(1, Tallest / data.Height);
        var cell = Vector2.Truncate(data.Size * zoom * new Vector2(1.4f, 1.2f)) + new Vector2(Margin);
        var world = Sheet.Lay(game, cell * new Vector2(Frames, data.Animations.Count), "#a8c0a0");
        foreach (var (row, animation) in data.Animations.Index())
        {
            for (var frame = 0; frame < Frames; frame++)
            {
                var figure = new SceneObject(animation, world.Object).Add<Skeleton>();
                figure.Data = data;
                // The first frame is at 0 and the last at the full length, so 1.8 s are shown in
                // steps of 0.2 s. Multiplying by the length first matters: frame / (Frames - 1)
                // alone would be a division of integers.
                figure.Play(animation, loop: false)!.Time = data.Length(animation) * frame / (Frames - 1);
                figure.Object.LocalScale = new Vector2(zoom);
                // The scene grows upward, so the first animation needs the greatest y to be the
                // top row, where its caption goes. The margin lifts the figure and leaves room for
                // that caption beneath it.
                figure.Object.Position =
                    (new Vector2(frame + 0.5f, data.Animations.Count - 1 - row) * cell + new Vector2(0, Margin)) / 100;
            }
        }

        var strip = game.Picture();
        using var canvas = new SKCanvas(strip);
        using var font = new SKFont { Size = 12 };
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        foreach (var (row, animation) in data.Animations.Index())
        {
            // The invariant culture writes the same decimal point on every machine.
            var text = FormattableString.Invariant(
                $"{animation}  {data.Length(animation):0.00} s  {data.GroundSpeed(animation):0} px/s"
            );
            canvas.DrawText(text, 4, (row + 1) * cell.Y - 6, SKTextAlign.Left, font, ink);
        }
        return strip;
    }
}
