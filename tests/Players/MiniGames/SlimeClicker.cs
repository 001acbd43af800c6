/*
 * Plays the slime game with one click on its centre per Act, and pays 0.15 for each point of
 * score.
 */
namespace Game.Tests;

internal sealed class SlimeClickerPlayer : MiniGamePlayer<SlimeClicker>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.SlimeClickerPopup;
    public override double GoldInKills => 0.15 * Model.Score;
    public override bool IsInFullSwing => Model.Score >= 298;

    protected override void Act() => Click(SlimeClicker.Center);
}
