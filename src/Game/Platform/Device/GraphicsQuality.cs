using Engine;

namespace Game;

/// <summary>The player's graphics level, with a resolution that follows the frame rate.</summary>
public sealed class GraphicsQuality : Singleton<GraphicsQuality>
{
    private const float MeasureSeconds = 3;
    private const float MinRenderScale = 0.65f;
    private const float RenderScaleStep = 0.05f;
    private const float SlowShare = 0.85f;
    private const float FastShare = 0.97f;
    private const int MeasurementsPerStep = 2;

    private float baseRenderScale = 1;
    private float measuredSeconds;
    private int measuredFrames;

    /// <summary>Fast measurements in a row; negative for slow ones.</summary>
    private int streak;

    protected override bool SurvivesScenes => true;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, SetBaseSpec, this);
    }

    /// <summary>Applies the level that the player has chosen.</summary>
    public void SetBaseSpec()
    {
        var s = QVGameSetting.Ins;
        var level = Options.Ins.Graphics;
        // csharpier-ignore
        var (frameRate, renderScale, noiseOff, fewerParticles) = level switch
        {
            GraphicsLevel.Low => (s.i_spec_frame_rate_low, s.f_spec_dip_scaling_low,
                s.i_particle_low_noise_off, s.i_particle_reduce_on_low),
            GraphicsLevel.Normal => (s.i_spec_frame_rate_normal, s.f_spec_dip_scaling_normal,
                s.i_particle_mid_noise_off, s.i_particle_reduce_on_mid),
            _ => (s.i_spec_frame_rate_high, s.f_spec_dip_scaling_high,
                s.i_particle_high_noise_off, s.i_particle_reduce_on_high),
        };
        Display.FrameRate = frameRate;
        Display.VSync = level == GraphicsLevel.High; // the lower rates do not divide a monitor's
        Display.RenderScale = baseRenderScale = renderScale;
        Display.ParticleNoise = noiseOff != 1;
        QVParticleDecor.SetLowQuality(fewerParticles == 1);
        streak = 0;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        measuredFrames++;
        measuredSeconds += Time.RealDelta;
        if (measuredSeconds < MeasureSeconds)
            return;
        UpdateDynamicResolution(measuredFrames / measuredSeconds);
        measuredFrames = 0;
        measuredSeconds = 0;
    }

    private void UpdateDynamicResolution(float framesPerSecond)
    {
        float target = Display.FrameRate;
        if (Display.VSync && Display.RefreshRate > 0) // a slow monitor is no reason for a coarser picture
            target = Math.Min(target, Display.RefreshRate);
        if (!App.Current.HasFocus || Display.DrawsOnDemand)
            streak = 0;
        else if (framesPerSecond < target * SlowShare)
            streak = Math.Min(streak, 0) - 1;
        else
            streak = framesPerSecond >= target * FastShare ? Math.Max(streak, 0) + 1 : 0;
        if (Math.Abs(streak) < MeasurementsPerStep)
            return;
        // Rounded, because only a scale of exactly 1 saves the drawing of a second picture.
        var next = MathF.Round(Display.RenderScale + Math.Sign(streak) * RenderScaleStep, 2);
        Display.RenderScale = Math.Min(Math.Max(next, MinRenderScale), baseRenderScale);
        streak = 0;
    }
}
