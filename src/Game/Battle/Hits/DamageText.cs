using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// The look of the floating numbers of one kind; the table has the order of <see cref="DamageKind"/>.
/// </summary>
public sealed class DamageTextStyle
{
    public DamageKind Kind { get; init; }
    public float FontSize { get; init; }
    public Color Color { get; init; }
    public Color Outline { get; init; }
}

/// <summary>
/// A number that pops out of a struck unit, drifts up and to the right, and fades. It gathers the hits that follow soon.
/// </summary>
public sealed class DamageText : Component
{
    private const float StartScale = 1.4f;
    private const float ShrinkSeconds = 0.1f;
    private const float FadeSeconds = 0.3f;
    private const float LifeSeconds = 0.7f;
    private const float CoveredLifeSeconds = 0.35f;
    private const float CoveredFadeSeconds = 0.15f;
    private const float PixelsPerSecond = 70;
    private const float GatherSeconds = 0.5f;
    private const float SubHitScale = 0.72f;
    private static readonly Vector2 Spacing = new(70, 21);

    [Wired(".")]
    private Label label = null!;
    private Vector2 start;
    private Vector2 velocity;
    private float age;
    private float life;
    private BaseEntity? target;
    private double amount;
    private DamageKind kind;
    private HitDetails details;

    public bool IsShown => age < life;

    /// <summary>Kept, since every hit asks all numbers for it, and a box computes its own anew.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Whether of two numbers at these places one lies over the other.</summary>
    public static bool Overlap(Vector2 one, Vector2 other) =>
        MathF.Abs(one.X - other.X) < Spacing.X && MathF.Abs(one.Y - other.Y) < Spacing.Y;

    /// <summary>Makes way for a number that lies over this one, but not before it could be seen.</summary>
    public void FadeSoon() => life = MathF.Min(life, MathF.Max(CoveredLifeSeconds, age + CoveredFadeSeconds));

    /// <summary>Adds a hit of the same source on the same unit. It keeps the look of its best critical.</summary>
    /// <returns>False when the hit needs a number of its own.</returns>
    public bool TryAdd(BaseEntity struck, double more, DamageKind added, HitDetails addedDetails)
    {
        if (
            age >= GatherSeconds
            || struck != target
            || added.WithoutCritical() != kind.WithoutCritical()
            || addedDetails != details
        )
            return false;
        amount += more;
        if (added > kind)
            kind = added;
        Write();
        return true;
    }

    public void Show(BaseEntity struck, Vector2 at, double damage, DamageKind hitKind, HitDetails hitDetails)
    {
        (target, amount, kind, details) = (struck, damage, hitKind, hitDetails);
        Write();

        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Chance.Int(30, 60)));
        velocity = new Vector2(sin, cos) * PixelsPerSecond;
        start = at;
        age = 0;
        life = LifeSeconds;
        Animate();
        Object.SetActive(true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        if (age < life)
            Animate();
        else
            Object.SetActive(false);
    }

    private void Write()
    {
        var style = Assets.Table<DamageTextStyle>()[(int)kind];
        label.FontSize = style.FontSize * (details.IsSub ? SubHitScale : 1);
        label.Color = style.Color with { A = label.Color.A };
        label.OutlineColor = style.Outline;
        var shown = amount is > 0 and < 1 ? 1 : Math.Truncate(amount);
        label.Short(shown, decimals: 1, before: kind == DamageKind.Heal ? "+" : StatusLook.IconTag(details.Dot));
    }

    private void Animate()
    {
        Place = start + velocity * MathF.Max(0, age - ShrinkSeconds);
        Object.Position = Place;
        Object.LocalScale = new Vector2(float.Lerp(StartScale, 1, MathF.Min(1, age / ShrinkSeconds)));
        label.Color = label.Color with { A = MathF.Min(1, (life - age) / FadeSeconds) };
    }
}
