using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// The canvas of the floating numbers. They are used in turn, so a new one takes the oldest's place.
/// </summary>
public sealed class DamageTexts : Singleton<DamageTexts>, ISingletonPrefab
{
    /// <summary>The numbers of a tall boss would else be hidden behind the menu and the quest.</summary>
    private const float HighestStart = 405;

    /// <summary>A further number would only blur those that lie there.</summary>
    private const int MostInOnePlace = 2;

    private static readonly Vector2 SubHitOffset = new(20, -15);

    /// <summary>
    /// A late party strikes one spot dozens of times a second: its numbers spread around it, the nearest place first.
    /// </summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0),
        new(0, 22),
        new(72, -6),
        new(-72, -6),
        new(72, 16),
        new(-72, 16),
        new(0, -22),
        new(72, -28),
        new(-72, -28),
    ];

    [Wired(".")]
    private Canvas canvas = null!;

    [Wired]
    private DamageText[] number = null!;
    private int oldest;

    public void Show(BaseEntity target, Vector2 screen, double amount, DamageKind kind, HitDetails details)
    {
        foreach (var text in number)
        {
            if (text.IsShown && text.TryAdd(target, amount, kind, details))
                return;
        }
        var struck = canvas.FromScreen(screen);
        struck.Y = MathF.Min(struck.Y, HighestStart);
        if (details.IsSub)
            struck += SubHitOffset;
        // A heal shows also in a full place: it comes seldom, among the many hits on the castle.
        if ((FindPlace(struck) ?? (kind == DamageKind.Heal ? struck : null)) is not { } at)
            return;
        foreach (var text in number)
        {
            if (text.IsShown && DamageText.Overlap(text.Place, at))
                text.FadeSoon();
        }
        number[oldest].Show(target, at, amount, kind, details);
        oldest = (oldest + 1) % number.Length;
    }

    /// <summary>
    /// The first place near the hit where no number is covered, or else where the fewest are. Null when all are full.
    /// </summary>
    private Vector2? FindPlace(Vector2 at)
    {
        Span<Vector2> shown = stackalloc Vector2[number.Length];
        var count = 0;
        foreach (var text in number)
        {
            if (text.IsShown)
                shown[count++] = text.Place;
        }

        var (best, fewest) = (at, int.MaxValue);
        foreach (var place in Places)
        {
            var covered = 0;
            foreach (var other in shown[..count])
                covered += DamageText.Overlap(other, at + place) ? 1 : 0;
            if (covered < fewest)
                (best, fewest) = (at + place, covered);
            if (fewest == 0)
                break;
        }
        return fewest < MostInOnePlace ? best : null;
    }
}
