/*
 * Plays by backing a racer and cheering it on, counting cheers because they raise the pay.
 */
namespace Game.Tests;

internal sealed class GrandPrixPlayer : MiniGamePlayer<GrandPrix>
{
    private int frames;
    private int cheers;

    public override GameScenePopupIndex Popup => GameScenePopupIndex.ZirerGrandPrixPopup;
    public override string BestKey => "ZIRER_GP_BEST";
    public override bool PaysDaily => true;
    /// <summary>
    /// Without cheers this is 64 kills; 50 cheers make it 64.4.
    /// </summary>
    public override double GoldInKills => 0.008 * (8000 + cheers);
    public override bool IsInFullSwing => Model.Spurt.IsActive && Model.Pick!.X > 24;

    // It cheers the outsider to a win.
    public override void Start()
    {
        // Reset per race, since the pay covers one race.
        cheers = 0;
        Game.Tap("choice" + Model.Racers.Single(racer => racer.Odds == 8).Lane);
    }

    protected override void Act()
    {
        // The increment comes first, so frames count even past 31, where cheering stops.
        if (++frames % 8 != 0 || Model.Pick!.X > 31)
            return;
        cheers++;
        Click(Screen.Field.LookAt);
    }
}
