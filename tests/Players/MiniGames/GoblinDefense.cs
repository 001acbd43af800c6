namespace Game.Tests;

internal sealed class GoblinDefensePlayer : MiniGamePlayer<GoblinDefense>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinDefensePopup;
    public override double GoldInKills => Model.Score;
    public override bool IsInFullSwing => Model.Score >= 12;

    // It lets the first goblin cross, and the others come near.
    protected override void Act()
    {
        if (Model.Lives < 3 && Model.Walkers.FirstOrDefault(each => !each.IsDead && each.Position.X < -1) is { } near)
            Click(near.Center);
    }
}
