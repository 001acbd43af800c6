/*
 * Plays by picking a chest without the mimic each round, and cashes out in round 3.
 */
using static Game.MimicShuffle;

namespace Game.Tests;

internal sealed class MimicShufflePlayer : MiniGamePlayer<MimicShuffle>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.MimicShufflePopup;
    public override string BestKey => "MIMIC_SHUFFLE_BEST";
    public override bool PaysDaily => true;
    /// <summary>
    /// Fixed at 4 kills, because play stops at the same round.
    /// </summary>
    public override double GoldInKills => 0.005 * 800;
    public override bool IsInFullSwing => Model.Round == 3 && Model.Chests[0].Lid == 1;

    protected override void Act()
    {
        // Reads the model's answer directly, so the pick does not depend on following the shuffle.
        if (Model.Phase == RoundPhase.AwaitPick)
            Click(Model.Chests.First(chest => !chest.HoldsMimic).Position);
        else if (Model.Phase == RoundPhase.Deciding)
            Game.Tap(Model.Round < 3 ? "continueButton" : "cashOutButton");
    }
}
