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

    [Wired(".")]
    private Canvas canvas = null!;

    [Wired]
    private DamageText[] number = null!;
    private int oldest;

    public void Show(Vector2 screen, double amount, DamageKind kind, bool isSub, StatusEffectType dot)
    {
        var at = canvas.FromScreen(screen);
        number[oldest].Show(at with { Y = MathF.Min(at.Y, HighestStart) }, amount, kind, isSub, dot);
        oldest = (oldest + 1) % number.Length;
    }
}
