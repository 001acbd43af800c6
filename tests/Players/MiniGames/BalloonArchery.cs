/*
 * Plays by clicking balloons that have risen, and expects one kill's gold per point.
 */
namespace Game.Tests;

internal sealed class BalloonArcheryPlayer : MiniGamePlayer<BalloonArchery>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.BalloonArcheryPopup;
    public override double GoldInKills => Model.Score;
    public override bool IsInFullSwing => Model.Score >= 21;

    // It lets them rise, so that a picture has several.
    protected override void Act()
    {
        // Skips popped balloons and those without positive points; null means none is above 2 yet.
        var high = Model.Balloons.FirstOrDefault(each => each is { IsPopped: false, Points: > 0, Position.Y: > 2 });
        if (high != null)
            Click(high.Position);
    }
}
