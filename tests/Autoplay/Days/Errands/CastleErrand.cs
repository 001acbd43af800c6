using Game;

namespace Autoplay;

/// <summary>
/// Expands the castle, and raises its pieces with the parts that the next expansions don't need. Once it is whole, all
/// parts go into pieces and walls.
/// </summary>
internal sealed class CastleErrand(Hand hand) : Errand(hand)
{
    private const int MostRounds = 4;
    private const int ExpansionsSavedFor = 3;

    private static bool HasPartsToSpare =>
        Items.Amount(MoneyVisualType.Part) > ExpansionsSavedFor * CastleLevels.PartsCost.Amount;

    protected override void Do()
    {
        Repeat(
            MostRounds,
            () => CastleLevels.CanExpand && Open("popupButtonController/castle", "fortressTab", "expandButton")
        );
        if (!CastleLevels.IsMax)
        {
            while (HasPartsToSpare && RaiseLowestPiece()) { }
            return;
        }
        foreach (var tab in (string[])["structureTab", "reinforcementTab"])
        {
            if (Open("popupButtonController/castle", tab))
                Repeat(MostRounds, () => Sight.Buttons("step/act").Count(Hold) > 0);
        }
    }

    private bool RaiseLowestPiece() =>
        CastlePiece.All.Where(piece => piece.CanAdvance).MinBy(piece => piece.Level) is { } piece
        && Open("popupButtonController/castle", "structureTab")
        && Hold($"{NodeOf(piece.Info.PieceName)}/step/act");
}
