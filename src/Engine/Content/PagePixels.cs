using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Unpacks the pixels of an atlas page. They lie in the file as they will lie in memory, merely deflated: that takes a
/// third of a picture format's time, 16 ms for a full page.
/// </summary>
internal static unsafe class PagePixels
{
    public static SKImage Read(string path, long start, int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = (byte*)NativeMemory.Alloc((nuint)info.BytesSize);
        GC.AddMemoryPressure(info.BytesSize); // so that a page nobody uses any more is found in time
        var image = SKImage.FromPixels(
            new SKPixmap(info, (nint)pixels),
            (_, _) =>
            {
                NativeMemory.Free(pixels);
                GC.RemoveMemoryPressure(info.BytesSize);
            }
        );
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        file.Position = start;
        using var unpacked = new DeflateStream(file, CompressionMode.Decompress);
        unpacked.ReadExactly(new Span<byte>(pixels, info.BytesSize));
        return image;
    }
}
