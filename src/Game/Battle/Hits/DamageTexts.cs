using System.Numerics;
using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>
/// The canvas of the floating numbers. They all live equally long, so a new one takes the oldest's place.
/// </summary>
public sealed class DamageTexts : Singleton<DamageTexts>, ISingletonPrefab
{
    /// <summary>The numbers of a tall boss would else be hidden behind the menu and the quest.</summary>
    private const float HighestStart = 405;

    /// <summary>
    /// A late party deals hundreds of hits a second. From so many numbers on none covers another, or they would hide
    /// each other and the monsters.
    /// </summary>
    private const int CrowdedFrom = 4;

    /// <summary>From so many on, a number that finds its place taken is left out.</summary>
    private const int FullFrom = 12;

    /// <summary>A boss takes most hits in one place, so they spread around it.</summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0),
        new(76, -6),
        new(-76, -6),
        new(0, -24),
        new(76, -30),
        new(-76, -30),
        new(0, -48),
    ];

    [Wired(".")]
    private Canvas canvas = null!;

    [Wired]
    private DamageText[] number = null!;
    private int oldest;

    public void Show(Vector2 screen, double amount, DamageKind kind, bool isSub, StatusEffectType dot)
    {
        var at = canvas.FromScreen(screen);
        at.Y = MathF.Min(at.Y, HighestStart);
        var shown = CountShown();
        if (kind != DamageKind.Heal && shown >= CrowdedFrom)
        {
            if (FindPlace(at, kind, choices: shown < FullFrom ? Places.Length : 1) is not { } place)
                return;
            at = place;
        }
        number[oldest].Show(at, amount, kind, isSub, dot);
        oldest = (oldest + 1) % number.Length;
    }

    private int CountShown()
    {
        var shown = 0;
        foreach (var text in number)
            shown += text.Object.Active ? 1 : 0;
        return shown;
    }

    private Vector2? FindPlace(Vector2 at, DamageKind kind, int choices)
    {
        for (var i = 0; i < choices; i++)
        {
            if (MakeRoom(at + Places[i], kind))
                return at + Places[i];
        }
        return null;
    }

    /// <summary>Takes away what a number there would cover, unless that has only just appeared.</summary>
    private bool MakeRoom(Vector2 at, DamageKind kind)
    {
        foreach (var text in number)
        {
            if (text.IsCoveredFrom(at) && text.StaysBefore(kind))
                return false;
        }
        foreach (var text in number)
        {
            if (text.IsCoveredFrom(at))
                text.Object.SetActive(false);
        }
        return true;
    }
}
