/*
 * Plays by clicking the cell whose connected group is largest.
 */
namespace Game.Tests;

internal sealed class MegaChainPlayer : MiniGamePlayer<MegaChain>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.MegaChainBoomPopup;
    public override double GoldInKills => 0.0006 * Model.Score;
    public override bool IsInFullSwing => Model is { Gauge: > 0.5f, LatestBatch.HasSpecial: true };

    protected override void Act()
    {
        // Waits while a move resolves, then measures the group of each cell on the settled board.
        if (!Model.IsResolving)
            Click(MegaChain.PlaceOf(GemBoard.AllCells.MaxBy(cell => Model.Board.ExpandGroup(cell).Count)));
    }
}
