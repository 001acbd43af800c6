/*
 * Plays by timing jumps over rocks from their distance and the running speed.
 */
namespace Game.Tests;

internal sealed class GoblinChasePlayer : MiniGamePlayer<GoblinChase>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinChasePopup;
    public override string BestKey => "GOBLIN_CHASE_BEST";
    public override bool PaysDaily => true;
    /// <summary>
    /// A score of 40 gives 0.15 * 40 * 1.5 = 9 kills.
    /// </summary>
    public override double GoldInKills => 0.15 * Model.Score * 1.5;
    public override bool IsInFullSwing => Model.Score > 42;

    // Jumps until it has caught the goblin once, and then runs into a rock.
    protected override void Act()
    {
        // With no rock ahead there is nothing to time, so it waits.
        if (Model.Catches > 0 || Model.Rocks.FirstOrDefault(rock => rock.X > Model.Hero.X) is not { } next)
            return;
        var secondsAway = (next.X - Model.Hero.X) / Model.Speed;
        // A tall rock takes two jumps, at under 0.5 and 0.3 seconds away; a low one takes a single
        // jump under 0.38.
        var jumpsNow = next.IsTall
            ? Model.Jumps == 0 && secondsAway < 0.5f || Model.Jumps == 1 && secondsAway < 0.3f
            : Model.Jumps == 0 && secondsAway < 0.38f;
        if (jumpsNow)
            Click(Screen.Field.LookAt);
    }
}
