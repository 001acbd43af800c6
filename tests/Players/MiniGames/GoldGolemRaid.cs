/*
 * Plays by hitting only while the cursor is in the perfect zone.
 */
namespace Game.Tests;

internal sealed class GoldGolemRaidPlayer : MiniGamePlayer<GoldGolemRaid>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoldGolemRaidPopup;
    public override double GoldInKills => 0.001 * Model.Score;
    public override bool IsInFullSwing => Model.Score >= 800;

    protected override void Act()
    {
        // The zone is centered on 0, hence the absolute value.
        if (Math.Abs(Model.Cursor) <= GoldGolemRaid.PerfectHalfWidth)
            Game.Tap("hitButton");
    }
}
