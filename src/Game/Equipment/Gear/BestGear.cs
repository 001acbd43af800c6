namespace Game;

/// <summary>
/// What "Equip best" puts on, and the badges call to: of the items that the player owns, the one that is worth most at
/// the level that the enchant stones at hand would pay for. One that begins weaker than the worn one must be of a higher
/// grade: the items of a grade differ by little, and it would take all stones to get where the worn one is already.
/// </summary>
internal static class BestGear
{
    /// <param name="kinds">Of items that are worth the same, the first one wins.</param>
    public static Gear? Of(Gear? worn, params ReadOnlySpan<GearSeries> kinds)
    {
        var best = worn is { IsOwned: true } ? worn : null;
        var (grade, now, most) = best == null ? (-1, 0, 0) : (best.Rarity, WorthNow(best), Worth(best));
        foreach (var kind in kinds)
        {
            for (var number = 0; number < kind.All.Count; number++) // at every drop of stones: no garbage
            {
                var gear = kind.All[number];
                if (!gear.IsOwned || WorthAt(gear, GearEnhancement.MaxLevel(gear)) <= most)
                    continue; // its level does not matter
                var worth = Worth(gear);
                if (worth > most && (gear.Rarity > grade || WorthNow(gear) >= now))
                    (best, most) = (gear, worth);
            }
        }
        return best;
    }

    private static float Worth(Gear gear) => WorthAt(gear, GearEnhancement.PayableLevel(gear));

    private static float WorthNow(Gear gear) => WorthAt(gear, gear.EffectiveLevel);

    /// <summary>
    /// The factor on attack, durability or defense, in percent. Which kind of bow is better depends on the fight.
    /// </summary>
    private static float WorthAt(Gear gear, int level) => 100 + gear.Equipped.At(level);
}
