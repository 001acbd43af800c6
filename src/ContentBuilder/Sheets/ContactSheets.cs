/*
 * Draws the baked sprites in labelled grids and saves them as PNG files. Write takes the list of
 * sprites from the content folder and their pixels from the baked one, so both have to agree: run
 * it after a build without mistakes. Draw fills a sheet in two passes, first the sprites with y
 * growing upward, then the names with y growing downward.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Pictures of all baked sprites, a sheet for each folder of drawings, drawn by the engine as the game would.
/// </summary>
public static class ContactSheets
{
    private const int Cell = 128;
    private const int Label = 16;
    private const int Columns = 14;
    private const int Rows = 14;

    public static void Write(string contentFolder, string bakedFolder, string to)
    {
        Directory.CreateDirectory(to);
        using var game = new TestGame(o => o.Content = new ContentStore(bakedFolder));
        // Sprites of several layers are grouped as "pictures", the others by the folder of their
        // drawing: art/ui/lock goes to "ui".
        foreach (
            var folder in SpriteSources
                .Read(new BuildContext(contentFolder))
                .GroupBy(s => s.Layers.Count > 1 ? "pictures" : s.Layers[0].File.Name.Split('/')[^2])
        )
        {
            // A sheet holds 14 * 14 = 196 sprites, so 200 of them in "ui" give ui-1.png with 196
            // and ui-2.png with 4.
            foreach (var (number, part) in folder.Chunk(Columns * Rows).Index())
            {
                using var sheet = Draw([.. part.Select(s => Sprites.Set(s.AtlasRule.Set).Get(s.Name)!)]);
                using var file = File.Create(Path.Combine(to, $"{folder.Key}-{number + 1}.png"));
                sheet.Encode(file, SKEncodedImageFormat.Png, 100);
            }
        }
    }

    private static SKBitmap Draw(Sprite[] sprites)
    {
        var sheet = new SKBitmap(Columns * Cell, (sprites.Length + Columns - 1) / Columns * (Cell + Label));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x29, 0x35, 0x48));
        canvas.Save();
        canvas.Scale(1, -1); // the engine's places grow upward
        using var painter = new Painter(canvas);
        for (var i = 0; i < sprites.Length; i++)
        {
            // Keeps at least 4 pixels free on each side and never enlarges: 400 by 300 shrinks to
            // 120 by 90.
            var scale = Math.Min(1, (Cell - 8) / Math.Max(sprites[i].Size.X, sprites[i].Size.Y));
            // The minus binds to i, and the division then rounds towards zero: sprite 15 is in
            // column 1 and row -1, with its middle at (192, -208). The pivot term below centres
            // the sprite itself there, not its pivot.
            var middle = new Vector2(i % Columns * Cell + Cell / 2, -i / Columns * (Cell + Label) - Cell / 2);
            painter.Quad(
                sprites[i],
                Matrix3x2.CreateScale(scale)
                    * Matrix3x2.CreateTranslation(middle + (sprites[i].Pivot - sprites[i].Size / 2) * scale),
                new Look(Color.White)
            );
        }
        // Takes the flip back before the names are drawn, or they would be upside down and off the
        // sheet.
        painter.Canvas.Restore();

        using var font = new SKFont { Size = 10 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < sprites.Length; i++)
            canvas.DrawText(
                sprites[i].Name,
                i % Columns * Cell + 4,
                (i / Columns + 1) * (Cell + Label) - 5,
                SKTextAlign.Left,
                font,
                ink
            );
        return sheet;
    }
}
