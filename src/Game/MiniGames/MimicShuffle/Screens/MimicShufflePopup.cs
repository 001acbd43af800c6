using System.Numerics;
using Engine;
using static Game.MimicShuffle;

namespace Game.Screens;

public sealed class MimicShufflePopup : MiniGameScreen<MimicShuffle>
{
    [Wired]
    private Template chest = null!,
        gemEffect = null!;

    [Wired]
    private Label round = null!;

    [Wired]
    private SceneObject guidePanel = null!;

    [Wired]
    private Label guide = null!;

    [Wired]
    private SceneObject decidePanel = null!;

    [Wired]
    private GameFact currentPot = null!;
    private PieceViews<Chest, ShuffleChestView> chests = null!;
    private string roundFormat = "";

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MimicShufflePopup;
    protected override float ResultDelaySeconds => IsBitten ? 1.1f : 0.3f;
    private bool IsBitten => Model.Phase == RoundPhase.Bitten;

    public override void OnInitialize()
    {
        base.OnInitialize();
        chests = new(chest, Field.Object, (view, piece) => view.Show(piece));
    }

    public void Continue()
    {
        if (!Model.Continue())
            return;
        Banner.Hide();
        OnPlay();
    }

    public void CashOut() => Model.CashOut();

    protected override MimicShuffle NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        roundFormat = Texts.Get("GameRound");
        Model.Landed.Add(landed => chests.ViewOf(landed)!.Object.Squash(new Vector2(1.08f, 0.92f), 0.12f));
        Model.Opened.Add(ShowPick);
    }

    protected override void OnPlay() => PlaySound("BoxShakeSFX");

    protected override void OnPress(Vector2 at)
    {
        if (Model.Pick(at))
            PlaySound("BoxOpenSFX");
    }

    protected override void Draw(float seconds)
    {
        chests.Show(Model.Chests);
        round.Number(roundFormat, Model.Round);
        guidePanel.SetActive(IsPlaying && Model.Phase <= RoundPhase.AwaitPick);
        guide.Text = Texts.Get(Model.Phase == RoundPhase.AwaitPick ? "MimicShufflePick" : "MimicShuffleWatch");
        decidePanel.SetActive(IsPlaying && Model.Phase == RoundPhase.Deciding);
        currentPot.Value.Number(ScoreFormat, Model.Score);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        if (!IsBitten)
            PlaySound("GameJackpot");
        return new ResultTexts(
            Texts.Get(IsBitten ? "MimicShuffleBitten" : "MimicShuffleCashedOut"),
            (Texts.Get("MimicShuffleSurvived"), Texts.Format("GameRound", Model.Round))
        );
    }

    private void ShowPick(Chest picked)
    {
        chests.ViewOf(picked)!.Reveal(picked);
        if (picked.HoldsMimic)
        {
            PlaySound("GameLost");
            Field.Shake(0.35f, 0.28f);
            Overlay.ShowText(Texts.Get("MimicShuffleMimic"), Vector2.UnitY, Palette.Cream, fontSize: 48, seconds: 1);
            return;
        }
        var gem = picked.Position + new Vector2(0, 0.6f);
        PlaySound("ItemGetPopup");
        Field.Shake(0.18f, 0.1f);
        Field.Play(gemEffect, gem);
        Overlay.FlyCoins(8, gem);
        Banner.Show(Texts.Get("MimicShuffleSafe"));
    }
}
