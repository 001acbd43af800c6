namespace Engine;

/// <summary>How the game is shown: what players choose among the graphics options. Hosts read it each frame.</summary>
public static class Display
{
    /// <summary>Frames a second at most; 0 for no limit.</summary>
    public static int FrameRate
    {
        get => Settings.FrameRate;
        set => Settings.FrameRate = Math.Max(0, value);
    }

    /// <summary>Only every so many frames are drawn; all of them are stepped.</summary>
    public static int DrawEvery
    {
        get => Settings.DrawEvery;
        set => Settings.DrawEvery = Math.Max(1, value);
    }

    public static bool VSync
    {
        get => Settings.VSync;
        set => Settings.VSync = value;
    }

    /// <summary>Pages are used at full size at 0, halved with each further level.</summary>
    public static int TextureLevel
    {
        get => Settings.TextureLevel;
        set => Settings.TextureLevel = Math.Clamp(value, 0, 3);
    }

    /// <summary>Whether cameras may bloom.</summary>
    public static bool Bloom
    {
        get => Settings.Bloom;
        set => Settings.Bloom = value;
    }

    /// <summary>Worlds are drawn this much larger or smaller than the screen shows them, from 0.1 to 2.</summary>
    public static float RenderScale
    {
        get => Settings.RenderScale;
        set => Settings.RenderScale = Math.Clamp(value, 0.1f, 2);
    }

    /// <summary>A scaled picture keeps hard pixels instead of soft ones.</summary>
    public static bool SharpScale
    {
        get => Settings.SharpScale;
        set => Settings.SharpScale = value;
    }

    /// <summary>The colour of what the game doesn't fill.</summary>
    public static Color Bars
    {
        get => Settings.Bars;
        set => Settings.Bars = value;
    }

    /// <summary>
    /// The pixels that the game fills: all of them, but on narrow screens bars stay free above and below, so that
    /// everything keeps its place.
    /// </summary>
    public static Rect Frame
    {
        get
        {
            const float narrowest = 16 / 9f;
            var size = App.Current.Device.Size;
            var height = Math.Min(size.Y, MathF.Round(size.X / narrowest));
            return new Rect(0, MathF.Round((size.Y - height) / 2), size.X, height);
        }
    }

    private static DisplaySettings Settings => App.Current.Shared<DisplaySettings>();

    private sealed class DisplaySettings
    {
        public int FrameRate = 60,
            DrawEvery = 1,
            TextureLevel;
        public bool VSync = true,
            Bloom = true,
            SharpScale;
        public float RenderScale = 1;
        public Color Bars = Color.Black;
    }
}
