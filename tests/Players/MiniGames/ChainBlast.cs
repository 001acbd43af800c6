/*
 * Plays by dropping the bomb on the goblin with the most others around it.
 */
using System.Numerics;

namespace Game.Tests;

internal sealed class ChainBlastPlayer : MiniGamePlayer<ChainBlast>
{
    public override Define.GameScenePopupIndex Popup => Define.GameScenePopupIndex.GoblinBlastPopup;
    public override string BestKey => "GOBLIN_BLAST_BEST";
    public override bool PaysDaily => true;
    /// <summary>
    /// A score of 1500 gives 0.0004 * 2500 = 1 kill.
    /// </summary>
    public override double GoldInKills => 0.0004 * (Model.Score + 1000);
    public override bool IsInFullSwing => Model.Chain >= 5;

    protected override void Act()
    {
        if (Model.HasBomb)
            Click(Model.Goblins.MaxBy(Neighbours)!.Position);
    }

    /// <summary>
    /// Counts the goblin itself too, which adds one for each and leaves the ranking unchanged.
    /// </summary>
    private int Neighbours(ChainBlast.Goblin goblin) =>
        Model.Goblins.Count(other => Vector2.Distance(other.Position, goblin.Position) < 2);
}
