/*
 * Reads a table of pages, then a table of sprites, and takes the rest of the file as the pages'
 * pixels, one block after another. Each Page gets a delegate that reads its own block later, by
 * path and offset, after this reader is closed.
 */
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>Reads an atlas file written by the content build. Pixels stay in the file until a page is drawn.</summary>
internal static class AtlasFile
{
    public static List<(string Set, Sprite Sprite)> Read(string path)
    {
        using var reader = new BinaryReader(
            new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 16384),
            Encoding.UTF8
        );
        // The calls run from left to right, so their order is the file's layout and must match the
        // writer.
        var pages = new (int Width, int Height, SKRectI White, SKRectI Soft, int Bytes)[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
            pages[i] = (reader.ReadUInt16(), reader.ReadUInt16(), Cell(reader), Cell(reader), reader.ReadInt32());

        var sprites = new (
            string Set,
            string Name,
            int Page,
            SKRectI Cell,
            Vector2 Size,
            Vector2 Pivot,
            Vector4 Border
        )[reader.ReadInt32()];
        // The page index is a single byte, so sprites can refer to the first 256 pages at most.
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = (
                reader.ReadString(),
                reader.ReadString(),
                reader.ReadByte(),
                Cell(reader),
                Pair(reader),
                Pair(reader),
                new(Pair(reader), reader.ReadSingle(), reader.ReadSingle())
            );

        // Pixels begin where the tables end. If that is 1000 and the first page has 300 bytes, the
        // second starts at 1300.
        var at = reader.BaseStream.Position;
        var made = new Page[pages.Length];
        for (var i = 0; i < pages.Length; i++)
        {
            var (width, height, white, soft, bytes) = pages[i];
            // The delegate captures this copy, because "at" moves on with the next page.
            var start = at;
            made[i] = new(width, height, () => PagePixels.Read(path, start, width, height))
            {
                White = white,
                Soft = soft,
            };
            at += bytes;
        }
        return [.. sprites.Select(s => (s.Set, new Sprite(s.Name, made[s.Page], s.Cell, s.Size, s.Pivot, s.Border)))];
    }

    private static SKRectI Cell(BinaryReader reader) =>
        SKRectI.Create(reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16());

    private static Vector2 Pair(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
