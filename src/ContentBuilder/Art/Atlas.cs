using System.Runtime.InteropServices;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>Lays baked pictures on as few pages as they need.</summary>
internal sealed class Atlas
{
    /// <summary>Pages are at most this wide and high.</summary>
    public const int Largest = 2048;

    /// <summary>
    /// The limit of the height, unless a picture is taller. A page goes to video memory within one frame, which 16 MB at
    /// once make a long one.
    /// </summary>
    private const int UsualHeight = 1024;

    /// <summary>
    /// The limit for groups of small pictures. A screen shows few icons of a large group, but loads whole pages.
    /// </summary>
    private const int LargestOfIcons = 1024;

    /// <summary>
    /// Around each picture its edge pixels are repeated, so that shrunk and turned sprites show nothing of their
    /// neighbours.
    /// </summary>
    private const int Bleed = 4;

    private readonly List<(Packer Packer, List<(SKBitmap Pixels, SKRectI At)> Pictures)> pages = [];
    private readonly Dictionary<BakedSprite, (int Page, SKRectI At)> places = [];
    private readonly int width;
    private readonly int height;

    public Atlas(IReadOnlyCollection<BakedSprite> pictures)
    {
        long widest = pictures.Max(b => b.Pixels.Width) + 2 * Bleed;
        long tallest = pictures.Max(b => b.Pixels.Height) + 2 * Bleed;
        height = (int)Math.Clamp(Spot.Soft.Height + 2 * Bleed + tallest, UsualHeight, Largest);
        var side = Math.Max(widest, tallest) <= LargestOfIcons / 2 ? LargestOfIcons : Largest;
        // The smallest width that holds a small group on one page.
        var area = pictures.Sum(b => (long)(b.Pixels.Width + 2 * Bleed) * (b.Pixels.Height + 2 * Bleed));
        for (width = 256; width < side && (width < widest || (long)width * width < area * 1.1); width *= 2) { }
        foreach (var picture in pictures.OrderByDescending(b => b.Pixels.Height).ThenByDescending(b => b.Pixels.Width))
            places[picture] = Add(picture.Pixels);
    }

    public static bool Holds(SKBitmap pixels) =>
        pixels.Width <= Largest - 2 * Bleed && pixels.Height <= Largest - 2 * Bleed;

    public (int Page, SKRectI At) this[BakedSprite picture] => places[picture];

    public int Count => pages.Count;

    /// <summary>Every page has a white and a soft spot for boxes, lines and trails.</summary>
    public (SKRectI White, SKRectI Soft) Spots(int page) =>
        (pages[page].Pictures[0].At, SKRectI.Inflate(pages[page].Pictures[1].At, -Spot.Margin, -Spot.Margin));

    public SKBitmap Page(int page)
    {
        // A page takes as much video memory as it is large, so it ends where its pictures do.
        var pictures = pages[page].Pictures;
        var all = new SKBitmap(
            Side(pictures.Max(p => p.At.Right)),
            Side(pictures.Max(p => p.At.Bottom)),
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        all.Erase(SKColors.Empty);
        foreach (var (pixels, at) in pictures)
            Copy(pixels, all, at);
        return all;

        static int Side(int end) => (end + Bleed + 3) / 4 * 4;
    }

    private (int Page, SKRectI At) Add(SKBitmap pixels)
    {
        for (var i = 0; ; i++)
        {
            if (i == pages.Count)
            {
                pages.Add((new(width, height), []));
                Put(i, Spot.White);
                Put(i, Spot.Soft);
                return Put(i, pixels) is { } first
                    ? (i, first)
                    : throw new InvalidOperationException("A picture leaves no room for the spots of its page.");
            }
            if (Put(i, pixels) is { } at)
                return (i, at);
        }
    }

    private SKRectI? Put(int page, SKBitmap pixels)
    {
        var (packer, pictures) = pages[page];
        if (packer.Add(pixels.Width + 2 * Bleed, pixels.Height + 2 * Bleed) is not { } corner)
            return null;
        var at = SKRectI.Create(corner.X + Bleed, corner.Y + Bleed, pixels.Width, pixels.Height);
        pictures.Add((pixels, at));
        return at;
    }

    private static void Copy(SKBitmap from, SKBitmap to, SKRectI at)
    {
        var source = MemoryMarshal.Cast<byte, uint>(from.GetPixelSpan());
        var target = MemoryMarshal.Cast<byte, uint>(to.GetPixelSpan());
        var sourceRow = from.RowBytes / 4;
        var targetRow = to.RowBytes / 4;
        for (var y = -Bleed; y < at.Height + Bleed; y++)
        {
            var line = source.Slice(Math.Clamp(y, 0, at.Height - 1) * sourceRow, at.Width);
            var there = target.Slice((at.Top + y) * targetRow + at.Left - Bleed, at.Width + 2 * Bleed);
            line.CopyTo(there[Bleed..]);
            there[..Bleed].Fill(line[0]);
            there[^Bleed..].Fill(line[^1]);
        }
    }
}
