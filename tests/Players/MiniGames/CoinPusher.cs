/*
 * Plays by dropping a coin on a fixed rhythm, at places that shift as drops run out.
 */
using System.Numerics;

namespace Game.Tests;

internal sealed class CoinPusherPlayer : MiniGamePlayer<CoinPusher>
{
    private int frames;

    public override GameScenePopupIndex Popup => GameScenePopupIndex.CoinPusherPopup;
    public override string BestKey => "COIN_PUSHER_BEST";
    public override bool PaysDaily => true;
    public override double GoldInKills => Model.Score;
    public override bool IsInFullSwing => Model.DropsLeft <= 6 && Model.Score > 0;

    protected override void Act()
    {
        // Clicks on each 30th call; x runs from -2.2 to 1.8, so 7 drops left gives -0.2.
        if (++frames % 30 == 0)
            Click(new Vector2(Model.DropsLeft % 5 - 2.2f, 1));
    }
}
