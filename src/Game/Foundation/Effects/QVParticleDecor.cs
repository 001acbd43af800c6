/*
 * Scales the emission of particle systems by a quality level shared across the app. SetLowQuality
 * stores the level and raises Changed, on which each woken component runs Apply over the systems
 * it found beneath it.
 */
using Engine;

namespace Game;

/// <summary>Thins out the decorative particles beneath it on low graphics quality.</summary>
public sealed class QVParticleDecor : Component
{
    private const float LowQualityRate = 0.5f;

    /// <summary>
    /// The rates found on waking. Apply starts from these, so repeated switches do not compound: 2
    /// becomes 1 and then 2 again.
    /// </summary>
    private (Particles System, float Rate)[] originals = [];

    private static Quality Shared => App.Current.Shared<Quality>();

    public static void SetLowQuality(bool isLow)
    {
        Shared.IsLow = isLow;
        Shared.Changed.Raise();
    }

    public override void OnWake()
    {
        base.OnWake();
        var systems = new List<Particles>();
        Object.InChildren(systems);
        originals = [.. systems.Select(system => (system, system.RateScale))];
        Shared.Changed.Add(Apply, this);
        Apply();
    }

    private void Apply()
    {
        foreach (var (system, rate) in originals)
            system.RateScale = Shared.IsLow ? rate * LowQualityRate : rate;
    }

    private sealed class Quality
    {
        /// <summary>
        /// The saved option gives only the starting value; SetLowQuality replaces it.
        /// </summary>
        public bool IsLow { get; set; } = Options.Ins.Graphics == GraphicsLevel.Low;
        public Signal Changed { get; } = new();
    }
}
