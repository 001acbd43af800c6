namespace Game.Tests;

internal sealed class RoulettePlayer : MiniGamePlayer<Roulette>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.LuckyRoulettePopup;
    public override double GoldInKills => 0.3 * Model.Score;
    public override bool IsInFullSwing => Model.SpinsLeft == 3;

    // The wheel runs on for about 305 degrees, and the jackpot lies at 315.
    protected override void Act()
    {
        if (Model is { Wheel: Roulette.WheelState.Spinning, Angle: < 10 })
            Game.Tap("stopButton");
    }
}
