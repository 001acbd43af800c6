using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>A number that jumps off whoever was hit, and fades.</summary>
public sealed class DamageText : Component
{
    private const float Seconds = 0.8f, Pops = 0.12f, Fades = 0.3f;
    private static readonly Color Critical = Color.Parse("#ffd35a"), CriticalEdge = Color.Parse("#7a1f33"), Usual = Color.White, UsualEdge = Color.Parse("#2b2150");

    [Wired] private Label number = null!;
    private readonly char[] text = new char[UnitText.Longest];
    private Stage stage = null!;
    private Vector2 from;
    private float age, drift, size;

    public void Show(Stage on, Vector2 at, double amount, bool critical)
    {
        (stage, from, age) = (on, at, 0);
        drift = Chance.Float(-0.25f, 0.35f);
        size = critical ? 1.25f : 0.9f;
        number.Set(text.AsSpan(0, UnitText.Write(text, UnitText.Split(amount, out var groups), 1, groups)));
        number.Color = critical ? Critical : Usual;
        number.OutlineColor = critical ? CriticalEdge : UsualEdge;
        Place();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        Place();
        if (age >= Seconds) stage.Return(this);
    }

    private void Place()
    {
        var rise = 1 - MathF.Pow(1 - age / Seconds, 3);
        Object.LocalPosition = from + new Vector2(drift * rise, 0.75f * rise);
        Object.LocalScale = new Vector2(size * (age < Pops ? 0.5f + 0.8f * age / Pops : 1 + 0.3f * MathF.Max(0, 1 - (age - Pops) / Pops)));
        number.Color = number.Color with { A = Math.Clamp((Seconds - age) / Fades, 0, 1) };
    }
}
