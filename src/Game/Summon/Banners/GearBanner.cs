/*
 * Draws a bow or a castle part of the rank that SummonBanner.Draw has chosen, gives one copy to
 * the player and returns the prize.
 */
namespace Game;

/// <summary>Bows, or one kind of castle part.</summary>
/// <param name="part">Null for bows.</param>
public sealed class GearBanner(Parts_type? part) : SummonBanner
{
    private const int BowKinds = 3;

    public override SummonBlock Block => SummonBlock.Gear;

    public override string? LockedBecause =>
        Unlocks.WhyLocked(
            part switch
            {
                null => Feature.GearSummon,
                Parts_type.Core => Feature.CoreSummon,
                _ => Feature.WallParts,
            }
        );

    protected override Prize Give(Rank rank)
    {
        // Taken from Seed before the kind of bow; swapping these two steps would change what a
        // given seed yields.
        var number = RandomRewards.DrawGear(rank, Seed);
        if (part is { } kind)
        {
            Gives.GivePartCopies(kind, number, 1);
            return new(MoneyVisualType.Core + (int)kind, number);
        }
        var bowKind = Seed.Int(0, BowKinds);
        Gives.GiveWeapon((Weapon_type)bowKind, number, 1);
        return new(MoneyVisualType.Short_bow + bowKind, number);
    }
}
