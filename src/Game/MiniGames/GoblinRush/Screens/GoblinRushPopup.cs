/*
 * Runs the goblin rush on screen. The week window shows until a game starts, either through
 * StartFree or through StartAfterAd and its callback, and both must consume an attempt first. In
 * play each press goes to the model's Catch, and the points of a catch are booked with the service
 * at once. Settle then compares the score with the best from before the game.
 */
using System.Numerics;
using Engine;
using static Game.GoblinRush;

namespace Game.Screens;

/// <summary>Unlike the other games it costs an attempt, so a play that is left early still counts.</summary>
public sealed class GoblinRushPopup : MiniGameScreen<GoblinRush>
{
    private const int PointsPerCoin = 5;

    [Wired]
    private GoblinRushWindow weekWindow = null!;

    [Wired]
    private Template thief = null!,
        hitEffect = null!,
        coinsEffect = null!;
    private PieceViews<Thief, FieldPiece> thieves = null!;
    private bool awaitsAd;
    private int bestBefore;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinRushPopup;
    protected override bool HasReadyWindow => false;

    public override void OnInitialize()
    {
        base.OnInitialize();
        thieves = new(thief, Field.Object, ShowThief, (view, piece) => view.Figure.Object.Parent!.Pop(0, 0.2f));
    }

    public void StartFree()
    {
        // The state is tested first, so a second call after the start consumes no attempt.
        if (State == MiniGameState.Ready && GoblinRushService.TryConsumeFreeAttempt())
            StartGame();
    }

    public void StartAfterAd()
    {
        if (State != MiniGameState.Ready || awaitsAd || !GoblinRushService.CanPlayWithAd)
            return;
        // Blocks a second request while an ad is pending. Both ad callbacks and Abandon lift it
        // again.
        awaitsAd = true;
        QVAds.Ins.ShowRewardedAd(GoblinRushService.AdPlacement, OnAdWatched, () => awaitsAd = false);
    }

    protected override GoblinRush NewModel(Random random) => new(random, Assets.Table<GoblinRushGoblinType>());

    protected override void OnReady()
    {
        weekWindow.Object.SetActive(true);
    }

    protected override void OnPlay()
    {
        weekWindow.Object.SetActive(false);
        // Must be read before the first catch: AddPoints raises BestScore during play, and Settle
        // would then compare the score with itself.
        bestBefore = GoblinRushService.BestScore;
    }

    protected override void OnPress(Vector2 at)
    {
        if (Model.Catch(at) is not { } caught)
        {
            PlaySound("GameMiss");
            return;
        }
        // Catch has already added this thief to Model.Score, so the second argument includes it.
        GoblinRushService.AddPoints(caught.Kind.Score, (int)Model.Score);
        PlaySound("Gold_Goblin_kill");
        Field.Play(hitEffect, at);
        Field.Play(coinsEffect, caught.Position);
        Overlay.ShowText($"+{caught.Kind.Score}", caught.Position + Vector2.UnitY, Palette.Critical, fontSize: 36);
        // Whole division: 12 points throw 2 coins, and fewer than 5 throw none.
        Overlay.FlyCoins(caught.Kind.Score / PointsPerCoin, caught.Position);
    }

    protected override void Draw(float seconds) => thieves.Show(Model.Thieves);

    /// <summary>
    /// With a best of 300, a score of 340 is a record by 40, and 260 is none with the same
    /// difference of 40. Equalling the best is no record.
    /// </summary>
    protected override MiniGameResult Settle() =>
        base.Settle() with
        {
            IsRecord = Model.Score > bestBefore,
            Difference = Math.Abs(Model.Score - bestBefore),
        };

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound(result.IsRecord ? "GameJackpot" : "Reward");
        return ResultTexts.Plain(
            (Texts.Get("GoblinRushWeek"), NumberText.Full(GoblinRushService.WeeklyScore)),
            (Texts.Get("GameBest"), NumberText.Full(GoblinRushService.BestScore))
        );
    }

    protected override void Abandon()
    {
        awaitsAd = false;
        base.Abandon();
    }

    private static void ShowThief(FieldPiece view, Thief piece)
    {
        view.Object.LocalPosition = piece.Position;
        // A direction of -1 mirrors the view, and Size shrinks it towards nothing after a catch.
        view.Object.LocalScale = new Vector2(piece.Direction, 1) * piece.Size;
        view.Picture.Color = view.Picture.Color with { A = 0.4f * piece.Alpha };
        view.Figure.Color = Color.White.Fade(piece.Alpha);
        // Later thieves have higher numbers and lie in front, which matches Catch: it searches
        // from the newest back.
        view.Figure.Order = 1 + piece.Number;
        view.Figure.Loop(piece.State == ThiefState.Caught ? "doridori" : "run");
    }

    private void OnAdWatched()
    {
        // Checked again because the ad took time: the screen may have been abandoned or the
        // attempts used up meanwhile.
        if (awaitsAd && State == MiniGameState.Ready && GoblinRushService.TryConsumeAdAttempt())
            StartGame();
        awaitsAd = false;
    }
}
