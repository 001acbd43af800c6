using System.Numerics;

namespace Game.Tests;

internal sealed class BirdFlightPlayer : MiniGamePlayer<BirdFlight>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.BirdFlightPopup;
    public override string BestKey => "BIRD_FLIGHT_BEST";
    public override double GoldInKills => 0;
    public override bool IsInFullSwing => Model.Score >= 3;

    // Keeps just below the middle of the next gap, and gives up after five.
    protected override void Act()
    {
        var gapY = Model.Gates.FirstOrDefault(gate => gate.X > BirdFlight.BirdX - 0.9f)?.GapY ?? 0;
        if (Model.Score < 5 && Model.Height < gapY - 0.5f)
            Click(Screen.Field.LookAt + Vector2.UnitX);
    }
}
