using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Copies atlas pages to video memory on a thread of its own. Where OpenGL draws in software, that is new memory of the
/// process, and a page of 8 MB makes a frame of 30 to 100 ms.
/// </summary>
public sealed unsafe class PageUploader : IDisposable
{
    private const uint Texture2D = 0x0DE1;
    private const uint Rgba = 0x1908;
    private const uint Rgba8 = 0x8058;
    private const uint UnsignedByte = 0x1401;

    private readonly BlockingCollection<Task> jobs = [];
    private readonly Thread thread;
    private readonly delegate* unmanaged<int, uint*, void> generate;
    private readonly delegate* unmanaged<int, uint*, void> delete;
    private readonly delegate* unmanaged<uint, uint, void> bind;
    private readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void> write;
    private readonly delegate* unmanaged<void> finish;

    /// <param name="find">Finds a function of OpenGL by its name.</param>
    /// <param name="use">
    /// Begins, or ends, the calling thread's use of a context that shares its textures with the one for drawing.
    /// </param>
    public PageUploader(Func<string, nint> find, Action<bool> use)
    {
        generate = (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
        delete = (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
        bind = (delegate* unmanaged<uint, uint, void>)find("glBindTexture");
        write = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void>)find("glTexImage2D");
        finish = (delegate* unmanaged<void>)find("glFinish");
        thread = new Thread(() =>
        {
            use(true);
            foreach (var job in jobs.GetConsumingEnumerable())
                job.RunSynchronously();
            use(false);
        })
        {
            IsBackground = true,
            Name = "Page uploads",
        };
        thread.Start();
    }

    public void Dispose()
    {
        jobs.CompleteAdding();
        thread.Join();
        jobs.Dispose();
    }

    /// <summary>Starts copying pixels, which have to stay until it is done.</summary>
    /// <returns>The number of the texture.</returns>
    internal Task<uint> Copy(SKImage pixels)
    {
        var job = new Task<uint>(() => Write(pixels));
        jobs.Add(job);
        return job;
    }

    /// <summary>Frees a texture that nobody has taken over.</summary>
    internal void Drop(Task<uint> copy) =>
        jobs.Add(
            new Task(() =>
            {
                var texture = copy.Result;
                delete(1, &texture);
            })
        );

    /// <summary>Hands a texture over to the drawing thread's context.</summary>
    internal static SKImage Adopt(uint texture, int width, int height, GRContext gpu)
    {
        using var made = new GRBackendTexture(width, height, true, new GRGlTextureInfo(Texture2D, texture, Rgba8));
        return SKImage.FromAdoptedTexture(gpu, made, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    private uint Write(SKImage pixels)
    {
        uint texture;
        generate(1, &texture);
        bind(Texture2D, texture);
        var level = 0;
        var from = pixels.PeekPixels();
        SKBitmap? held = null;
        while (true)
        {
            write(Texture2D, level++, (int)Rgba8, from.Width, from.Height, 0, Rgba, UnsignedByte, from.GetPixels());
            if (from is { Width: 1, Height: 1 })
                break;
            // OpenGL would halve them too, but behind the pictures that are being drawn.
            var half = new SKBitmap(from.Info.WithSize(Math.Max(1, from.Width / 2), Math.Max(1, from.Height / 2)));
            var to = half.PeekPixels();
            from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear));
            held?.Dispose();
            (held, from) = (half, to);
        }
        held?.Dispose();
        finish();
        return texture;
    }
}
