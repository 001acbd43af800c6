using Game;

namespace Autoplay;

/// <summary>Expands the castle, and once it is whole raises its pieces and walls.</summary>
internal sealed class CastleErrand(Hand hand) : Errand(hand)
{
    private const int MostRounds = 4;

    protected override void Do()
    {
        Repeat(
            MostRounds,
            () => CastleLevels.CanExpand && Open("popupButtonController/castle", "fortressTab", "expandButton")
        );
        if (!CastleLevels.IsMax)
            return; // the expansions need the same materials
        foreach (var tab in (string[])["structureTab", "reinforcementTab"])
        {
            if (Open("popupButtonController/castle", tab))
                Repeat(MostRounds, () => Sight.Buttons("step/act").Count(Hold) > 0);
        }
    }
}
