/*
 * Credits time away to the extractor once the archer's gender is known.
 */
namespace Game;

internal sealed class TerritoryListener : ServerListener
{
    public override void WasAway(long seconds)
    {
        if (ArcherLook.Gender != Gender.Unknown)
            Extractor.AddTimeAway(seconds);
    }
}
