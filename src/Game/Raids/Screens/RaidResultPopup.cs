/*
 * Sets the run's score beside the season's best and celebrates when the two are equal. It only
 * reads the stored best, so RaidRuns.Report must have run before for a new record to show. The
 * raid is kept from the arguments for Retry.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>How a run has ended.</summary>
public sealed class RaidResultPopup : PopupWithArgs<RaidResultPopupArgs>
{
    [Wired]
    private Label step = null!,
        currentScore = null!,
        bestScore = null!;

    [Wired]
    private Image portrait = null!;

    [Wired]
    private SceneObject rays = null!,
        recordNote = null!;

    [Wired]
    private Particles confetti = null!;
    private RaidMode raid = RaidMode.World;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.RaidResultPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnShow()
    {
        var run = Args.Run;
        raid = run.Raid;
        portrait.Sprite = RaidMonsterData.Of(run.Boss).SpriteOf("head");
        step.Text = Texts.Format("DungeonFloor", run.Score.Tier);
        // As it is stored, so that a new best reads the same in both rows.
        var damage = run.Score.TotalDamage.ToFloat();
        currentScore.Text = Phrases.Labelled(Texts.Get("NowRecord"), RaidTexts.Score(damage));
        bestScore.Text = Phrases.Labelled(Texts.Get("BestRecord"), RaidTexts.Score(raid.Score.Value));
        // Report stores the larger of the old best and this same float, so equality means that the
        // run has set or matched the best. Without the first test, a run of 0 damage would match
        // an empty score of 0.
        Celebrate(damage > 0 && damage == raid.Score.Value);
    }

    private void Celebrate(bool isRecord)
    {
        // Set in both cases, so that the marks of an earlier record do not stay.
        rays.SetActive(isRecord);
        recordNote.SetActive(isRecord);
        if (!isRecord)
            return;
        confetti.Play();
        SoundManager.PlayInterface("SFX/Reward");
    }

    public void Retry() => RaidBattle.Start(raid);
}
