using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>Reads a group of atlas pages as the content build wrote it. The pixels stay in the file until they are drawn.</summary>
internal static class AtlasFile
{
    public static List<(string Set, Sprite Sprite)> Read(string path)
    {
        using var from = new BinaryReader(
            new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 16384),
            Encoding.UTF8
        );
        var pages = new (int Width, int Height, SKRectI White, SKRectI Soft, int Bytes)[from.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
            pages[i] = (from.ReadUInt16(), from.ReadUInt16(), Cell(from), Cell(from), from.ReadInt32());

        var sprites = new (
            string Set,
            string Name,
            int Page,
            SKRectI Cell,
            Vector2 Size,
            Vector2 Pivot,
            Vector4 Border
        )[from.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = (
                from.ReadString(),
                from.ReadString(),
                from.ReadByte(),
                Cell(from),
                Pair(from),
                Pair(from),
                new(Pair(from), from.ReadSingle(), from.ReadSingle())
            );

        var at = from.BaseStream.Position;
        var made = new Page[pages.Length];
        for (var i = 0; i < pages.Length; i++)
        {
            var (width, height, white, soft, bytes) = pages[i];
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

    private static SKRectI Cell(BinaryReader from) =>
        SKRectI.Create(from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16());

    private static Vector2 Pair(BinaryReader from) => new(from.ReadSingle(), from.ReadSingle());
}
