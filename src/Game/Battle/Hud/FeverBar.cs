using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Charges in three steps, burns in three phases with ever more flames, and cools down.</summary>
public sealed class FeverBar : Component
{
    private const int Phases = 3;

    /// <summary>Which flames burn in a phase; the rest is out.</summary>
    private static readonly int[] flames = [0, 4, 7, 11];

    [Wired("feverSliderBar")]
    private Slider bar = null!;

    [Wired("feverSliderBar/track/fill")]
    private Image fill = null!;

    [Wired]
    private Label title = null!,
        seconds = null!;

    [Wired]
    private Slider[] feverStar = null!;

    [Wired]
    private Image[] flame = null!;
    private readonly float[] heat = new float[11];
    private Sprite? hot;
    private int phase;
    private float time;

    public override void OnWake()
    {
        base.OnWake();
        hot = fill.Sprite;
    }

    /// <summary>How much of the three steps is there, from 0 to 3.</summary>
    public void Charge(float steps)
    {
        Begin(0);
        bar.Value = 0;
        title.Color = title.Color with { A = 0.6f };
        seconds.Text = "";
        for (var i = 0; i < feverStar.Length; i++)
            feverStar[i].Value = Math.Clamp(steps - i, 0, 1);
    }

    public void Burn(int phase, float left, float whole)
    {
        if (phase != this.phase)
            Begin(phase);
        fill.Sprite = hot;
        fill.Gray = false;
        title.Color = title.Color with { A = 1 };
        bar.Value = left / whole;
        if (phase == Phases)
            seconds.Term = "FeverMax";
        else
            Write(left);
    }

    public void Cool(float left, float whole)
    {
        Begin(0);
        fill.Gray = true;
        bar.Value = left / whole;
        Write(left);
        foreach (var star in feverStar)
            star.Value = 0;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        time += Time.RealDelta;
        for (var i = 0; i < flame.Length; i++)
        {
            // Every other flame first, so that few of them stand evenly too.
            var burns = i * 7 % flame.Length < flames[phase];
            heat[i] += ((burns ? 1 : 0) - heat[i]) * MathF.Min(1, 5 * Time.RealDelta);
            var size = heat[i] * (0.85f + 0.3f * MathF.Abs(MathF.Sin(i * 2.3f)));
            flame[i].Object.LocalScale = new Vector2(
                size * (1 + 0.06f * MathF.Sin(time * 7 + i)),
                size * (1 + 0.16f * MathF.Sin(time * 9 + i * 1.9f))
            );
        }
    }

    private void Begin(int phase)
    {
        this.phase = phase;
        seconds.Term = null;
    }

    private void Write(float left) => seconds.Number("{0:1}s", left);
}
