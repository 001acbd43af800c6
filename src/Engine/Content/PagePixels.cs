using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Loads the pixels of an atlas page. They are stored raw and deflated, which decodes three times as fast as an image
/// format: 16 ms for a full page.
/// </summary>
internal static unsafe class PagePixels
{
    public static SKImage Read(string path, long start, int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = (byte*)NativeMemory.Alloc((nuint)info.BytesSize);
        GC.AddMemoryPressure(info.BytesSize); // so that unused pages are collected in time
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
