/*
 * Plays by aiming at the highest goblin peg left whenever a shot is allowed.
 */
namespace Game.Tests;

internal sealed class GoblinPegsPlayer : MiniGamePlayer<GoblinPegs>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinPegsPopup;
    public override string BestKey => "GOBLIN_PEGS_BEST";
    public override bool PaysDaily => true;
    /// <summary>
    /// Clearing the goblins doubles the pay: a score of 3000 gives 10 kills, or 20.
    /// </summary>
    public override double GoldInKills => 0.0025 * (Model.Score + 1000) * (Model.GoblinsLeft == 0 ? 2 : 1);
    public override bool IsInFullSwing => Model.HitsInShot >= 4 && Model.Ball != null;

    protected override void Act()
    {
        // Without goblin pegs MaxBy yields null, and no shot is made.
        if (Model.CanAim && Model.Pegs.Where(peg => peg.IsGoblin).MaxBy(peg => peg.Position.Y) is { } highest)
            Game.Drag(OnScreen(Screen.Field.LookAt), OnScreen(highest.Position));
    }
}
