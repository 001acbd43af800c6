/*
 * Draws the fever in one of three states: charging, running or cooling. Each public Show method
 * writes the seconds and hands phase, gauge and time share to the private Show, which sets bar,
 * title and stars at once. That also stores the phase, and OnUpdate lets the flames grow or shrink
 * toward the number it calls for.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The fever's time left, a thin gauge toward each phase, and more flames with every phase.</summary>
public sealed class FeverBar : Component
{
    private const float IdleTitleAlpha = 0.6f;
    private const float FlameGrowthPerSecond = 5;

    /// <summary>Steps through the flames so that a few of them spread over the whole bar.</summary>
    private const int FlameStride = 7;

    /// <summary>
    /// Indexed by phase, so phases run from 0 to 3. The last entry also sizes flameSizes, which has
    /// room for 11 flames.
    /// </summary>
    private static readonly int[] FlamesOfPhase = [0, 4, 7, 11];

    [Wired("feverSliderBar")]
    private Slider bar = null!;

    [Wired("feverSliderBar/track/fill")]
    private Image fill = null!;

    [Wired]
    private Label title = null!,
        seconds = null!,
        feverMax = null!;

    [Wired]
    private Slider[] feverStar = null!;

    [Wired]
    private Image[] flame = null!;
    private readonly float[] flameSizes = new float[FlamesOfPhase[^1]];
    private int phase;

    /// <param name="gauge">From 0 to 1.</param>
    public void ShowCharging(float gauge)
    {
        Show(phase: 0, gauge, timeShare: 0);
        seconds.Text = "";
    }

    public void ShowRunning(int phase, float gauge, float secondsLeft, float phaseSeconds)
    {
        Show(phase, gauge, secondsLeft / phaseSeconds);
        seconds.Number(Texts.Get("SecondsShort"), Math.Round(secondsLeft, 1));
    }

    public void ShowCooling(float secondsLeft)
    {
        // Gives a full but grey bar, since phase 0 greys the fill.
        Show(phase: 0, gauge: 0, timeShare: 1);
        seconds.Number(Texts.Get("SecondsShort"), MathF.Ceiling(secondsLeft));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Wrapping at a full turn keeps the number small, and the sines below do not jump, because
        // 7 and 9 are whole factors.
        var time = (float)(Time.RealNow % Math.Tau);
        for (var i = 0; i < flame.Length; i++)
        {
            // With 11 flames, phase 1 lights those at 0, 2, 5 and 8.
            var wanted = i * FlameStride % flame.Length < FlamesOfPhase[phase] ? 1 : 0;
            flameSizes[i] = float.Lerp(flameSizes[i], wanted, MathF.Min(1, FlameGrowthPerSecond * Time.RealDelta));
            var size = flameSizes[i] * (0.85f + 0.3f * MathF.Abs(MathF.Sin(i * 2.3f)));
            var flicker = new Vector2(1 + 0.06f * MathF.Sin(time * 7 + i), 1 + 0.16f * MathF.Sin(time * 9 + i * 1.9f));
            flame[i].Object.LocalScale = size * flicker;
        }
    }

    private void Show(int phase, float gauge, float timeShare)
    {
        this.phase = phase;
        bar.Value = timeShare;
        fill.Gray = phase == 0;
        title.Color = title.Color with { A = timeShare > 0 ? 1 : IdleTitleAlpha };
        feverMax.Object.SetActive(phase == feverStar.Length);
        // In phase 1 with a gauge of 0.5, the first star is full, the second half full and the
        // next empty.
        for (var i = 0; i < feverStar.Length; i++)
            feverStar[i].Value = Math.Clamp(phase + gauge - i, 0, 1);
    }
}
