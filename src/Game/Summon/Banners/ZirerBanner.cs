/*
 * Gives a companion for a rank: a species is drawn evenly from a pool, joined with the rank into
 * one number, handed to the player and returned as the prize.
 */
namespace Game;

/// <summary>The standard companions, all equally likely.</summary>
public class ZirerBanner : SummonBanner
{
    public override SummonBlock Block => SummonBlock.Companions;
    public override int DiamondsPerDraw => 150;
    public override string? LockedBecause => Unlocks.WhyLocked(Feature.CompanionSummon);

    /// <summary>
    /// Each species takes RanksPerGroup numbers in a row, starting with rank B: B adds 0, the next
    /// rank 1.
    /// </summary>
    public static int NumberOf(int species, Rank rank) => species * ZirerDatabase.RanksPerGroup + (rank - Rank.B);

    protected sealed override Prize Give(Rank rank)
    {
        var number = NumberOf(DrawSpecies(rank), rank);
        Zirers.GiveZirer(number, 1);
        return new(MoneyVisualType.Zirer, number);
    }

    protected virtual int DrawSpecies(Rank rank) => DrawStandard();

    /// <param name="added">A species that joins the standard ones.</param>
    protected int DrawStandard(int added = -1)
    {
        var pool = ZirerDatabase.Instance.GetAllStandardZirersOriNum(added);
        return pool[Seed.Int(0, pool.Length)];
    }
}
