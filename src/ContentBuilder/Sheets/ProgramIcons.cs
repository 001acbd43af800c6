using System.Buffers.Binary;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>The window's icon as the files in which Windows and macOS look for the icon of a program.</summary>
public static class ProgramIcons
{
    private const string Source = "art/title/window_icon.svg";

    public static void Write(string contentFolder, string to)
    {
        var file = new SourceFile(contentFolder, Path.Combine(contentFolder, Source));
        var drawing = Drawing.Read(file, new Mistakes())!;
        using var picture = drawing.Picture(new Dictionary<string, string>());
        Directory.CreateDirectory(to);
        File.WriteAllBytes(Path.Combine(to, "Tarnwickello.ico"), Ico([.. new[] { 16, 32, 48, 256 }.Select(Png)]));
        File.WriteAllBytes(
            Path.Combine(to, "Tarnwickello.icns"),
            Icns([("ic07", Png(128)), ("ic08", Png(256)), ("ic09", Png(512))])
        );

        (int Size, byte[] Png) Png(int size)
        {
            using var pixels = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(pixels);
            canvas.Scale(size / drawing.Box.Width);
            canvas.DrawPicture(picture.Picture);
            return (size, pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        }
    }

    /// <summary>A list of pictures with their places in the file, then the pictures.</summary>
    private static byte[] Ico((int Size, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write([0, 0, 1, 0]);
        to.Write((ushort)pictures.Length);
        var at = 6 + 16 * pictures.Length;
        foreach (var (size, png) in pictures)
        {
            to.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 256 is written as 0
            to.Write(png.Length);
            to.Write(at);
            at += png.Length;
        }
        foreach (var (_, png) in pictures)
            to.Write(png);
        return file.ToArray();
    }

    /// <summary>Each picture follows its type and length, as does the whole file. Numbers have their high byte first.</summary>
    private static byte[] Icns((string Type, (int, byte[] Png) Picture)[] pictures)
    {
        var blocks = pictures.SelectMany(p => Block(p.Type, p.Picture.Png)).ToArray();
        return Block("icns", blocks);

        static byte[] Block(string type, byte[] content)
        {
            var length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
            return [.. System.Text.Encoding.ASCII.GetBytes(type), .. length, .. content];
        }
    }
}
