/*
 * Plays the smash game as a timing test: Act waits for the gauge of the current phase, then
 * clicks.
 */
using static Game.SmashDistance;

namespace Game.Tests;

internal sealed class SmashDistancePlayer : MiniGamePlayer<SmashDistance>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.SmashDistancePopup;
    public override string BestKey => "SMASH_DIST_BEST";
    public override bool PaysDaily => true;
    public override double GoldInKills => 0.3 * Model.Score;
    public override bool IsInFullSwing => Model.Score > 1;

    protected override void Act()
    {
        // Both limits are strict, so an angle of exactly 36 still waits.
        if (Model is { Now: Phase.Angle, Angle: > 36 } or { Now: Phase.Power, Power: > 96 })
            Click(Screen.Field.LookAt);
    }
}
