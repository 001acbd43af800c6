/*
 * Lays baked sprites out in a grid and writes one PNG for each folder of drawings. Write lists the
 * sprites through Sketchbook, groups them by the folder of their file and looks each up by set and
 * name in a game whose content is the baked folder. So the baking must be done first, and a
 * recipe's sprites come from the baked result too. Draw then paints one group.
 */
using Engine;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>Pictures of all baked sprites, a sheet for each folder of drawings, read the way the game reads them.</summary>
public static class ContactSheets
{
    private const int Cell = 128, Label = 16, Columns = 14;

    public static void Write(string contentFolder, string bakedFolder, string to)
    {
        Directory.CreateDirectory(to);
        using var game = new TestGame(o => o.Content = new ContentStore(bakedFolder));
        foreach (var folder in Sketchbook.Read(new Bakery(contentFolder)).GroupBy(s => s.File.Name.Split('/')[^2]))
        {
            using var sheet = Draw([.. folder.Select(s => Sprites.Set(s.Place.Set).Get(s.Name)!)]);
            using var file = File.Create(Path.Combine(to, folder.Key + ".png"));
            sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        }
    }

    private static SKBitmap Draw(Sprite[] sprites)
    {
        // Rounds up, so 15 sprites take (15 + 13) / 14 = 2 rows.
        var rows = (sprites.Length + Columns - 1) / Columns;
        var sheet = new SKBitmap(Columns * Cell, rows * (Cell + Label));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 10 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var painter = new Painter(canvas);
        canvas.Clear(new SKColor(0x29, 0x35, 0x48));
        for (var i = 0; i < sprites.Length; i++)
        {
            var sprite = sprites[i];
            var (x, y) = (i % Columns * Cell, i / Columns * (Cell + Label));
            // The label is drawn before the flip below, which would mirror it.
            canvas.DrawText(sprite.Name, x + 4, y + Cell + Label - 5, SKTextAlign.Left, font, ink);
            canvas.Save();
            canvas.Translate(x, y + Cell);
            canvas.Scale(1, -1);                          // the engine's places grow upward
            // Shrinks but does not enlarge: 240 by 60 becomes 120 by 30, while 50 by 50 stays.
            var size = sprite.Size * Math.Min(1, (Cell - 8) / Math.Max(sprite.Size.X, sprite.Size.Y));
            painter.Image(sprite, new Rect((Cell - size.X) / 2, (Cell - size.Y) / 2, size.X, size.Y), Color.White);
            canvas.Restore();
        }
        return sheet;
    }
}
