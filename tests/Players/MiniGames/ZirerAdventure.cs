/*
 * Plays the adventure by tapping the first choice at the start, then mixing plain clicks with the
 * ultimate.
 */
using System.Numerics;

namespace Game.Tests;

internal sealed class ZirerAdventurePlayer : MiniGamePlayer<ZirerAdventure>
{
    private int frames;

    public override GameScenePopupIndex Popup => GameScenePopupIndex.ZirerAdventurePopup;
    public override double GoldInKills => 0.02 * Model.Score;
    public override bool IsInFullSwing => Model.Enemy.IsBoss && Model.IsInUltimate && Model.Charge > 0.2f;

    public override void Start() => Game.Tap("choice0");

    protected override void Act()
    {
        // A full charge comes first; the counter stands still meanwhile, so clicks fall on every
        // eighth uncharged call.
        if (Model.IsCharged)
            Game.Tap("ultimateButton");
        else if (++frames % 8 == 0)
            Click(Vector2.Zero);
    }
}
