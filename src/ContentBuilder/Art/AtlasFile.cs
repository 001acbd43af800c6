/*
 * Writes an atlas as one binary stream: a table of pages, a table of sprites, then the compressed
 * pixels. Pages are packed in parallel before anything is written, because the page table states
 * their compressed lengths. The fields carry no names or tags, so their order and widths must
 * match the reader exactly.
 */
using System.IO.Compression;
using System.Numerics;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Writes what <c>Engine.AtlasFile</c> reads: the sprites, the pages, and then the pixels of each page.
/// </summary>
internal static class AtlasFile
{
    public static void Write(
        Stream file,
        IReadOnlyList<(SpriteSource SpriteSource, BakedSprite BakedSprite)> sprites,
        Atlas atlas
    )
    {
        using var to = new BinaryWriter(file, System.Text.Encoding.UTF8, leaveOpen: true);
        // Keeping the order makes the index in this list the page number, on which the spots and
        // the sprites' page bytes rely.
        var pages = Enumerable
            .Range(0, atlas.Count)
            .AsParallel()
            .AsOrdered()
            .Select(i =>
            {
                using var pixels = atlas.Page(i);
                return (pixels.Width, pixels.Height, Bytes: Pack(pixels));
            })
            .ToList();

        to.Write(pages.Count);
        for (var i = 0; i < pages.Count; i++)
        {
            to.Write((ushort)pages[i].Width);
            to.Write((ushort)pages[i].Height);
            Write(to, atlas.Spots(i).White);
            Write(to, atlas.Spots(i).Soft);
            to.Write(pages[i].Bytes.Length);
        }
        to.Write(sprites.Count);
        foreach (var (source, baked) in sprites)
        {
            var (page, at) = atlas[baked];
            to.Write(source.AtlasRule.Set);
            to.Write(source.Name);
            // One byte holds page numbers up to 255.
            to.Write((byte)page);
            Write(to, at);
            Write(to, baked.Size);
            Write(to, baked.Pivot);
            Write(to, new Vector2(baked.Border.X, baked.Border.Y));
            Write(to, new Vector2(baked.Border.Z, baked.Border.W));
        }
        foreach (var page in pages)
            to.Write(page.Bytes);
    }

    private static byte[] Pack(SKBitmap pixels)
    {
        using var packed = new MemoryStream();
        // The deflate stream must be closed before the bytes are taken, since closing writes out
        // the last of them.
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal))
            deflate.Write(pixels.GetPixelSpan());
        return packed.ToArray();
    }

    /// <summary>
    /// Stores width and height, not the right and bottom edges. Pages are at most 2048 wide and
    /// high, so 16 bits suffice.
    /// </summary>
    private static void Write(BinaryWriter to, SKRectI r)
    {
        to.Write((ushort)r.Left);
        to.Write((ushort)r.Top);
        to.Write((ushort)r.Width);
        to.Write((ushort)r.Height);
    }

    private static void Write(BinaryWriter to, Vector2 v)
    {
        to.Write(v.X);
        to.Write(v.Y);
    }
}
