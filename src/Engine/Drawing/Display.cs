namespace Engine;

/// <summary>The graphics options. The host reads them every frame.</summary>
public static class Display
{
    /// <summary>The frame rate limit; 0 for none.</summary>
    public static int FrameRate
    {
        get => Settings.FrameRate;
        set => Settings.FrameRate = Math.Max(0, value);
    }

    /// <summary>Draws only every n-th frame. All frames are still stepped.</summary>
    public static int DrawEvery
    {
        get => Settings.DrawEvery;
        set => Settings.DrawEvery = Math.Max(1, value);
    }

    /// <summary>For a still picture: frames are stepped, but drawn only after <see cref="RequestDraw"/>.</summary>
    public static bool DrawsOnDemand
    {
        get => Settings.DrawsOnDemand;
        set => Settings.DrawsOnDemand = value;
    }

    /// <summary>Frames are drawn, but the window goes on showing the last one before this was set.</summary>
    public static bool KeepsPicture
    {
        get => Settings.KeepsPicture;
        set => Settings.KeepsPicture = value;
    }

    /// <summary>Whether particles with noise sway.</summary>
    public static bool ParticleNoise
    {
        get => Settings.ParticleNoise;
        set => Settings.ParticleNoise = value;
    }

    public static bool VSync
    {
        get => Settings.VSync;
        set => Settings.VSync = value;
    }

    /// <summary>The pictures per second of the monitor, as the host knows it; 0 when unknown.</summary>
    public static float RefreshRate
    {
        get => Settings.RefreshRate;
        set => Settings.RefreshRate = value;
    }

    /// <summary>How many times atlas pages are halved; 0 is full size.</summary>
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

    /// <summary>The resolution of worlds relative to the screen, from 0.1 to 2.</summary>
    public static float RenderScale
    {
        get => Settings.RenderScale;
        set => Settings.RenderScale = Math.Clamp(value, 0.1f, 2);
    }

    /// <summary>Whether a scaled world uses nearest-neighbour instead of linear filtering.</summary>
    public static bool SharpScale
    {
        get => Settings.SharpScale;
        set => Settings.SharpScale = value;
    }

    /// <summary>The colour of the letterbox bars.</summary>
    public static Color Bars
    {
        get => Settings.Bars;
        set => Settings.Bars = value;
    }

    /// <summary>
    /// The screen rectangle that the game fills. Layouts are made for 16:9 to 21:9: narrower screens get bars above and
    /// below, wider ones at the sides.
    /// </summary>
    public static Rect Frame
    {
        get
        {
            const float narrowest = 16 / 9f;
            const float widest = 2.4f; // screens sold as 21:9 have up to this
            var size = App.Current.Device.Size;
            var width = Math.Min(size.X, MathF.Round(size.Y * widest));
            var height = Math.Min(size.Y, MathF.Round(size.X / narrowest));
            return new Rect(MathF.Round((size.X - width) / 2), MathF.Round((size.Y - height) / 2), width, height);
        }
    }

    private static DisplaySettings Settings => App.Current.Shared<DisplaySettings>();

    public static void RequestDraw() => Settings.IsDrawRequested = true;

    /// <summary>Whether the host has to draw this frame. Asking uses up a request.</summary>
    public static bool TakeDraw()
    {
        var isDue = DrawsOnDemand ? Settings.IsDrawRequested : Time.Frame % DrawEvery == 0;
        Settings.IsDrawRequested = false;
        return isDue;
    }

    private sealed class DisplaySettings
    {
        public bool DrawsOnDemand;
        public bool IsDrawRequested;
        public bool KeepsPicture;
        public bool ParticleNoise = true;
        public int FrameRate = 60;
        public int DrawEvery = 1;
        public int TextureLevel;
        public bool VSync = true;
        public bool Bloom = true;
        public bool SharpScale;
        public float RenderScale = 1;
        public float RefreshRate;
        public Color Bars = Color.Black;
    }
}
