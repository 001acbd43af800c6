using SkiaSharp;

namespace Desktop;

/// <summary>Shows what the game draws.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>Pictures change only between two passes of the monitor.</summary>
    bool VSync { set; }

    /// <summary>The size in pixels has changed.</summary>
    void Resize(int width, int height);
    void Show(Action<SKCanvas> draw);

    /// <summary>What it shows.</summary>
    SKImage Picture();
}
