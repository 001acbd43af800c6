/*
 * Shows the coin pusher's shelf and turns presses into dropped coins. Draw reads the places of
 * coins and pusher from Model.Shelf, while the model alone decides what counts. Its Scored signal
 * leads to ShowSwallow, which plays the whale's reaction and sets joyLeft; Draw counts that down
 * and picks the whale's face by it.
 */
using System.Numerics;
using Engine;
using Coin = Game.CoinShelf.Coin;

namespace Game.Screens;

public sealed class CoinPusherPopup : MiniGameScreen<CoinPusher>
{
    private const float JoySeconds = 0.6f;

    private static readonly Vector2 Mouth = new(3.3f, -2.5f);
    private static readonly Vector2 Blowhole = new(5.1f, -1.2f);

    [Wired]
    private Template coin = null!;

    [Wired]
    private SpriteView crab = null!;

    /// <summary>Fills the gap between the wall and the crab. It is drawn about one unit long.</summary>
    [Wired]
    private SceneObject bellows = null!;

    [Wired]
    private SpriteView whale = null!;

    [Wired]
    private SceneObject jaw = null!;

    [Wired]
    private Template spoutEffect = null!;

    [Wired]
    private GameFact coinsLeft = null!;

    [Wired]
    private StockRow stock = null!;
    private PieceViews<Coin, FieldPiece> coins = null!;
    /// <summary>
    /// Only its sign matters, so it may run on below zero.
    /// </summary>
    private float joyLeft;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.CoinPusherPopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        // ShowCoin sets what changes as a coin moves, DressCoin what follows from its fixed value.
        coins = new(coin, Field.Object, ShowCoin, DressCoin);
    }

    protected override CoinPusher NewModel(Random random) => new(random);

    protected override void OnReady() => Model.Scored.Add(ShowSwallow);

    protected override void OnPlay() => Hint.Text = Texts.Get("CoinPusherHint");

    protected override void OnPress(Vector2 at)
    {
        // The model refuses when no coins are left or the last drop was under 0.25 seconds ago. It
        // also clamps x to its range, so any press position will do.
        if (!Model.Drop(at.X))
            return;
        Hint.Text = "";
        PlaySound("Select_Sound");
    }

    protected override void Draw(float seconds)
    {
        // No coin hangs in the air behind the result.
        if (State == MiniGameState.Result)
            Model.Step(seconds);
        joyLeft -= seconds;
        coins.Show(Model.Shelf.Coins);
        crab.Object.LocalPosition = Model.Shelf.PusherPosition;
        // The distance from the wall to the pusher's left edge. With the pusher furthest out at -3
        // it is -3 - 0.55 + 4.6 = 1.05; drawn back to -4.3 it is -0.25, as the pusher then reaches
        // into the wall.
        var gap = Model.Shelf.PusherPosition.X - CoinShelf.PusherSize / 2 - CoinShelf.Left;
        // A negative scale would turn the bellows inside out, hence the floor of 0.
        bellows.LocalScale = new Vector2(Math.Max(0, gap), 1);
        crab.Sprite = Sprites.Get(Model.Shelf.IsPushing ? "coin_pusher_crab_push" : "coin_pusher_crab");
        whale.Sprite = Sprites.Get(joyLeft > 0 ? "coin_pusher_whale_joy" : "coin_pusher_whale");
        coinsLeft.Value.Number("{0}", Model.DropsLeft);
        stock.Show(Model.DropsLeft);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound(Model.Score > 0 ? "Reward" : "GameLost");
        return new ResultTexts(Texts.Get("CoinPusherValue"));
    }

    private static void DressCoin(FieldPiece view, Coin piece)
    {
        var look = piece.Value switch
        {
            CoinPusher.JackpotValue => "coin_pusher_coin_jackpot",
            CoinPusher.GemValue => "coin_pusher_coin_gem",
            _ => "coin_pusher_coin",
        };
        view.Picture.Sprite = Sprites.Get(look);
        view.Object.Child("glow")!.SetActive(piece.Value == CoinPusher.JackpotValue);
    }

    private void ShowCoin(FieldPiece view, Coin piece)
    {
        view.Object.LocalPosition = Model.Shelf.PlaceOf(piece);
        view.Picture.Object.LocalAngle = piece.Angle;
    }

    private void ShowSwallow(Coin swallowed)
    {
        var isPlain = swallowed.Value == CoinPusher.PlainValue;
        var isJackpot = swallowed.Value == CoinPusher.JackpotValue;
        PlaySound(isJackpot ? "GameJackpot" : "Gold_Goblin_kill");
        PopScore(1.2f);
        Tween.CancelAll(jaw);
        // The jaw snaps back from a slight offset; the cancel above lets coins in quick succession
        // restart it.
        jaw.MoveTo(Vector2.Zero, 0.25f, from: new Vector2(0, 0.08f));
        var textAt = Mouth + Chance.InCircle() * 0.4f;
        Overlay.ShowText($"+{swallowed.Value}", textAt, isPlain ? Palette.Cream : Palette.Critical, isPlain ? 32 : 48);
        // A jackpot of 20 sends only 10 flying coins, though the text shows its full value.
        Overlay.FlyCoins(Math.Min(swallowed.Value, 10), Mouth);
        // A further gem or jackpot restarts the time and does not add to it.
        if (!isPlain)
            joyLeft = JoySeconds;
        if (isJackpot)
            Field.Play(spoutEffect, Blowhole);
    }
}
