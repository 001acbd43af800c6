/*
 * Keeps the stage title and its buttons in line with the stage manager. OnWake ties Show to each
 * event that can alter them, from mode changes to kills and language texts. Show works everything
 * out afresh from the current state, so it can be called at any time and in any order. The button
 * methods only pass the wish on to the manager or a popup.
 */
using Engine;

namespace Game.Battle;

/// <summary>Where the castle fights, and the one button that leads on: a challenge, the boss, or the way out.</summary>
public sealed class StageTitle : Component
{
    [Wired]
    private Label stage = null!;

    [Wired]
    private SceneObject idleStageTextObj = null!,
        challengeStageTextObj = null!,
        moveBtnGroup = null!,
        challengeModeButton = null!,
        chapterBossTryButton = null!,
        giveupBtn = null!;

    private static StageManager Manager => StageManager.Instance;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, Show, this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, Show, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Show, this); // there may be another chapter
        DB_PlayerGameData.Ins.killCountStage.reporter.Add(_ => Show(), this); // it may move the next challenge
        Texts.Changed.Add(Show, this);
    }

    public void Challenge() => Manager.ChallengeMode();

    public void GiveUp() => Manager.AskToGiveUp();

    public void SelectStage()
    {
        if (!Manager.IsFading)
            moveBtnGroup.Get<PopupButton>()!.OpenPopup();
    }

    private void Show()
    {
        var isIdle = Manager.stageType == Stage_type.Idle;
        var leadsOn = isIdle && !Stages.IsAllChapterClear;
        // Picks between the two ways onward, so at most one of the two buttons shows. Outside
        // idle, or with all chapters cleared, neither does.
        var isBossNext = Stages.IsChapterBossDueAt(StageSelect.NextChallenge);
        challengeModeButton.SetActive(leadsOn && !isBossNext);
        chapterBossTryButton.SetActive(leadsOn && isBossNext);
        giveupBtn.SetActive(!isIdle);
        // In a main stage this group and the give-up button are both visible.
        moveBtnGroup.SetActive(Manager.stageType is Stage_type.Idle or Stage_type.Main);
        challengeStageTextObj.SetActive(Manager.IsInBossStage);
        // Comes after the buttons, which may need a change under the same title. The punch is kept
        // for a title that is really new, as kills also lead here.
        if (stage.Text == Manager.Title)
            return;
        stage.Text = Manager.Title;
        idleStageTextObj.Punch(0.06f, 0.4f);
    }
}
