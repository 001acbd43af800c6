using SkiaSharp;

namespace Engine;

/// <summary>
/// An atlas page, shared by all games of a process. Its pixels load at the first draw, or earlier on a worker thread
/// after <see cref="Prepare"/>.
/// </summary>
public sealed class Page
{
    private readonly Lock gate = new();
    private readonly Func<SKImage> read;
    private Task<SKImage>? image;

    internal Page(int width, int height, Func<SKImage> read)
    {
        Width = width;
        Height = height;
        this.read = read;
    }

    public int Width { get; }
    public int Height { get; }
    internal long Bytes => 4L * Width * Height;

    /// <summary>A white cell for solid quads, which sample its centre.</summary>
    public SKRectI White { get; init; }

    /// <summary>A white disc that fades to its rim. Lines and trails sample its middle column.</summary>
    public SKRectI Soft { get; init; }

    /// <summary>Whether the pixels are loaded, or being loaded.</summary>
    internal bool IsInMemory => image != null;

    public bool IsReady => image is { IsCompletedSuccessfully: true };

    /// <summary>Whether the pixels exist only once, because they were made at run time.</summary>
    internal bool IsIrreplaceable { get; init; }

    /// <summary>The pixels. Blocks until they are loaded.</summary>
    internal SKImage Image
    {
        get
        {
            WasUsed = true;
            return Read(inBackground: false).GetAwaiter().GetResult();
        }
    }

    /// <summary>Whether the page was drawn or prepared since <see cref="PageBudget"/> last checked.</summary>
    internal bool WasUsed { get; set; }

    /// <summary>Starts loading the pixels on a worker thread, for a page that will be drawn soon.</summary>
    public void Prepare()
    {
        WasUsed = true;
        _ = Read(inBackground: true);
    }

    /// <summary>Frees the pixels; the next draw loads them again.</summary>
    public void Release()
    {
        lock (gate)
        {
            // Another game may be drawing a raster image right now, so that is left to the garbage collector.
            if (image is { IsCompletedSuccessfully: true, Result: { IsTextureBacked: true } texture })
                texture.Dispose();
            image = null;
        }
    }

    /// <summary>Whether these are still its pixels: it may have been released, and loaded again.</summary>
    internal bool Holds(SKImage pixels) => image is { IsCompletedSuccessfully: true } known && known.Result == pixels;

    /// <summary>
    /// Keeps the pixels in video memory only. A game with a window is the only one in its process, and draws and
    /// releases pages on one thread.
    /// </summary>
    internal void MoveTo(SKImage texture)
    {
        lock (gate)
        {
            image!.Result.Dispose();
            image = Task.FromResult(texture);
        }
    }

    private Task<SKImage> Read(bool inBackground)
    {
        if (image is { } known)
            return known;
        var mine = new Task<SKImage>(read);
        lock (gate)
        {
            if (image != null)
                return image;
            image = mine;
        }
        if (inBackground)
            mine.Start(TaskScheduler.Default);
        else
            mine.RunSynchronously(TaskScheduler.Default);
        return mine;
    }
}
