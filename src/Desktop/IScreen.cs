using SkiaSharp;

namespace Desktop;

/// <summary>Presents the game's frames in the window.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>Whether presenting waits for the monitor's refresh.</summary>
    bool VSync { set; }

    /// <summary>Whether it is time for another frame. A request to draw waits until it is.</summary>
    bool IsReady { get; }

    /// <summary>Called when the window's size in pixels has changed.</summary>
    void Resize(int width, int height);

    /// <summary>Draws a frame. If it is not presented, the window keeps the one before.</summary>
    void Show(Action<SKCanvas> draw, bool presents);

    /// <summary>A copy of the current frame.</summary>
    SKImage Picture();
}
