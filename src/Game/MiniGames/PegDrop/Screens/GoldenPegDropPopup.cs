using System.Numerics;
using Engine;
using static Game.Screens.GameColors;

namespace Game.Screens;

public sealed class GoldenPegDropPopup : MiniGameScreen<PegDrop>
{
    private static readonly Color Gray = new(0.75f, 0.75f, 0.75f);

    private readonly List<Label> slotLabels = [];

    [Wired]
    private Template pin = null!,
        marble = null!,
        divider = null!,
        slotLabel = null!,
        splitEffect = null!,
        jackpotEffect = null!;

    [Wired]
    private SpriteView feverLight = null!;

    [Wired]
    private GameFact marblesLeft = null!;

    [Wired]
    private StockRow stock = null!;

    [Wired]
    private GameFeverBar feverBar = null!;

    [Wired]
    private Label lastLanding = null!;
    private PieceViews<PegDrop.Pin, FieldPiece> pins = null!;
    private PieceViews<PegDrop.Ball, FieldPiece> marbles = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoldenPegDropPopup;

    private static float Pulse => (float)Math.Sin(6 * Time.RealNow);

    public override void OnInitialize()
    {
        base.OnInitialize();
        pins = new(pin, Field.Object, ShowPin, DressPin);
        marbles = new(marble, Field.Object, (view, ball) => view.Object.LocalPosition = ball.Position, DressMarble);
        for (var slot = 0; slot < PegBoard.Multipliers.Count; slot++)
        {
            var center = PegBoard.CenterOf(slot);
            slotLabels.Add(slotLabel.Create(Field.Object, center).InChildren<Label>()!);
            if (slot > 0)
                divider.Create(Field.Object, center with { X = PegBoard.LeftOf(slot) });
        }
    }

    protected override PegDrop NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        lastLanding.Text = "";
        Model.Touched.Add(touched => pins.ViewOf(touched)?.Object.Pop(1.4f, 0.15f));
        Model.Split.Add(ShowSplit);
        Model.Landed.Add(ShowLanding);
        Model.FeverBegan.Add(ShowFever);
    }

    protected override void OnPlay() => Hint.Text = Texts.Get("PegDropHint");

    protected override void OnPress(Vector2 at)
    {
        if (!Model.Drop(at.X))
            return;
        Hint.Text = "";
        PlaySound("BoxOpenSFX");
    }

    protected override void Draw(float seconds)
    {
        var isFever = Model.IsFever;
        pins.Show(Model.Pins);
        marbles.Show(Model.Balls);
        marblesLeft.Value.Number("x{0}", Model.MarblesLeft);
        stock.Show(Model.MarblesLeft);
        feverBar.Show(isFever ? 1 : Model.FeverCharge, isFever);
        feverLight.Color = feverLight.Color with { A = isFever ? 0.35f + 0.12f * Pulse : 0 };
        for (var slot = 0; slot < slotLabels.Count; slot++)
        {
            var multiplier = new PegDrop.Landing(slot, isFever).Multiplier;
            slotLabels[slot].Number("x{0}", multiplier);
            slotLabels[slot].Color =
                isFever ? Orange
                : PegBoard.IsJackpot(slot) ? Golden
                : multiplier >= 2 ? Color.White
                : Gray;
        }
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        if (result.Gold > 0)
            PlaySound("Reward");
        return new ResultTexts(Texts.Format("PegDropEnded", PegDrop.Marbles));
    }

    private static void DressPin(FieldPiece view, PegDrop.Pin piece) =>
        view.Picture.Sprite = Sprites.Get(piece.Splits ? "peg_drop_split" : "peg_drop_pin");

    private static void DressMarble(FieldPiece view, PegDrop.Ball ball)
    {
        view.Picture.Sprite = Sprites.Get(ball.IsFever ? "peg_drop_marble_fever" : "peg_drop_marble");
        var trail = view.Object.InChildren<Trail>()!;
        trail.Color = (ball.IsFever ? Orange : Golden).Fade(0.9f);
        trail.End = trail.Color.Fade(0);
    }

    private void ShowPin(FieldPiece view, PegDrop.Pin piece)
    {
        view.Object.LocalPosition = piece.Position;
        view.Picture.Object.LocalScale = new Vector2(Field.ArtScale * (piece.Splits ? 1 + 0.18f * Pulse : 1));
    }

    private void ShowSplit(PegDrop.Pin at)
    {
        PlaySound("BoxOpenSFX");
        Field.Shake(0.12f, 0.05f);
        Field.Play(splitEffect, at.Position);
        pins.ViewOf(at)?.Picture.Object.TurnTo(0, 0.5f, from: 360);
    }

    private void ShowFever()
    {
        PlaySound("Reward");
        Field.Shake(0.4f, 0.12f);
        Banner.Show(Texts.Format("PegDropFever", PegDrop.FeverFactor));
        foreach (var each in Model.Pins)
        {
            var wave = new TweenOptions(Delay: 0.06f * each.Row);
            pins.ViewOf(each)?.Object.Punch(0.6f, 0.3f, frequency: 1, options: wave);
        }
    }

    private void ShowLanding(PegDrop.Landing landing)
    {
        var isJackpot = PegBoard.IsJackpot(landing.Slot);
        var isNearMiss = PegBoard.IsNearMiss(landing.Slot);
        var (color, pop) =
            isJackpot ? (Golden, 2.2f)
            : isNearMiss ? (Orange, 1.8f)
            : (Color.White, 1.5f);
        var at = PegBoard.CenterOf(landing.Slot);
        var words = $"x{NumberText.Decimal(landing.Multiplier, 1)}  +{NumberText.Full(landing.Points)}";
        lastLanding.Text = isNearMiss ? words + "\n" + Texts.Get("PegDropNearMiss") : words;
        lastLanding.Color = color;
        lastLanding.Object.Pop(pop, 0.35f);
        slotLabels[landing.Slot].Object.Pop(1.6f);
        PlaySound(
            isJackpot ? "GameJackpot"
            : landing.Multiplier < 1 ? "GameMiss"
            : "Gold_Goblin_kill"
        );
        Field.Shake(0.15f, Math.Min(landing.Multiplier, 30) * 0.01f + 0.05f);
        Overlay.FlyCoins(isJackpot ? 8 : 1, at);
        if (!isJackpot)
            return;
        Field.Play(jackpotEffect, at);
        Banner.Show(Texts.Format(landing.InFever ? "PegDropSuperJackpot" : "PegDropJackpot", landing.Multiplier));
    }
}
