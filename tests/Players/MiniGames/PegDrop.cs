/*
 * Plays the peg game by clicking along a line at y = -3 while marbles remain, and turns the score
 * into gold.
 */
using System.Numerics;

namespace Game.Tests;

internal sealed class PegDropPlayer : MiniGamePlayer<PegDrop>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoldenPegDropPopup;
    public override string BestKey => "GOLDEN_PEG_DROP_BEST";
    public override bool PaysDaily => true;
    public override double GoldInKills => 0.0004 * (Model.Score + 1000);
    public override bool IsInFullSwing => Model.IsFever && Model.Balls.Count > 6;

    protected override void Act()
    {
        // The aim follows the count: 10 left gives x = 2.8, 1 left gives -2.6.
        if (Model.MarblesLeft > 0)
            Click(new Vector2(Model.MarblesLeft * 0.6f - 3.2f, -3));
    }
}
