/*
 * Plays by clicking the center over and over.
 */
namespace Game.Tests;

internal sealed class GoldFeverPlayer : MiniGamePlayer<GoldFever>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoldFeverPopup;
    public override double GoldInKills => 0.001 * Model.Score;
    public override bool IsInFullSwing => Model is { Tier: >= 2, Fever: { IsActive: true, Fill: < 0.7f } };

    protected override void Act()
    {
        // Lets time pass between clicks, so they come at a steady pace.
        Game.Seconds(0.06f);
        Click(GoldFever.Center);
    }
}
