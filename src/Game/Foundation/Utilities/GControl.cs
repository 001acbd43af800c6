using Engine;

namespace Game;

/// <summary>The speed of the game's clock.</summary>
public static class GControl
{
    /// <summary>Slow enough to stand still, yet safe to divide by.</summary>
    private const float PausedScale = 1e-9f;

    public static bool IsTimeStopped => Time.Scale <= PausedScale;

    public static void TimeScale_Set(float scale) => Time.Scale = scale;

    public static void TimeScale_Stop() => TimeScale_Set(PausedScale);

    public static void TimeScale_Play() => TimeScale_Set(1);
}
