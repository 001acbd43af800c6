/*
 * Stages the lucky box popup from its opening to a cashed-out or exploded run. Open shows the
 * popup and returns it, so that samples can call its methods directly. Play forces the outcome
 * through the risks in the settings, and CashOut continues from a run that Play left unexploded.
 */
using Engine;
using Game;
using Game.Screens;

namespace Gallery;

internal sealed class LuckyBoxSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/LuckyBoxPopup", game => Open(game)),
            new("popups/LuckyBoxPopup, rules", game => Open(game).StartGame()),
            new("popups/LuckyBoxPopup, quests", game => Open(game).ShowQuests()),
            new("popups/LuckyBoxPopup, shop", game => Open(game).ShowShop()),
            new("popups/LuckyBoxPopup, first stage", game => Open(game).BeginRun(100)),
            new("popups/LuckyBoxPopup, playing", game => Play(game, lastRisk: 0)),
            new("popups/LuckyBoxPopup, cashed out", CashOut),
            new("popups/LuckyBoxPopup, exploded", game => Play(game, lastRisk: 100)),
        ];

    private static LuckyBoxPopup Open(TestGame game)
    {
        QVTime.Ins.restWeek1_ServerSec = 200_000;
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.LuckyBoxPopup);
        game.Seconds(0.5f);
        return game.Get<LuckyBoxPopup>();
    }

    private static void CashOut(TestGame game)
    {
        Play(game, lastRisk: 0);
        var run = game.Get<LuckyBoxPopup>().Current!;
        run.CashOut();
        // The run was cashed out directly, so the parts of the screen are brought up to date by
        // hand.
        game.Get<LuckyBoxHud>().Show(run);
        game.Get<LuckyBoxFigure>().Open(run.Stage);
        game.Get<LuckyBoxResult>().Show(run);
    }

    // The gallery has no server, so the run is played past the buttons.
    private static void Play(TestGame game, float lastRisk)
    {
        float[] risks = [0, 0, 0, 0, lastRisk];
        // Overwrites the first five risks before the run begins, and the target must have room for
        // them. Four boxes at 0 can't explode, so the fifth decides: 0 keeps the run going, 100
        // ends it.
        risks.CopyTo(QVGameSetting.Ins.f_mg_01_explosion_per, 0);
        var popup = Open(game);
        popup.BeginRun(100);
        foreach (var _ in risks)
            popup.Current!.Open();
        popup.ShowOutcome();
    }
}
