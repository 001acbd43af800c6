using SkiaSharp;

namespace Engine;

/// <summary>
/// An atlas page. Its pixels are read when it is first drawn, or ahead of that on another thread after
/// <see cref="Prepare"/>. All games of a process share it.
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

    /// <summary>A white spot, for boxes: all corners of a quad take the middle of it.</summary>
    public SKRectI White { get; init; }

    /// <summary>A white disc that fades towards its rim. Its middle column colours lines and trails across.</summary>
    public SKRectI Soft { get; init; }

    public bool IsReady => image is { IsCompletedSuccessfully: true };

    /// <summary>The pixels, at once when they are ready.</summary>
    internal SKImage Image
    {
        get
        {
            WasDrawn = true;
            return Read(inBackground: false).GetAwaiter().GetResult();
        }
    }

    /// <summary>Whether anybody has drawn it since the <see cref="PageBudget"/> last looked.</summary>
    internal bool WasDrawn { get; set; }

    /// <summary>Begins to read the pixels on another thread, for what will be seen soon.</summary>
    public void Prepare() => _ = Read(inBackground: true);

    /// <summary>Gives the memory back; the next drawing reads the page again.</summary>
    public void Release()
    {
        // Another game may be drawing it at this moment, so nothing is disposed here: the last user's reference does that.
        lock (gate)
            image = null;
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
