using System.Numerics;

namespace Game.Tests;

internal sealed class GoblinBlastPlayer : MiniGamePlayer<GoblinBlast>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinBlastPopup;
    public override string BestKey => "GOBLIN_BLAST_BEST";
    public override bool PaysDaily => true;
    public override double GoldInKills => 0.0004 * (Model.Score + 1000);
    public override bool IsInFullSwing => Model.Chain >= 5;

    /// <summary>Waits for a crowd that the bomb surely reaches, so that luck never ends the game too early.</summary>
    protected override void Act()
    {
        if (Model.HasBomb && Model.Goblins.MaxBy(Crowd) is { } middle && Crowd(middle) >= 5)
            Click(middle.Position);
    }

    private int Crowd(GoblinBlast.Goblin goblin) =>
        Model.Goblins.Count(other => Vector2.Distance(other.Position, goblin.Position) < 1);
}
