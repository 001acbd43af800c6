/*
 * Joins a MegaChain game to its board view, sounds and figures. A press goes to Model.Tap, which
 * ignores it while a chain runs. The chain then reports through signals: BatchBegan brings the
 * text, coins and shake of each batch, and MegaBoomed the banner. Draw reads the running state
 * from the model instead, so nothing has to reset the figures when a chain ends.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class MegaChainBoomPopup : MiniGameScreen<MegaChain>
{
    private const float BannerSeconds = 1.4f;
    private const int MostCoins = 8;

    [Wired]
    private GemBoardView board = null!;

    [Wired]
    private Particles cauldronSmoke = null!;

    [Wired]
    private GameFact chain = null!,
        cascade = null!;

    [Wired]
    private Slider boomGauge = null!;
    private Running showingBanner;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MegaChainBoomPopup;

    protected override MegaChain NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        board.Show(Model);
        Model.BatchBegan.Add(ShowBatch);
        Model.MegaBoomed.Add(ShowMegaBoom);
    }

    protected override void OnPress(Vector2 at) => Model.Tap(at);

    protected override void Draw(float seconds)
    {
        var batch = Model.LatestBatch;
        chain.Value.Number(batch != null ? "x{0}" : "-", batch?.Cells.Count ?? 0);
        // The tapped group is cascade 0 and shows a dash, as does no batch at all; cascade 1 shows
        // x2, 2 shows x4, and from 3 on it stays x8.
        cascade.Value.Number(batch?.Cascade > 0 ? "x{0}" : "-", batch?.Multiplier ?? 0);
        boomGauge.Value = Model.Gauge;
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        return ResultTexts.Plain((Texts.Get("MegaChainLargest"), Texts.Format("MegaChainAtOnce", Model.LargestBatch)));
    }

    private void ShowBatch(MegaChain.Batch batch)
    {
        var size = batch.Cells.Count;
        var isBig = size >= 15 || batch.Cascade >= 2;
        // The first match wins, so the order matters: a full board also counts as big but gets the
        // jackpot. A tapped group of 6 plain gems gets the fifth sound down, and one of 2 the
        // last.
        PlaySound(
            size == GemBoard.Cells ? "GameJackpot"
            : isBig ? "ItemGetPopup"
            : batch.HasSpecial ? "UnlockSFX"
            : size > 5 || batch.Cascade > 0 ? "Gold_Goblin_kill"
            : size > 2 ? "Touch_to_stat_up"
            : "GameMiss"
        );
        var points = $"+{NumberText.Full(batch.Points)}";
        var (text, fontSize, color) =
            isBig ? (Texts.Format("MegaChainBig", points), 64, new Color(1, 0.5f, 0.15f))
            : size >= 8 ? (points, 50, new Color(1, 0.9f, 0.25f))
            : (points, 38, Color.White);
        Overlay.ShowText(text, new Vector2(Chance.Float(-1.4f, 1.4f), Chance.Float(1.5f, 2.1f)), color, fontSize, 0.6f);
        // 6 gems send 3 coins, and from 21 gems on it is 8.
        for (var i = 0; i < Math.Min(size / 3 + 1, MostCoins); i++)
            Overlay.FlyCoins(1, MegaChain.PlaceOf(batch.Cells[Chance.Int(0, size)]));
        // Grows with the batch up to 20 gems: 4 give 0.05, 20 or more give 0.13.
        Field.Shake(0.14f, 0.03f + 0.005f * Math.Min(size, 20));
        (batch.Cascade > 0 ? cascade : chain).Value.Object.Pop(1.4f);
    }

    private void ShowMegaBoom()
    {
        Banner.Show(Texts.Get("MegaChainBanner"));
        cauldronSmoke.Play();
        // Otherwise the wait of an earlier boom could hide the new banner too soon.
        showingBanner.Stop();
        showingBanner = Run(async ct =>
        {
            await Frames.Next(ct); // the batch that follows at once has a smaller shake of its own
            Field.Shake(0.4f, 0.15f);
            await Frames.Delay(Clock.Real, BannerSeconds, ct);
            Banner.Hide();
        });
    }
}
