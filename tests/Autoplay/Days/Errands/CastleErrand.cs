using System.Text.Json;
using Game;

namespace Autoplay;

/// <summary>
/// Expands the castle. Its pieces get their first hundred levels on the way; the rest, and the walls, wait until it is
/// whole, since the expansions need the same materials.
/// </summary>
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
        {
            RaiseCheapPieces();
            return;
        }
        foreach (var tab in (string[])["structureTab", "reinforcementTab"])
        {
            if (Open("popupButtonController/castle", tab))
                Repeat(MostRounds, () => Sight.Buttons("step/act").Count(Hold) > 0);
        }
    }

    private void RaiseCheapPieces()
    {
        var cheap = CastlePiece
            .All.Where(piece => piece.CanAdvance && piece.Level < CastleTrack.MaxLevelPerRank)
            .ToList();
        if (cheap.Count > 0 && Open("popupButtonController/castle", "structureTab"))
            cheap.ForEach(piece => Hold($"{JsonNamingPolicy.CamelCase.ConvertName(piece.Info.PieceName)}/step/act"));
    }
}
