/*
 * Draws each baked skeleton into a PNG, with a row for each animation and ten frames across. Write
 * gives each file its own TestGame; Draw has Pose set up a figure for every frame, lays them out
 * on a grid, takes one picture and letters it. Layout is reckoned in pixels, 100 to a world unit.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>Pictures of all figures in motion: a row for each animation, with frames from its start to its end.</summary>
public static class Filmstrips
{
    private const int Frames = 10, Margin = 24, Tallest = 150;

    public static void Write(string bakedFolder, string to)
    {
        Directory.CreateDirectory(to);
        Parallel.ForEach(Directory.GetFiles(Path.Combine(bakedFolder, "skeletons"), "*.skeleton"), path =>
        {
            using var game = new TestGame(o => o.Content = new ContentStore(bakedFolder));
            var name = Path.GetFileNameWithoutExtension(path);
            using var strip = Draw(game, Skeletons.Get(name)!);
            using var file = File.Create(Path.Combine(to, name + ".png"));
            strip.Encode(file, SKEncodedImageFormat.Png, 100);
        });
    }

    private static SKBitmap Draw(TestGame game, SkeletonData data)
    {
        var world = new SceneObject("strip").Add<World>();
        // Figures come animation by animation, so index 23 is frame 3 of row 2, counted from 0;
        // the layout below relies on that. Dividing by 9 puts the last frame right at the end.
        var figures = data.Animations.SelectMany(a => Enumerable.Range(0, Frames).Select(f => Pose(world, data, a, f / (Frames - 1f)))).ToList();
        var zoom = Math.Min(1, Tallest / data.Height);
        // The first figure sizes all cells, so at least one animation is needed.
        var cell = figures[0].Bounds.Size * 100 * zoom * new Vector2(1.4f, 1.2f) + new Vector2(Margin);
        var size = new Vector2(MathF.Ceiling(cell.X) * Frames, MathF.Ceiling(cell.Y) * data.Animations.Count);
        game.Device.Size = size;
        world.Camera.HalfHeight = size.Y / 200;
        world.Camera.Clear = Color.Parse("#a8c0a0");
        world.Camera.Object.Position = size / 200;
        for (var i = 0; i < figures.Count; i++)
        {
            // World y goes up but rows count from the top, hence the subtraction. Each figure's
            // origin lies mid-column, 24 pixels above the lower edge of its row.
            figures[i].Object.Position = new Vector2((i % Frames + 0.5f) * size.X / Frames, size.Y - (i / Frames + 1) * size.Y / data.Animations.Count + Margin) / 100;
            figures[i].Object.LocalScale = new Vector2(zoom);
        }

        var strip = game.Picture();
        using var canvas = new SKCanvas(strip);
        using var font = new SKFont { Size = 12 };
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        foreach (var (row, animation) in data.Animations.Index())
        {
            var text = FormattableString.Invariant($"{animation}  {data.Length(animation):0.00} s  {data.GroundSpeed(animation):0} px/s");
            canvas.DrawText(text, 4, (row + 1) * size.Y / data.Animations.Count - 6, SKTextAlign.Left, font, ink);
        }
        return strip;
    }

    private static Skeleton Pose(World world, SkeletonData data, string animation, float share)
    {
        var figure = new SceneObject(animation, world.Object).Add<Skeleton>();
        figure.Data = data;
        figure.Play(animation, loop: false)!.Time = data.Length(animation) * share;
        return figure;
    }
}
