using SDL;

namespace Desktop;

/// <summary>Where the player has left the window, with its size while it is not maximised.</summary>
internal sealed record WindowPlace(int X, int Y, int Width, int Height, bool Maximised)
{
    /// <summary>Returns null if the file is missing or damaged.</summary>
    public static WindowPlace? Read(string path)
    {
        try
        {
            var numbers = Array.ConvertAll(File.ReadAllText(path).Split(' '), int.Parse);
            return numbers is [var x, var y, var width, var height, var maximised]
                ? new WindowPlace(x, y, width, height, maximised == 1)
                : null;
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public void Save(string path) => File.WriteAllText(path, $"{X} {Y} {Width} {Height} {(Maximised ? 1 : 0)}");

    /// <summary>Whether the display is large enough, and shows enough of the title bar to drag the window.</summary>
    public bool FitsOn(SDL_Rect display) =>
        (Width >= 640 && Width <= display.w)
        && (Height >= 360 && Height <= display.h)
        && (X + Width >= display.x + 100 && X + 100 <= display.x + display.w)
        && (Y >= display.y && Y < display.y + display.h);
}
