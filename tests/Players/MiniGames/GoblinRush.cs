/*
 * Plays by clicking running thieves, and expects no gold for it.
 */
namespace Game.Tests;

internal sealed class GoblinRushPlayer : MiniGamePlayer<GoblinRush>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.GoblinRushPopup;
    public override double GoldInKills => 0;
    public override bool IsInFullSwing => Model.Score > 150;
    /// <summary>
    /// Replaces the default booth path, which Open taps.
    /// </summary>
    protected override string Door => "enterRush";

    /// <summary>
    /// This game begins from its free-start button instead of the usual one.
    /// </summary>
    public override void Start() => Game.Tap("freeStartButton");

    // It waits for two thieves, so that a picture has some left.
    protected override void Act()
    {
        var running = Model.Thieves.Where(thief => thief.State == GoblinRush.ThiefState.Running).ToList();
        // A lone runner is left alone until another joins it.
        if (running.Count > 1)
            Click(running[0].Position);
    }
}
