/*
 * Builds an overview image, sheet.png, from the pictures that the exhibits have already left in
 * the folder, so it must run after they are drawn. Each picture goes into a grid cell, shrunk to
 * fit and centred, with its file name beneath.
 */
using SkiaSharp;

namespace Gallery;

/// <summary>All pictures small on one sheet, with their names.</summary>
internal static class ContactSheet
{
    private const int Width = 320;
    private const int Height = 180;
    private const int Text = 20;
    private const int Columns = 6;
    private const int Gap = 8;

    public static void Write(string folder, List<Exhibit> exhibits)
    {
        // Takes only each exhibit's main picture, without those that carry a shape or language
        // suffix, and skips exhibits that have none. If nothing is left, no sheet is written.
        var pictures = exhibits.Select(e => Path.Combine(folder, e.FileName + ".png")).Where(File.Exists).ToList();
        if (pictures.Count == 0)
            return;
        // Rounds up so that a partly filled row counts: 7 pictures give (7 + 5) / 6 = 2 rows.
        var rows = (pictures.Count + Columns - 1) / Columns;
        using var sheet = new SKBitmap(Columns * (Width + Gap) + Gap, rows * (Height + Text + Gap) + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 13 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(new SKColor(0x1d, 0x26, 0x35));
        for (var i = 0; i < pictures.Count; i++)
        {
            using var picture = SKImage.FromEncodedData(pictures[i]);
            // Cells fill row by row: picture 7 is in column 1 of row 1, at x = 8 + 328 = 336 and y
            // = 8 + 208 = 216.
            var (x, y) = (Gap + i % Columns * (Width + Gap), Gap + i / Columns * (Height + Text + Gap));
            // The limit of 1 keeps small pictures from being enlarged. One of 1280 by 720 is
            // scaled by 0.25.
            var scale = Math.Min(1, Math.Min((float)Width / picture.Width, (float)Height / picture.Height));
            var (width, height) = (picture.Width * scale, picture.Height * scale);
            canvas.DrawImage(
                picture,
                SKRect.Create(x + (Width - width) / 2, y + (Height - height) / 2, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            canvas.DrawText(
                Path.GetFileNameWithoutExtension(pictures[i]),
                x,
                y + Height + 14,
                SKTextAlign.Left,
                font,
                ink
            );
        }
        using var file = File.Create(Path.Combine(folder, "sheet.png"));
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
