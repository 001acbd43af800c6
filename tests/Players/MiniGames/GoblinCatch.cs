using static Game.GoblinCatch;

namespace Game.Tests;

internal sealed class GoblinCatchPlayer : MiniGamePlayer<GoblinCatch>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinCatchPopup;
    public override double GoldInKills => Model.Score;
    public override bool IsInFullSwing => Model.Score >= 15;

    // It waits for two targets, so that a picture has one left.
    protected override void Act()
    {
        var filled = Model.Holes.Where(hole => hole.Target != Target.None).ToList();
        if (filled.Count > 1 && filled.Find(hole => hole.Target != Target.Bomb) is { } goblin)
            Click(goblin.Center);
    }
}
