using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>A number that jumps off whoever was hit, and fades.</summary>
public sealed class DamageText : Component
{
    private const float Seconds = 0.8f,
        Grows = 0.2f,
        Pops = 0.12f,
        Fades = 0.3f;
    private static readonly Color Critical = Color.Parse("#ffd35a"),
        CriticalEdge = Color.Parse("#7a1f33"),
        Usual = Color.White,
        UsualEdge = Color.Parse("#2b2150");

    [Wired]
    private Label number = null!;
    private readonly char[] text = new char[UnitText.Longest];
    private Stage stage = null!;
    private Monster? of;
    private Vector2 from;
    private double sum;
    private float age,
        since,
        drift,
        size;

    public override void OnWake()
    {
        base.OnWake();
        Enabled = false;
    }

    public void Show(Stage on, Monster of, double amount, bool critical)
    {
        (stage, this.of, from, age, since, sum, size) = (
            on,
            of,
            of.Heart + new Vector2(Dice.Float(-0.2f, 0.25f), 0.4f),
            0,
            0,
            0,
            0
        );
        Enabled = true;
        drift = Dice.Float(-0.25f, 0.35f);
        Add(amount, critical);
    }

    /// <summary>Takes another hit of the same monster in, if it comes right after the last one.</summary>
    public bool Grow(Monster of, double amount, bool critical)
    {
        if (this.of != of || since > Grows)
            return false;
        age = MathF.Min(age, Pops);
        Add(amount, critical);
        return true;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        since += Time.Delta;
        Place();
        if (age < Seconds)
            return;
        of = null;
        stage.Return(this);
    }

    private void Add(double amount, bool critical)
    {
        sum += amount;
        since = 0;
        number.Set(text.AsSpan(0, UnitText.Write(text, UnitText.Split(sum, out var groups), 1, groups)));
        if (size > 1 && !critical)
            return;
        size = critical ? 1.25f : 0.9f;
        number.Color = critical ? Critical : Usual;
        number.OutlineColor = critical ? CriticalEdge : UsualEdge;
        Place();
    }

    private void Place()
    {
        var rise = 1 - MathF.Pow(1 - age / Seconds, 3);
        Object.LocalPosition = from + new Vector2(drift * rise, 0.75f * rise);
        Object.LocalScale = new Vector2(
            size * (age < Pops ? 0.5f + 0.8f * age / Pops : 1 + 0.3f * MathF.Max(0, 1 - (age - Pops) / Pops))
        );
        number.Color = number.Color with { A = Math.Clamp((Seconds - age) / Fades, 0, 1) };
    }
}
