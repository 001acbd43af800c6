/*
 * Shows a running goblin blast round and passes presses on to its model. OnInitialize ties the
 * goblin and blast pieces to views, and OnReady subscribes to the model's signals, so pops and
 * cleared rounds set off their effects when the model raises them. Draw reads the rest from the
 * model: pieces, round, bomb and chain. A press goes the other way, through OnPress to DropBomb.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class GoblinBlastPopup : MiniGameScreen<GoblinBlast>
{
    private const int BannerChain = 10;
    private const float BlastAlpha = 0.92f;
    private const float BlastDegreesPerSecond = 20;

    private static readonly string[] BlastSprites = ["red", "rose", "teal"];

    [Wired]
    private Template goblin = null!,
        blast = null!,
        popEffect = null!;

    [Wired]
    private Label round = null!;

    [Wired]
    private Image bomb = null!;

    [Wired]
    private GameFact chain = null!;

    [Wired]
    private Slider chainGauge = null!;

    [Wired]
    private SceneObject reached = null!;
    private PieceViews<GoblinBlast.Goblin, FieldPiece> goblins = null!;
    private PieceViews<GoblinBlast.Blast, FieldPiece> blasts = null!;
    private string roundFormat = "";

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinBlastPopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        goblins = new(goblin, Field.Object, ShowGoblin, (view, _) => view.Object.Pop(0, 0.3f));
        blasts = new(blast, Field.Object, ShowBlast, DressBlast);
    }

    protected override GoblinBlast NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        // Fetched once here because Draw uses it again and again; until then the field holds an
        // empty text.
        roundFormat = Texts.Get("GameRound");
        Model.Popped.Add(ShowPop);
        Model.RoundCleared.Add(() => Celebrate(Texts.Format("GoblinBlastCleared", Model.Round)));
    }

    protected override void OnPlay() => Hint.Text = Texts.Get("GoblinBlastHint");

    protected override void OnPress(Vector2 at)
    {
        // A refused bomb leaves the hint and the banner standing and makes no sound.
        if (!Model.DropBomb(at))
            return;
        Hint.Text = "";
        Banner.Hide();
        PlaySound("Select_Sound");
    }

    protected override void Draw(float seconds)
    {
        goblins.Show(Model.Goblins);
        blasts.Show(Model.Blasts);
        round.Number(roundFormat, Model.Round);
        bomb.Color = Color.White.Fade(Model.HasBomb ? 1 : 0.35f);
        chain.Value.Number("{0} / {1}", Model.Chain, Model.Target);
        // The cast forces a float division, so a chain of 3 toward 4 fills 0.75. The chain can
        // pass its target, and Min then holds the gauge at full.
        chainGauge.Value = Math.Min(1, Model.Chain / (float)Model.Target);
        reached.SetActive(Model.Chain >= Model.Target);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("GameLost");
        return new ResultTexts(
            Texts.Format("GoblinBlastEnded", Model.Round),
            (Texts.Get("GoblinBlastChain"), $"{Model.Chain} / {Model.Target}")
        );
    }

    private static void DressBlast(FieldPiece view, GoblinBlast.Blast piece)
    {
        view.Picture.Order = 1 + piece.Link;
        // The remainder cycles through the colours: links 0, 1 and 2 are red, rose and teal, and
        // link 3 is red again.
        var name = "goblin_blast_burst_" + BlastSprites[piece.Link % BlastSprites.Length];
        view.Picture.Sprite = Sprites.Get(name);
    }

    private static void ShowBlast(FieldPiece view, GoblinBlast.Blast piece)
    {
        view.Object.LocalPosition = piece.Position;
        // Scale follows the model's radius, so a blast at half of FullRadius is drawn at 0.5.
        view.Object.LocalScale = new Vector2(piece.Radius / GoblinBlast.Blast.FullRadius);
        view.Object.LocalAngle = piece.Age * BlastDegreesPerSecond;
        view.Picture.Color = Color.White.Fade(BlastAlpha * piece.Strength);
    }

    private void ShowGoblin(FieldPiece view, GoblinBlast.Goblin piece)
    {
        view.Object.LocalPosition = piece.Position;
        view.Figure.Mirrored = piece.Velocity.X < 0;
        view.Figure.Loop(IsPlaying ? "run" : "doridori");
    }

    private void ShowPop(Vector2 at)
    {
        PlaySound("BoxOpenSFX");
        Field.Play(popEffect, at);
        // The shake strengthens with the chain: a chain of 10 gives 0.06 + 0.04 = 0.1.
        Field.Shake(0.12f, 0.06f + 0.004f * Model.Chain);
        Overlay.FlyCoins(1, at);
        chain.Value.Object.Pop(1.3f);
        // Celebrates at chains of 10, 20, 30 and so on, as the chain stands when the signal
        // arrives.
        if (Model.Chain % BannerChain == 0)
            Celebrate(Texts.Format("GoblinBlastChainOf", Model.Chain));
    }

    private void Celebrate(string text)
    {
        PlaySound("GameJackpot");
        Banner.Show(text);
    }
}
