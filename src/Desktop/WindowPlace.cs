using SDL;

namespace Desktop;

/// <summary>The values are stored.</summary>
internal enum WindowState
{
    Normal = 0,
    Maximised = 1,
    FullScreen = 2,
}

/// <summary>Where the player has left the window, with its size while it is neither maximised nor full screen.</summary>
internal sealed record WindowPlace(int X, int Y, int Width, int Height, WindowState State)
{
    /// <summary>Returns null if the file is missing or damaged.</summary>
    public static WindowPlace? Read(string path)
    {
        try
        {
            var numbers = Array.ConvertAll(File.ReadAllText(path).Split(' '), int.Parse);
            return numbers is [var x, var y, var width, var height, var state]
                ? new WindowPlace(x, y, width, height, (WindowState)state)
                : null;
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public void Save(string path) => File.WriteAllText(path, $"{X} {Y} {Width} {Height} {(int)State}");

    /// <summary>Whether the display is large enough, and shows enough of the title bar to drag the window.</summary>
    public bool FitsOn(SDL_Rect display) =>
        (Width >= 640 && Width <= display.w)
        && (Height >= 360 && Height <= display.h)
        && (X + Width >= display.x + 100 && X + 100 <= display.x + display.w)
        && (Y >= display.y && Y < display.y + display.h);
}
